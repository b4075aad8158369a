"""The array of the five elements, and the land through which its stages lead."""
import math

from album import picture
from buttons import medallion
from emblems import pennant, shield, sprout, tent, torch, yin_yang
from features.lord.juewei.pictures import plate
from features.lord.majesty.pictures import gilt_rim, vista
from things import *


def trigram_ring(size, colour=BRONZE[4]):
    """The eight trigrams between two circles."""
    def trigram(number):
        return ''.join(path(f'M-11 {y}H11' if number >> line & 1 else f'M-11 {y}H-2M2 {y}H11', stroke=colour, stroke_width=2.6)
                       for line, y in enumerate((-90, -85, -80)))
    return use(''.join(circle(0, 0, r, fill='none', stroke=colour, stroke_width=1.2) for r in (97, 73)) +
               ''.join(use(trigram(n), angle=45 * n) for n in range(8)), size / 2, size / 2, size / 200, opacity=0.7)


CORNERS = [(200 + 190 * math.sin(n * math.tau / 5), 200 - 190 * math.cos(n * math.tau / 5)) for n in (0, 2, 4, 1, 3)]

picture('backgrounds', 'eleArr_bg', 930, 484, vista(930, 484, ('#0c1024', '#1c2444', '#34385a'), '#0c0e1a'), rect(0, 0, 930, 484, fill='#080a18', opacity=0.45), gilt_rim(930, 484))
picture('elementArray', 'eleArr_wai', 410, 410, trigram_ring(410))
picture('elementArray', 'eleArr_nei', 200, 200, trigram_ring(200), use(yin_yang(GOLD), 40, 40, 2))
picture('elementArray', 'eleArr_line', 400, 400, path('M' + 'L'.join(f'{x:.0f} {y:.0f}' for x, y in CORNERS) + 'Z', fill='none', stroke='#ffe2a8', stroke_width=2.5, opacity=0.55))
for name, sign, colour in (('jin', '金', '#c9973a'), ('mu', '木', '#2f8a52'), ('shui', '水', '#2f6fb8'), ('huo', '火', '#c8321f'), ('tu', '土', '#8a5a2b')):
    for state in ('up', 'down'):
        picture('elementArray', f'eleArrButton_{name}_{state}', 108, 108, medallion(108, tones(colour), state, text(sign, 0, 7, 20, fill='#fff3d0', font_weight='bold')))
for terrain, (colour, thing) in enumerate((('#7d8a3a', tent(RICE)), ('#2f6fb8', pennant(GOLD, '水')), ('#8a5a2b', torch(WOOD)),
                                           ('#7d3c20', shield(STEEL)), ('#2f8a52', sprout(GOLD))), 1):
    picture('elementArray', f'eleArr_terrain{terrain}_up', 104, 104, medallion(104, tones(colour), 'up', use(thing, -14, -14, 0.47)))
picture('elementArray', 'eleArr_halo', 160, 160, circle(80, 80, 80, fill=radial((0.55, '#fff0b0', 1), (1, '#ffb030', 0))))
picture('elementArray', 'eleArr_row_up', 180, 40, plate(180, 40, '#7d3c20'))
picture('elementArray', 'eleArr_down', 24, 20, solid('M3 4H21L12 17Z', GOLD))
picture('elementArray', 'eleArr_up', 24, 20, solid('M3 16H21L12 3Z', GOLD))
picture('elementArray', 'medalBox_4', 45, 45, use(chest(GOLD), 0, 0, 0.75))
picture('backgrounds', 'wuxingzhenbg', 2000, 424, vista(2000, 424, ('#24384a', '#7a8a88', '#c0b898'), '#26342c'),
        path('M0 300L145 280' + ''.join(f'L{235 * n - 90} {160 if n % 2 == 0 else 280}' for n in range(2, 9)), fill='none', stroke='#ffe2a8',
             stroke_width=6, stroke_dasharray='2 16', stroke_linecap='round', opacity=0.85))
