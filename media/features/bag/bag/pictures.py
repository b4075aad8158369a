"""Marks of the bag and the shop, and the suits."""
from album import effect, picture
from buttons import GOLD_LEAF, JADE_LEAF, STONE, round_button
from effects import GOLD as GOLDEN_LIGHT, VIOLET, burst, halo
from frames import cast
from items import tray
from marks import lock, slot
from style import *
from things import GOLD, cuirass, star, war_helmet

picture('global', 'lock_icon', 40, 48, use(lock, -21, -18))
picture('global', 'shop_icon_toplevel', 36, 36, use(star(GOLD), 0, 0, 0.6))
round_button('speedup', 40, JADE, cast('M-10 -8L0 0L-10 8ZM1 -8L11 0L1 8Z', GOLD_LEAF, 1.2, 0.7))
for state in ('up', 'down'):
    picture('global', f'suit_slot_{state}', 54, 54,
            use(slot(cast('M37 24H45V37H58V45H45V58H37V45H24V37H37Z', BRONZE if state == 'up' else STONE, 1.6)), 0, 0, 54 / 82))
for name, tone, sign in (('have', JADE_LEAF, 'M8 18L12 14L16 18L25 8L29 12L16 27Z'), ('nohave', STONE, 'M9 15H25V20H9Z')):
    picture('global', f'suit_icon_{name}', 34, 34, circle(17, 17, 16, fill='#120806', stroke=tone[3], stroke_width=1.6),
            cast(sign, tone, 1.2))


def harness(tone, beast=''):
    """Armour and helmet on their stand, 60 wide, with the sign of a beast on the breast."""
    sign = (circle(30, 31, 8, fill=GOLD[1]) + circle(30, 31, 7, fill=linear(GOLD[5], GOLD[3])) +
            text(beast, 30, 34.7, 10.4, fill='#3a0d06', font_weight='bold'))
    return use(cuirass(tone), 6, 13, 0.8) + use(war_helmet(tone), 16.5, -2, 0.45) + (sign if beast else '')


for number, (beast, colour) in enumerate((('龙', '#3f9a8c'), ('虎', '#d5dbe0'), ('雀', '#d0482c'), ('武', '#4d5a78'), ('麟', '#e0a83c')), 1):
    tone = tones(colour)
    ground, rim = tray(6)
    picture('itemImage', f'suit_{number}', 78, 78, ground, use(harness(tone, beast), 9, 9), rim)
    picture('suits', f'suit_{number}', 240, 240, circle(120, 120, 118, fill=radial((0, colour, 0.55), (0.7, colour, 0.16), (1, colour, 0))),
            circle(120, 120, 100, fill='none', stroke=BRONZE[3], stroke_width=1.5, opacity=0.6),
            *(use(cloud(34, tone[5], 2), x, y, flip=x > 120, opacity=0.5) for x, y in ((44, 160), (196, 160), (52, 78), (188, 78))),
            use(harness(tone, beast), 24, 22, 3.2))

for name, frame in (('suitEquipSucceed', burst(400, GOLDEN_LIGHT, 16)), ('suitEquipLight', halo(400, GOLDEN_LIGHT, 12)),
                    ('suitEquipLightGod', halo(400, VIOLET, 12))):
    effect(name, {name: (400, frame)})
