"""The smithy."""
from album import picture
from buttons import GOLD_LEAF, JADE_LEAF, VERMILION, VIOLET, slab
from frames import cast
from scenes import hall_of_shadows
from style import *
from things import GOLD, STEEL, blade, flame, ore, scroll, solid, star

EMBER, IRON = '#ff7a2a', tones('#5c626e')

picture('backgrounds', 'wash_bg', 1280, 720, hall_of_shadows(1280, 720),
        ellipse(900, 720, 700, 360, fill=radial((0, EMBER, 0.42), (1, EMBER, 0))),
        *(circle(round(200 + 1080 * x), round(720 - 620 * y * y), round(1 + 2 * size, 1), fill='#ffb060', opacity=round(0.7 - 0.6 * y, 2))
          for x, y, size in zip(scatter(1, 60), scatter(2, 60), scatter(3, 60))))
picture('global', 'wash_anvil', 240, 166, ellipse(120, 84, 118, 80, fill=radial((0, EMBER, 0.55), (1, EMBER, 0))),
        solid('M14 121H208V133Q170 134 158 146L166 155H82L90 146Q44 142 14 121Z', IRON, 90, 3),
        solid('M72 154H176V164H72Z', IRON, 90, 2),
        solid('M66 119H210V127H66Z', STEEL, 90, 1.4, 0.6),
        path('M22 124Q48 139 92 143', fill='none', stroke='#ff9a50', stroke_width=2, opacity=0.45, filter=blur(1)),
        ellipse(120, 121, 62, 7, fill=radial((0, '#ffd08a', 0.85), (1, EMBER, 0))))
picture('global', 'wash_up', 24, 24, cast('M12 1L23 13H16V23H8V13H1Z', JADE_LEAF, 1.4))
picture('global', 'wash_secret', 28, 28, use(star(GOLD), 0, 0, 28 / 60))
picture('global', 'wash_stone', 40, 40, use(ore(tones('#6fae7a')), 0, 0, 40 / 60))
picture('global', 'wash_whetstone', 40, 40, use(ore(tones('#a277c4')), 0, 0, 40 / 60))
picture('general', 'autoWash_mask', 600, 172, rect(0, 0, 600, 172, 10, fill='#0a0504', opacity=0.94),
        ellipse(300, 172, 280, 90, fill=radial((0, EMBER, 0.3), (1, EMBER, 0))), cast(ring(1, 1, 598, 170, 2, 10), BRONZE, 1.2))

GIFTS = 'washPresent'
picture(GIFTS, 'tImage1', 500, 86, path(box_path(0, 4, 500, 78, 16, 'hollow'), fill=linear(VERMILION[3], VERMILION[1])),
        cast(ring(1, 5, 498, 76, 3, 16, 'hollow'), BRONZE, 1.6, 1))
picture(GIFTS, 'ofc_fore_', 8, 32, cast('M0 0H8V26L4 32L0 26Z', GOLD_LEAF, 1.2))
for state in ('up', 'down', 'disabled'):
    picture(GIFTS, f'resetBtn_{state}', 168, 54, slab(168, 54, VERMILION, state))
for number, (thing, colour) in enumerate(((blade(STEEL), '#2f7d5a'), (flame(VIOLET), '#6a3fa0'), (scroll(GOLD, 'star'), '#b0401c')), 1):
    tone = tones(colour)
    picture(GIFTS, f'washType{number}', 100, 100, circle(50, 50, 46, fill=radial(tone[5], tone[3], tone[1]), stroke=BRONZE[4], stroke_width=3),
            use(thing, 14, 14, 1.2))
