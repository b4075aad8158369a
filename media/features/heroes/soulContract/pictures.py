"""The seals of a soul contract, and the sign of each contract."""
from album import picture
from buttons import medallion
from emblems import yin_yang
from things import *

VIOLET = tones('#6a3b9a')


def boss(size, tone, thing):
    return medallion(size, tone, 'up', use(thing, -15, -15, 0.5))


picture('soulcontracts', 'node', 108, 108, use(boss(88, VIOLET, flame(tones('#5fb4f0'))), 10, 10))
picture('soulcontracts', 'keyNode', 108, 108, boss(108, tones('#a5341f'), yin_yang(GOLD)))
picture('soulcontracts', 'link', 70, 16, *(rect(x, 3, 20, 10, 5, fill='none', stroke=linear(GOLD[5], GOLD[2]), stroke_width=3) for x in range(2, 52, 15)))
for name, sign, colour in (('dragon', '龙', '#2f8a72'), ('tortoise', '玄', '#2f4f98'), ('bird', '雀', '#b8321f')):
    for prefix, size in (('', 40), ('big_', 72)):
        picture('soulcontracts', prefix + name, size, size,
                medallion(size, tones(colour), 'up', text(sign, 0, 8, 22, fill='#ffe9b8', font_weight='bold')))
