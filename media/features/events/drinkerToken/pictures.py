"""The drinking game: a tavern at night, and the three hand signs."""
from album import picture
from emblems import cup, jar
from features.bag.weapon.pictures import hall
from features.events.festive import garland
from frames import cast, inner_shadow
from style import *
from things import WOOD

SKIN, SHADE, SLEEVE = '#f0bd8c', '#7a4526', tones('#8a2a1c')


def fingers(lines, width):
    d = ''.join(f'M{x1} {y1}L{x2} {y2}' for x1, y1, x2, y2 in lines)
    return (path(d, fill='none', stroke=SHADE, stroke_width=width + 4, stroke_linecap='round') +
            path(d, fill='none', stroke=SKIN, stroke_width=width, stroke_linecap='round'))


def hand(stretched, spread=0):
    """An upright hand, 140 x 140, with none, two or all fingers stretched."""
    roots = [(48, 66), (63, 60), (78, 61), (92, 67)]
    long = [(x, y, x + (i - 1.5) * spread, y - (44, 50, 47, 36)[i]) for i, (x, y) in enumerate(roots) if i < stretched]
    bent = [(x, y, x, y + 12) for i, (x, y) in enumerate(roots) if i >= stretched]
    palm = path('M40 66Q70 50 100 68L98 100Q92 116 70 116Q48 116 42 100Z', fill=linear(SKIN, '#d8986a'), stroke=SHADE, stroke_width=2.4)
    thumb = fingers([(44, 92, 24, 70)] if stretched == 4 else [(46, 96, 72, 90)], 13)
    sleeve = cast('M40 108H100L108 138H32Z', SLEEVE, 2) + path('M38 112H102', stroke=BRONZE[4], stroke_width=4)
    return sleeve + fingers(long, 13) + palm + fingers(bent, 13) + thumb


picture('xingjiu', 'xingjiu_bg', 936, 544, hall(936, 544, '#f08a30'), use(garland(856, 6), 40, 0), inner_shadow(0, 0, 936, 544, 24, 0, 0.8))
picture('xingjiu', 'drink_table', 936, 170, rect(0, 80, 936, 90, fill=linear(WOOD[4], WOOD[1])), rect(0, 78, 936, 8, fill=linear(WOOD[6], WOOD[3])),
        *(use(thing, x, y, scale) for thing, x, y, scale in (
            (jar(tones('#7a4a2c')), 262, 20, 1.35), (cup(BRONZE), 350, 44, 0.9), (jar(tones('#4f6a5a')), 566, 22, 1.3))))
for number_, (stretched, spread) in enumerate(((0, 0), (2, 14), (4, 8)), 1):
    picture('xingjiu', f'drink_hand{number_}', 140, 140, hand(stretched, spread))
