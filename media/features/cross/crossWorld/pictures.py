"""The land between the two camps of the cross-server battle, and the marks of its windows."""
import emblems
import things
from album import picture
from currencies import PURPLE
from entries import entry
from features.world.map.land import Land
from heroes import portrait
from style import *
from things import GOLD

Land('crossWorld', 1536, 1536, ('#bfae76', '#a7a862', '#8f9f55', '#93964f'),
     rivers=((46, ((-40, 700), (240, 690), (520, 800), (760, 880), (960, 800), (1120, 740), (1580, 800))),
             (22, ((880, -40), (960, 120), (1010, 300), (950, 480), (930, 660), (960, 800)))),
     ranges=(('dry', ((40, 60), (110, 330), (420, 130))), ('dry', ((1480, 1180), (1180, 1480), (1490, 1490))),
             ('green', ((330, 640), (560, 620))), ('green', ((780, 1080), (960, 1200)))),
     woods=((1400, 640, 120), (1110, 420, 110), (320, 880, 100), (620, 1180, 120), (1440, 360, 90)),
     seed=21).paint('crossWorldBlockImage')

picture('world', 'btn_cross_boards', 78, 78, entry(emblems.podium(GOLD), '#6a3b80'))

for hero in (20062, 20074):
    portrait(hero)
picture('superStarReward', 'cross_fighter_title', 420, 84,
        path('M10 42Q90 4 210 12Q330 4 410 42Q330 80 210 72Q90 80 10 42Z', fill=linear('#a82a18', '#5a120c', angle=90),
             stroke=GOLD[4], stroke_width=3, filter=shadow(0, 3, 3)))
picture('global', 'yz-wz', 640, 110,
        path('M0 60Q60 20 180 26Q330 6 470 24Q580 18 640 52Q570 92 430 86Q290 104 150 88Q50 92 0 60Z',
             fill=linear((0, '#3a0d08', 0.2), (0.2, '#7a1c10', 0.95), (0.8, '#7a1c10', 0.95), (1, '#3a0d08', 0.2)), filter=blur(1.5, 0.1)))
picture('global', 'order_2', 40, 40, use(things.token(PURPLE, '远'), scale=40 / 60))
