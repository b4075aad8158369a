"""The window of the month's rebates."""
from album import picture
from frames import GROUND, bracket_corners, cast, inner_shadow
from style import *

RESOURCE = 'guestReturn'


def title(name, words, width, size):
    picture(
        RESOURCE, name, width, size * 1.4,
        text(words, width / 2, size, size, fill=linear('#fff0c0', '#e9b25a', '#a8642a'), stroke='#3a1208',
             stroke_width=1.2, font_weight='bold', filter=shadow(0, 2, 1.5)))


def plate(width, height, ground, rim, cut=5):
    return (path(box_path(0, 0, width, height, cut), fill='#080403') +
            path(box_path(1.5, 1.5, width - 3, height - 3, cut), fill=ground) +
            inner_shadow(2, 2, width - 4, height - 4, 10, cut, 0.45) +
            cast(ring(1, 1, width - 2, height - 2, rim, cut), BRONZE, 1.2))


picture(RESOURCE, 'gr_bg', 876, 489, plate(876, 489, linear('#4a1d15', GROUND, '#1f0f0c'), 4, 6),
        bracket_corners(876, 489))
title('gr_title', '贵宾月度返利', 400, 40)
title('gr_return', '返利', 150, 30)
picture(RESOURCE, 'gr_kuang', 633, 110, plate(633, 106, linear('#2f1a14', '#22120e'), 1.6))
picture(RESOURCE, 'gr_kuang2', 633, 110, plate(633, 106, linear('#7a2c1c', '#4a1a12'), 2.4))
picture(
    RESOURCE, 'dacheng', 62, 62, path('M0 0H62L0 62Z', fill=linear('#e2a13c', '#a85a1c', angle=45)),
    group(text('达成', 0, 5, 17, fill='#fff4d0', font_weight='bold'), transform='translate(20 20) rotate(-45)'))
