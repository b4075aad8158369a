"""The chart of a set."""
from album import picture
from frames import bracket_corners, cast, inner_shadow
from style import *

SET = 'taozhuang'
WIRE = dict(fill='none', stroke=BRONZE[3], stroke_width=3)

picture(SET, 'taozhuang_bg', 764, 532, rect(0, 0, 764, 532, 6, fill=radial('#54291c', '#2a140f', '#1a0d0a', y=0.3, r=0.8)),
        *(use(cloud(size, BRONZE[4], 2.4), x, y, flip=x > 382, opacity=0.1) for x, y, size in ((90, 30, 60), (674, 30, 60))),
        cast(ring(1, 1, 762, 530, 3, 6), BRONZE, 1.4), bracket_corners(764, 532, 0.8))
picture(SET, 'shop_bottom_bg', 740, 158, rect(0, 0, 740, 158, 6, fill='#0d0605', opacity=0.7), inner_shadow(0, 0, 740, 158, 8, 6, 0.6))
picture(SET, 'quan_bg', 172, 172, circle(86, 86, 84, fill=radial((0, '#ffcf70', 0.6), (0.7, '#8f3a18', 0.9), (1, '#2a140f', 1))),
        *(use(path('M0 -80L4 -70H-4Z', fill=BRONZE[4]), 86, 86, angle=angle) for angle in range(0, 360, 15)),
        circle(86, 86, 82, **WIRE))
picture(SET, 'line_shu', 6, 52, path('M3 0V52', **WIRE))
picture(SET, 'line_heng', 56, 6, path('M0 3H56', **WIRE))
picture(SET, 'line_shuang', 28, 190, path('M0 3H18Q25 3 25 10V180Q25 187 18 187H0', **WIRE))
