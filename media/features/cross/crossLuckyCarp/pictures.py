"""A moonlit pond with its carp."""
import emblems
from album import picture
from features.quests.quest.pictures import aglow, pressable, vista
from landscape import *
from things import GOLD, WOOD, chest, solid

CRIMSON = tones('#d8432a')


def pond(width, height, seed, fish=6):
    spots = scatter(seed, fish * 3)
    swimmers = ''.join(
        use(emblems.carp(CRIMSON if i % 2 else GOLD), width * spots[3 * i], height * (0.66 + 0.26 * spots[3 * i + 1]),
            0.9 + spots[3 * i + 2], angle=-20 + 40 * spots[3 * i], opacity=0.5) for i in range(fish))
    return (vista(width, height, ('#081424', '#143a4a', '#3a7a78'), '#0a1a20', seed, True) +
            rect(0, height * 0.62, width, height * 0.38, fill=linear((0, '#0e3a48', 0.2), (0.4, '#0a2630', 0.9))) + swimmers +
            ''.join(ellipse(width * x, height * 0.86, 46, 11, fill='#1e5a3a', opacity=0.8) for x in scatter(seed + 1, 7)))


def golden_carp():
    """The carp of the main prize, about 470 wide. The origin is its centre, and it faces left."""
    body = 'M-178 6C-172 -34 -122 -74 -44 -76C38 -78 108 -40 156 -14V16C108 44 38 70 -40 68C-120 66 -172 40 -178 6Z'
    fins = {
        'M140 -12C176 -50 216 -96 270 -112C262 -66 246 -30 212 2C246 26 262 62 268 108C218 92 174 48 140 14Z':
            [(150, 0, x, y) for x, y in ((256, -98), (244, -70), (228, -42), (228, 42), (244, 70), (254, 94))],
        'M-82 -68C-66 -118 -8 -132 66 -112C72 -88 92 -62 116 -38Q20 -80 -82 -68Z':
            [(x, -62 + abs(x) / 6, x + 14, y) for x, y in ((-60, -98), (-34, -114), (-8, -118), (18, -116), (44, -110))],
        'M-84 46C-84 92 -50 130 2 134C-2 104 -18 70 -40 48Z': [(-66, 54, x, y) for x, y in ((-52, 112), (-34, 122), (-14, 126))],
        'M44 54C56 84 78 104 114 108C108 84 100 60 84 42Z': [(62, 52, x, y) for x, y in ((78, 90), (94, 98))],
    }
    scales = ''.join(
        path(f'M{x - 13} {y - 13}A17 15 0 0 1 {x - 13} {y + 13}', fill=radial((0, '#fff6c0', 0.05), (1, '#fff0a0', 0.6)),
             stroke='#a85a12', stroke_width=1.7)
        for column, x in enumerate(range(150, -84, -17)) for y in range(-91 + 13 * (column % 2), 92, 26))
    inside = define('clipPath', path(body))
    patches = ('M-178 -20C-150 -78 -96 -84 -70 -76C-80 -40 -120 -22 -178 -20Z', 'M-30 -80C10 -84 50 -74 76 -56C60 -18 8 -12 -24 -34Z',
               'M96 -50L160 -20V20C128 18 96 -8 96 -50Z')
    rays = ''.join(path(f'M{a} {b:.0f}L{x} {y}', stroke='#b8641a', stroke_width=2, stroke_linecap='round', opacity=0.7)
                   for lines in fins.values() for a, b, x, y in lines)
    gill = path('M-96 -76C-74 -36 -74 30 -98 66', fill='none', stroke='#a85a12', stroke_width=4, stroke_linecap='round')
    whiskers = path('M-172 16C-190 24 -196 40 -190 56M-164 28C-174 40 -174 54 -166 66', fill='none', stroke='#e09a34', stroke_width=4, stroke_linecap='round')
    eye = circle(-136, -16, 13, fill='#6a2f0a') + circle(-136, -16, 10.5, fill=radial('#fffbe0', '#ffd25a')) + circle(
        -137, -16, 6.5, fill='#160804') + circle(-140, -20, 2.4, fill='#fff')
    return (''.join(solid(fin, tones('#f09a2c'), 90, 5, 3) for fin in fins) + rays + whiskers + solid(body, GOLD, 90, 9, 7, 0.3) +
            group(scales, *(path(patch, fill='#e0431c', opacity=0.72, filter=blur(3)) for patch in patches), gill,
                  ellipse(-10, 78, 190, 46, fill='#7a3208', opacity=0.35, filter=blur(12)),
                  ellipse(-30, -52, 120, 12, fill='#fff', opacity=0.35, filter=blur(6)), clip_path=inside) +
            path('M-176 14Q-162 18 -152 12', fill='none', stroke='#7a3a0c', stroke_width=3.4, stroke_linecap='round') + eye)


picture('backgrounds', 'luckyCarp', 1280, 720, pond(1280, 720, 52), rect(0, 0, 1280, 720, fill='#060c12', opacity=0.35))
picture('crossLuckyCarp', 'prepareBg', 800, 454, pond(800, 454, 57, 4))
picture('crossLuckyCarp', 'nullPlayer', 503, 473, ellipse(252, 250, 210, 200, fill=radial((0, '#ffd070', 0.35), (1, '#ffd070', 0))),
        use(golden_carp(), 236, 236, 0.92, angle=16))
pressable('crossLuckyCarp', 'boxClose', 90, 80, aglow(90, chest(GOLD)))
picture('crossLuckyCarp', 'boxOpen', 90, 80, use(chest(WOOD), 14, 13, 1.05, opacity=0.7))
