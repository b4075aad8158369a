"""The hall in which the first lords of all servers stand."""
import emblems
from album import picture
from entries import entry
from features.quests.quest.pictures import band, flanks, plate, pressable
from frames import cast
from landscape import *
from scenes import brazier
from things import GOLD, STEEL


def prior(name, *more, **options):
    picture('priororder', name, *more, **options)


def hall_of_fame():
    """Pillars that recede on both sides, a red carpet and the steps of the throne."""
    pillars = ''
    for depth in range(5):
        scale = 1 - 0.15 * depth
        tone = mix('#8a2416', '#1c0a08', 0.16 * depth)
        for at in (60 + 104 * depth, 1220 - 104 * depth):
            pillars += (rect(at - 34 * scale, -10, 68 * scale, 540 - 40 * depth + 8 * scale, fill=linear(mix(tone, '#000000', 0.55), tone, mix(tone, '#ffb38a', 0.3), tone,
                                                                                       mix(tone, '#000000', 0.6), angle=0)) +
                        rect(at - 42 * scale, 530 - 40 * depth, 84 * scale, 26 * scale, 3, fill=linear(STONE[5], STONE[2])) +
                        rect(at - 38 * scale, 96 - 6 * depth, 76 * scale, 10 * scale, fill=BRONZE[4]))
    carpet = path('M560 330H720L980 720H300Z', fill=linear('#4a1010', '#a02c1c', '#7a1c12')) + path('M560 330L300 720M720 330L980 720', stroke=BRONZE[4], stroke_width=6)
    light = ''.join(path(f'M{640 + dx * 0.2} -20L{640 + dx - 90} 620H{640 + dx + 90}Z', fill=linear((0, '#ffdf9a', 0.32), (1, '#ffdf9a', 0)), filter=blur(10, 0.2))
                    for dx in (0, -290, 290))
    return (rect(0, 0, 1280, 720, fill=linear('#1a0c10', '#3a1814', '#5a2c1a')) + ellipse(640, 260, 330, 220, fill=radial((0, '#ff9a4a', 0.55), (1, '#ff9a4a', 0))) +
            rect(0, 500, 1280, 220, fill=linear('#2c1610', '#120807')) + path('M0 520H1280M0 580H1280M0 650H1280', stroke='#000', stroke_width=2, opacity=0.4) + carpet +
            pillars + use(brazier(0, 0), 330, 560, 0.9) + use(brazier(0, 0), 950, 560, 0.9) + light + embers(1280, 720, 21, 60) +
            rect(0, 0, 1280, 720, fill=radial((0.55, '#000', 0), (1, '#000', 0.6), r=0.8)))


picture('backgrounds', 'xzrw_bj2', 1280, 720, hall_of_fame())
prior('xg_title_bg', 460, 84, band(460, 72, '#7a2418'), flanks(460, 72, 330))
prior('xg_title_bg2', 240, 48, band(240, 48), grid=(60, 6, 120, 36))
prior('prior_plate', 184, 112, plate(184, 112, linear('#6c2016', '#3a1410', '#24100c'), 2.6, 8))


def rail():
    """A lacquered rail that hides where the portraits fade out."""
    red = tones('#8a2416')
    panel = rect(0, 0, 106, 46, 3, fill=red[0], stroke=BRONZE[3], stroke_width=2) + use(cloud(44, BRONZE[4], 2.4), 50, 26)
    return (rect(6, 8, 488, 78, fill=linear(red[3], red[1])) + ''.join(use(panel, x, 24) for x in (19, 137, 256, 375)) +
            cast('M0 0H500V12H0Z', BRONZE, 2) + cast('M4 82H496V92H4Z', BRONZE, 1.6) + ''.join(cast(f'M{x} 12H{x + 10}V82H{x}Z', red, 1.6) for x in (6, 126, 245, 364, 484)))


prior('prior_rail', 500, 94, rail())
prior('putong_pr', 44, 44, path('M22 2L42 22L22 42L2 22Z', fill='#1a0c08', stroke=BRONZE[3], stroke_width=2.4), path('M22 7L37 22L22 37L7 22Z', fill='#4a2a18'))
HEART = 'M17 30C4 20 1 14 3 9C5 3 13 2 17 9C21 2 29 3 31 9C33 14 30 20 17 30Z'
pressable('priororder', 'prior_like', 34, 34, path(HEART, fill=linear('#ff9a7a', '#e8402c', '#a01c12'), stroke='#1a0c08', stroke_width=2))
pressable('priororder', 'prior_look', 64, 34, plate(64, 34, linear('#b08240', '#7c5427'), 2, 5) + use(emblems.company(STEEL, GOLD), 18, 2, 0.5))
for name, thing, colour in (('chengjiu', emblems.cup(GOLD), '#8a3a1c'), ('quanbupaiming', emblems.podium(GOLD), '#27407a')):
    pressable('priororder', name, 84, 78, use(entry(thing, colour), 3, 0))
for name, colour in (('wei', '#3f74c0'), ('shu', '#3f9a52'), ('wu', '#c23a24')):  # its name is written over it
    prior(name, 42, 42, use(emblems.shield(tones(colour), ' '), 1, 0, 0.66))
