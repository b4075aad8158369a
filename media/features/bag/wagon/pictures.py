"""The war wagon."""
from album import picture
from emblems import drum, horn, shield, swords
from features.bag.weapon.pictures import boss, hall, seal_of
from frames import cast
from items import SHADE, tray
from style import *
from things import GOLD, SILVER, WOOD, halberd, solid, spear

RED = tones('#b5301e')


def wheel():
    """A wooden wheel with an iron tyre. The origin is its hub."""
    spokes = ''.join(use(rect(-2.5, -46, 5, 46, fill=WOOD[3]), angle=angle) for angle in range(0, 360, 30))
    return (spokes + circle(0, 0, 46, fill='none', stroke=WOOD[2], stroke_width=9) +
            circle(0, 0, 51, fill='none', stroke=SILVER[2], stroke_width=3) + circle(0, 0, 11, fill=radial(GOLD[5], GOLD[2])))


def chariot():
    """A lacquered car under a canopy, with a ram in front; 400 x 300."""
    studs = ''.join(circle(x, y, 3, fill=GOLD[4]) for x in range(112, 290, 22) for y in (152, 206))
    tassels = ''.join(path(f'M{x} 62V76', stroke=GOLD[4], stroke_width=3) for x in range(108, 296, 15))
    return (ellipse(200, 280, 170, 13, fill='#000', opacity=0.5, filter=blur(5)) +
            use(halberd(SILVER), 138, 52, 2, flip=True) + use(spear(SILVER), 250, 50, 2) +
            solid('M194 50H204V150H194Z', WOOD) + tassels + solid('M96 64Q130 26 199 16Q268 26 302 64Z', RED) +
            cast('M94 60H304V67H94ZM193 4H205V18H193Z', GOLD) +
            solid('M280 190L356 178V204L280 214Z', WOOD) + solid('M350 168L396 190L350 214Z', SILVER) +
            solid('M88 138H308L296 220H100Z', RED) + cast('M82 132H314V143H82ZM96 214H300V225H96Z', GOLD) + studs +
            use(cloud(44, GOLD[4], 2.4), 196, 178) + use(wheel(), 130, 228) + use(wheel(), 268, 228))


# The wagon's name on a plate, in Chinese and in English.
for name, letters in ((1, text('武刚车', 100, 36, 32, fill=GOLD[5], font_weight='bold', letter_spacing=8)),
                      ('unknown', text('战车', 100, 36, 32, fill=GOLD[5], font_weight='bold', letter_spacing=8)),
                      ('1_en', text('Iron Chariot', 100, 33, 26, font='Liberation Serif', fill=GOLD[5], font_weight='bold')),
                      ('unknown_en', text('War Wagon', 100, 33, 26, font='Liberation Serif', fill=GOLD[5], font_weight='bold'))):
    if name in (1, '1_en'):
        picture('wagon', name, 400, 300, chariot())
    picture('weapon', f'wagon_name_{name}', 200, 48, letters)
for number, thing in enumerate((swords(SILVER), shield(GOLD), drum(RED)), 1):
    ground, rim = tray(number + 2)
    picture('wagon', f'skill_{number}', 78, 78, ground, use(thing, 9, 9), rim)
picture('weapon', 'wagon_img_bg', 452, 524, hall(452, 524, '#e08040'))
picture('weapon', 'wagon_name_bg', 240, 56, path(box_path(2, 2, 236, 52, 10, 'hollow'), fill=linear(RED[2], RED[1])),
        cast(ring(1, 1, 238, 54, 3, 10, 'hollow')))
picture('weapon', 'wagon_level', 72, 72, use(seal_of('', RED), 0, 0, 1.8))
boss('weapon', 'wagon_fight', 72, swords(SILVER), lit=RED)
boss('weapon', 'conquer_skill', 44, horn(SHADE[4]))
