"""God suits, and the platforms of the beasts that guard them."""
from album import picture
from emblems import paw
from features.bag.bag.pictures import harness
from features.bag.weapon.pictures import exhibit, hall
from frames import cast
from items import METAL, SHADE, tray
from marks import lock
from style import *
from things import GOLD, ore, spear

for number, (beast, colour) in enumerate((('龙', '#3fb0d0'), ('虎', '#e8ecf0'), ('雀', '#f05a30'))):
    suit = harness(tones(colour), beast)
    picture('itemImage', 90051 + number, 168, 168, exhibit(suit, '#b070f0'))
    picture('suits', 90051 + number, 320, 320, exhibit(suit, colour, 320))
for number, (grade, thing) in enumerate(((3, ore(SHADE[3])), (6, ore(SHADE[6])), (6, spear(METAL[6])))):
    ground, rim = tray(grade)
    picture('itemImage', 90061 + number, 78, 78, ground, use(thing, 9, 9), rim)

picture('godEquip', 'windowbigbg', 448, 220, hall(448, 220, '#a868e8'))
picture('godEquip', 'mythicalBeastBg', 924, 532, hall(924, 532, '#40b0a0', (462, 190)))
picture('godEquip', 'previewBg', 410, 526, hall(410, 526, '#a868e8', (205, 210)))
picture('godEquip', 'starBg', 300, 56, path(box_path(2, 2, 296, 52, 10, 'hollow'), fill='#160b14'), cast(ring(1, 1, 298, 54, 3, 10, 'hollow')))


def hoop(outer, inner):
    return ''.join(f'M{129 - r} 129A{r} {r} 0 1 1 {129 + r} 129A{r} {r} 0 1 1 {129 - r} 129Z' for r in (outer, inner))


picture('godEquip', 'shenshou_border', 258, 258, circle(129, 129, 120, fill=radial(JADE[2], JADE[0], '#040a09')),
        use(paw(JADE), 69, 69, 2, opacity=0.35), cast(hoop(124, 116), BRONZE, 2.4), cast(hoop(96, 93), BRONZE),
        *(use(use(cloud(26, GOLD[4], 1.8), -2, -106), 129, 129, angle=angle) for angle in range(0, 360, 30)))
picture('godEquip', 'shenshou_lock', 258, 258, circle(129, 129, 116, fill='#000', opacity=0.55), use(lock, 47, 45, 2))
