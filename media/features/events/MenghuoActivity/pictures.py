"""The jungle in which Meng Huo hides, and his cage."""
from album import picture
from features.quests.quest.pictures import aglow
from frames import cast
from landscape import mist, pine, range_
from soldiers import SIDES, pose, soldier
from style import *
from things import GOLD


def jungle(w, h):
    """Steaming hills behind a clearing."""
    hills = ''.join(range_(w, h * base, h * rise, seed, tone, foot) for base, rise, seed, tone, foot in (
        (0.5, 0.3, 5, '#54806a', '#a8b880'), (0.68, 0.28, 17, '#2f5a45', '#6d8a58'), (0.86, 0.2, 29, '#1b3a2c', '#35553a')))
    trees = ''.join(pine(x, y, size, '#0c1f17', seed) for x, y, size, seed in (
        (14, h, 260, 3), (380, h, 170, 8), (452, h - 8, 120, 5), (w - 16, h, 300, 7)))
    return (rect(0, 0, w, h, fill=linear('#22483e', '#7a9a72', '#e3c07c')) + hills + mist(w, h * 0.5, h * 0.25, '#dfe0b0', 0.5, 4) +
            rect(0, h - 60, w, 60, fill=linear('#1d3324', '#0c1710')) + trees +
            rect(0, 0, w, h, fill=radial((0, '#000', 0), (0.7, '#000', 0.1), (1, '#000', 0.55), r=0.75)))


picture('menghuo', 'mh_bg', 936, 544, jungle(936, 544))
picture('menghuo', 'mh_yuan', 350, 350, circle(175, 175, 172, fill=radial((0, '#ffd27a', 0.75), (0.7, '#c8863a', 0.35), (1, '#c8863a', 0))))
picture('menghuo', 'mh_bing', 80, 80, aglow(80, ''), use(soldier('spear', SIDES['R'], pose()), 40, 72, 0.8))
picture('menghuo', 'mh_jiantou', 60, 48, cast('M2 16H30V4L58 24L30 44V32H2Z', GOLD, 2, 2))
picture('menghuo', 'talk_bg', 230, 96, path('M12 2H218Q228 2 228 12V70Q228 80 218 80H206L222 94L178 80H12Q2 80 2 70V12Q2 2 12 2Z',
                                            fill=PAPER[4], stroke=BRONZE[1], stroke_width=2))
WOOD_BAR = tones('#7a5228')
picture('menghuo', 'qiuche', 350, 350,
        *(cast(f'M{x} 26H{x + 12}V344H{x}Z', WOOD_BAR, 2, 2) for x in range(14, 336, 62)),
        *(cast(f'M4 {y}H346V{y + 20}H4Z', WOOD_BAR, 2, 2) for y in (12, 322)))
