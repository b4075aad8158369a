"""A moonlit pond with its carp."""
import emblems
from album import picture
from features.quests.quest.pictures import aglow, pressable, vista
from landscape import *
from things import GOLD, WOOD, chest

CRIMSON = tones('#d8432a')


def pond(width, height, seed, fish=6):
    spots = scatter(seed, fish * 3)
    swimmers = ''.join(
        use(emblems.carp(CRIMSON if i % 2 else GOLD), width * spots[3 * i], height * (0.66 + 0.26 * spots[3 * i + 1]),
            0.9 + spots[3 * i + 2], angle=-20 + 40 * spots[3 * i], opacity=0.5) for i in range(fish))
    return (vista(width, height, ('#081424', '#143a4a', '#3a7a78'), '#0a1a20', seed, True) +
            rect(0, height * 0.62, width, height * 0.38, fill=linear((0, '#0e3a48', 0.2), (0.4, '#0a2630', 0.9))) + swimmers +
            ''.join(ellipse(width * x, height * 0.86, 46, 11, fill='#1e5a3a', opacity=0.8) for x in scatter(seed + 1, 7)))


picture('backgrounds', 'luckyCarp', 1280, 720, pond(1280, 720, 52), rect(0, 0, 1280, 720, fill='#060c12', opacity=0.35))
picture('crossLuckyCarp', 'prepareBg', 800, 454, pond(800, 454, 57, 4))
picture('crossLuckyCarp', 'nullPlayer', 503, 473, ellipse(252, 250, 210, 200, fill=radial((0, '#ffd070', 0.35), (1, '#ffd070', 0))),
        use(emblems.carp(GOLD), 112, 110, 4.7, opacity=0.85))
pressable('crossLuckyCarp', 'boxClose', 90, 80, aglow(90, chest(GOLD)))
picture('crossLuckyCarp', 'boxOpen', 90, 80, use(chest(WOOD), 14, 13, 1.05, opacity=0.7))
