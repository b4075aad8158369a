"""The mines: galleries in the rock, ore, and the chest behind the last of them."""
from album import picture
from effects import GOLD as LIGHT, burst
from emblems import cart, hourglass, pickaxe
from features.events.mojin.pictures import blocks, lifted, torch
from features.quests.quest.pictures import aglow
from frames import cast
from style import *
from things import GOLD, STEEL, WOOD, chest, ore

ROCK = tones('#6a5a4c')


def gallery(width, height):
    """The inside of a mine, with torches and wooden beams."""
    stones = group(blocks(width + 80, height + 80, 74, 9, '#4a3c30', '#1c1410'), filter=rough(22, 0.02), transform='translate(-40 -40)')
    beams = ''.join(cast(f'M{x} 0H{x + 26}V{height}H{x}Z', tones('#5a3a20'), 3) for x in (0, width - 26)) + cast(f'M0 0H{width}V24H0Z', tones('#5a3a20'), 3)
    return (rect(0, 0, width, height, fill=linear('#2c221a', '#150e0a')) + stones + beams +
            torch(60, 330) + torch(width - 60, 330) + rect(0, 0, width, height, fill=radial((0, '#000', 0), (0.7, '#000', 0.2), (1, '#000', 0.7), r=0.8)))


def pit():
    """The entrance of a mine, 200 x 180."""
    return (ellipse(100, 150, 96, 20, fill=radial((0, '#000', 0.6), (1, '#000', 0))) +
            cast('M8 150L20 70L54 24L104 8L152 26L184 74L194 150Z', ROCK, 5, 2) +
            path('M38 150V84Q40 46 100 44Q160 46 162 84V150Z', fill=radial('#1a100a', '#060302')) +
            cast('M32 150V76H46V150Z', WOOD, 2) + cast('M154 150V76H168V150Z', WOOD, 2) + cast('M24 62H176V78H24Z', WOOD, 2.4))


def heap():
    """Ore, 108 x 100."""
    return ''.join(use(ore(tone), x, y, s) for tone, x, y, s in ((STEEL, 4, 36, 0.9), (GOLD, 50, 34, 0.95), (GOLD, 24, 8, 1)))


picture('mine', 'mineBG', 936, 544, gallery(936, 544))
picture('mine', 'mine_pit', 200, 180, pit())
picture('mine', 'mine_ore', 108, 100, heap())
picture('mine', 'mine_cart', 150, 140, aglow(150, ''), use(cart(WOOD), 12, 10, 2.1))
picture('mine', 'mineWoker', 40, 40, use(pickaxe(STEEL), 0, 0, 0.66))
picture('mine', 'zm_kuang_time', 40, 40, use(hourglass(GOLD), 0, 0, 0.66))
picture('mine', 'mine_gift', 64, 64, use(chest(GOLD), 2, 2))
for name, thing in (('mine_chest', chest(GOLD)), ('mine_chestOpen', lifted(tones('#8a431e')))):
    picture('mine', name, 360, 270, use(burst(360, LIGHT)(0.35), 0, -30, opacity=0.6), use(thing, 66, 30, 3.8))
