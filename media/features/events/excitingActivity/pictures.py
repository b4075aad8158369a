"""The hall of the timed activities."""
import math

from album import effect, picture
from buildings import lantern
from features.quests.quest.pictures import aglow, flanks, plate
from features.shops.very.pictures import festive, knot
from style import *
from things import GOLD, WOOD, chest, seal

picture('newActivity', 'na_title', 600, 56, flanks(600, 56, 300))
picture('backgrounds', 'na_scene', 770, 388, festive(770, 388, ('#1a1230', '#6a2c3a', '#e08a4a'), 23),
        *(lantern(x, y, size) for x, y, size in ((250, 60, 9), (330, 96, 6), (700, 70, 12), (640, 130, 7))))
effect('zhongguojie', {'zhongguojie': (240, lambda turn: use(use(knot(), -30), 120, 0, 1, 4 * math.sin(2 * math.pi * turn)))},
       count=24)

for number, thing in ((1, chest(WOOD)), (2, seal(GOLD, '雄'))):
    picture('excitingEventImage', number, 120, 80, plate(120, 80, '#4a1812'), use(aglow(76, thing), 22, 2))
