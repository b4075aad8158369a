"""The window of the monthly rebates. Its texts are written by the client."""
from album import picture
from frames import GROUND, bracket_corners, cast, flourish, inner_shadow
from style import *
from things import GOLD, ingot

RESOURCE = 'guestReturn'


def plate(width, height, ground, rim, cut=5):
    return (path(box_path(0, 0, width, height, cut), fill='#080403') +
            path(box_path(1.5, 1.5, width - 3, height - 3, cut), fill=ground) +
            inner_shadow(2, 2, width - 4, height - 4, 10, cut, 0.45) +
            cast(ring(1, 1, width - 2, height - 2, rim, cut), BRONZE, 1.2))


picture(RESOURCE, 'gr_bg', 876, 489, plate(876, 489, linear('#4a1d15', GROUND, '#1f0f0c'), 4, 6),
        bracket_corners(876, 489))
picture(RESOURCE, 'gr_title', 633, 56,
        ellipse(316, 28, 240, 27, fill=radial((0, '#ff8a4a', 0.38), (0.6, '#e0552c', 0.14), (1, '#e0552c', 0))),
        use(flourish(), 516, 28, 1.1), use(flourish(), 117, 28, 1.1, flip=True))
picture(RESOURCE, 'gr_return', 84, 84, use(ingot(GOLD), 0, 0, 1.4))
picture(RESOURCE, 'gr_ledge', 1150, 24, path(box_path(0, 0, 1150, 24, 5), fill='#080403'),
        rect(2, 2, 1146, 20, 3, fill=linear('#8b2c1d', '#6c2016', '#32100c')), cast(ring(1, 1, 1148, 22, 3, 5)))
picture(RESOURCE, 'gr_kuang', 633, 110, plate(633, 106, linear('#2f1a14', '#22120e'), 1.6))
picture(RESOURCE, 'gr_kuang2', 633, 110, plate(633, 106, linear('#7a2c1c', '#4a1a12'), 2.4))
picture(RESOURCE, 'dacheng', 106, 26, path('M0 5Q0 0 5 0H106L96 13L106 26H0Z', fill=linear('#d08a2c', '#8f4a16')))
