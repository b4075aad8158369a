"""Playing cards for the lucky card and other games."""
from album import picture
from emblems import yin_yang
from features.bag.weapon.pictures import hall
from frames import cast, inner_shadow
from style import *
from things import GOLD

W, H = 180, 236
rim = cast(ring(1, 1, W - 2, H - 2, 5, 14, 'hollow'), GOLD, 2)
picture('global', 'card_face', W, H, path(box_path(2, 2, W - 4, H - 4, 13, 'hollow'), fill=linear('#5a2416', '#2a100a')),
        circle(90, 96, 82, fill=radial((0, '#ffd48a', 0.5), (1, '#ffd48a', 0))), rect(14, 166, W - 28, 44, 4, fill='#140806', opacity=0.7),
        inner_shadow(6, 6, W - 12, H - 12, 8), rim)
petals = ''.join(use(cloud(30, GOLD[4], 2.2), 90, 118 - 62, angle=0) for _ in (0,)) + use(cloud(30, GOLD[4], 2.2), 90, 118 + 66, flip=True)
picture('global', 'card_back', W, H, path(box_path(2, 2, W - 4, H - 4, 13, 'hollow'), fill=linear('#a8281a', '#5a120c')),
        ''.join(path(f'M{x} 8L{x + 60} {H - 8}M{x + 60} 8L{x} {H - 8}', stroke='#e8a050', stroke_width=1, opacity=0.24) for x in range(10, 120, 20)),
        circle(90, 118, 46, fill='#2a0a06', stroke=GOLD[4], stroke_width=3), use(yin_yang(GOLD), 60, 88), petals, rim)
picture('luckyCard', 'card_bg', 940, 540, hall(940, 540, '#d05050', (470, 278)))
