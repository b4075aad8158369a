"""The workshop of ornaments."""
from album import picture
from buttons import GOLD_LEAF, UMBER, VIOLET, button
from frames import cast
from items import SHADE, tray
from style import *
from things import GOLD, chest, ore, pendant, war_helmet

GREEN_JADE = tones('#5fb98a')


def disc(tone):
    """A flat ring of jade, its face carved with clouds, in a golden rim."""
    outline = ''.join(f'M{30 - r} 30A{r} {r} 0 1 1 {30 + r} 30A{r} {r} 0 1 1 {30 - r} 30Z' for r in (26, 7))
    clouds = ''.join(use(use(cloud(11, tone[6], 1.1), -1, -16), 30, 30, angle=angle, opacity=0.85) for angle in range(0, 360, 60))
    return cast(outline, tone, 2.4, 1.4) + clouds + path(outline, fill='none', stroke=GOLD[4], stroke_width=1.6)


for grade in range(1, 7):
    ground, rim = tray(grade)
    picture('itemImage', f'disc_{grade}', 78, 78, ground, use(disc(SHADE[grade]), 9, 9), rim)
for number, thing in enumerate((pendant(GREEN_JADE), chest(GOLD), ore(GREEN_JADE)), 1):
    picture('global', f'orna_{number}', 60, 60, thing)
picture('global', 'orna_worn', 28, 28, circle(14, 14, 13, fill='#120806', stroke=BRONZE[3]), use(war_helmet(GOLD), 2, 2, 0.4))
picture('global', 'orna_lines', 96, 236, path('M2 3H58Q66 3 66 11V223Q66 231 58 231H2M2 117H82', fill='none', stroke=BRONZE[3], stroke_width=3),
        cast('M78 106L94 117L78 128Z', GOLD_LEAF, 1.2))
button('orna_huifu', 148, 44, UMBER, ('up', 'down'))
button('orna_zhuanhuan', 148, 44, UMBER, ('up', 'down'))
button('caveBtnNB', 200, 54, VIOLET, ('up', 'down'))
