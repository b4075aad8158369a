"""Medals, the ways to earn them, and their boxes."""
from album import picture
from buttons import medallion
from emblems import drum, ladder, medal, swords, tent
from things import *

RED = tones('#b8321f')

picture('medal', 'todayMedal', 72, 72, use(medal(GOLD), 0, 0, 1.2))
for number, thing in enumerate((swords(STEEL), ladder(WOOD), drum(RED), tent(RICE)), 1):
    picture('medal', f'medal_path{number}', 58, 58, medallion(58, tones('#7d3c20'), 'up', use(thing, -15, -15, 0.5)))
picture('medal', 'js-baoxiangxiao', 44, 44, use(chest(WOOD), 0, 0, 44 / 60))
picture('medal', 'js-baoxiangda_up', 80, 80, use(chest(RED), 0, 0, 80 / 60))
picture('medal', 'medal_shineBox_up', 64, 64, circle(32, 32, 32, fill=radial((0.3, '#ffe9a0', 1), (1, '#ffb030', 0))), use(chest(GOLD), 7, 7, 50 / 60), gleam(50, 14, 9))
picture('medal', 'tanhao', 22, 22, medallion(22, RED, 'up', text('!', 0, 10, 28, fill='#ffe9b8', font_weight='bold')))
picture('medal', 'js-man', 28, 28, medallion(28, RED, 'up', text('!', 0, 8, 22, fill='#ffe9b8', font_weight='bold')))
