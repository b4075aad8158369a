"""The altars, the market street and the merchants' stalls."""
from album import picture
from buildings import lantern
from buttons import GOLD_LEAF, JADE_LEAF, VERMILION, medallion
from city import market, shrine, stall
from currencies import currency
from effects import flame
from features.quests.quest.pictures import DUSK, aglow, vista
from frames import cast
from scenes import brazier, gilded
from style import *
from things import GOLD

W, H = 1135, 662
DIM = rect(0, 0, W, H, fill='#0c0504', opacity=0.42)

picture('backgrounds', 'sacrificeBg', W, H, vista(W, H, ('#0e1226', '#2c2440', '#7a4a48'), '#14101c', 7), use(shrine(), W / 2, H - 10, 3), DIM)
picture('backgrounds', 'marketBg', W, H, vista(W, H, DUSK, '#24161a', 9), rect(0, H - 70, W, 70, fill=linear('#3a2618', '#1c100a')),
        use(market(), 190, H - 30, 2.2), use(market(), 540, H - 34, 1.9, flip=True), use(market(), 930, H - 30, 2.2), DIM)


def framed_card(w, h, colour, *content):
    return (rect(2, 2, w - 4, h - 4, 8, fill=linear(mix(colour, '#000000', 0.45), '#1c0e0a', '#140907')) + ''.join(content) +
            cast(ring(1, 1, w - 2, h - 2, 3, 8), BRONZE, 1.6))


def altar(colour, offering):
    steps = ''.join(cast(box_path(89 - half, y, 2 * half, 14, 2), tones('#6d6258'), 1.4) for half, y in ((72, 244), (58, 231), (44, 218)))
    table = cast('M46 182H132L126 194H118L122 218H112L106 196H72L66 218H56L60 194H52Z', BRONZE, 1.6, 1)
    light = circle(89, 136, 86, fill=radial((0, colour, 0.85), (1, colour, 0))) + use(offering, 39, 84, 1.67) + brazier(24, 214) + brazier(154, 214)
    return framed_card(178, 440, colour, light if offering else '', steps, table)


picture('material', 'sacrifice0', 178, 440, altar('#40383a', ''))
for kind, (capital, colour) in enumerate(((3, '#6f8fb8'), (4, '#4f9a5a'), (7, '#c8983c'), (5, '#a8483a'), (13, '#b860a0'), (21, '#7a5ac0')), 1):
    picture('material', f'sacrifice{kind}', 178, 440, altar(colour, currency(capital)))
for frame in range(12):
    picture('material', f'sacrificeEffect{frame:04}', 160, 160, flame(160)(frame / 12))
for times in (2, 4, 10):
    picture('material', f'js-crit-{times}', 150, 84, gilded(f'×{times}', 75, 64, 66, font='Liberation Serif'))
picture('material', 'arrow_large', 84, 72, cast('M4 24H44V4L80 36L44 68V48H4Z', GOLD_LEAF, 2.4, 2))

AWNING = ''.join(path(f'M{4 + i * 17} 4h17v24q-8.5 12 -17 0Z', fill='#f1e4c6' if i % 2 else '#b3291c', stroke='#4a2014', stroke_width=0.8) for i in range(10))
picture('commerce', 'stall', 178, 456, framed_card(178, 456, '#8a5a30', AWNING))
picture('commerce', 'trade_arrow', 30, 26, cast('M9 1H21V11H29L15 25L1 11H9Z', GOLD_LEAF, 1.4))
for state in ('up', 'down'):
    picture('commerce', f'promote_{state}', 44, 44, circle(22, 22, 19, fill=JADE[3 if state == 'up' else 2], stroke=BRONZE[4], stroke_width=2.5),
            cast('M22 9L33 22H26V33H18V22H11Z', GOLD_LEAF, 1.2))
