"""The tavern's room, and the alcove in which the chosen hero waits."""
from album import picture
from buildings import lantern
from emblems import jar
from features.heroes.hero.pictures import H, W, boards, dimmed, lattice, pillar
from style import *
from things import WOOD


def room(w, h, windows):
    floor, bay = h * 0.78, w / windows
    return ''.join((rect(0, 0, w, h, fill=linear('#24120b', '#3f2213')), boards(w, floor, h),
                    *(lattice(bay * (n + 0.2), h * 0.16, bay * 0.6, h * 0.44) for n in range(windows)),
                    *(pillar(bay * n - 18, floor, 36) for n in range(windows + 1)), rect(0, 0, w, h * 0.07, fill=linear('#4a1710', '#1c0907')),
                    *(lantern(bay * n + side, h * 0.16, h * 0.04) for n in range(windows + 1) for side in (-48, 48))))


def cellar(x, y):
    return ''.join(use(jar(WOOD), x + dx, y + dy, size) for dx, dy, size in ((34, -12, 1.2), (0, 0, 1.4)))


picture('backgrounds', 'pub_bg', W, H, room(W, H, 4), rect(0, 0, W, H, fill='#0c0504', opacity=0.55), dimmed(W, H))
picture('general', 'pub_alcove', 462, 304, room(462, 304, 1), cellar(-6, 206), cellar(356, 206), dimmed(462, 304, 0.7))
