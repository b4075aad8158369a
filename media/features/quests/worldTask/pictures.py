"""World tasks: a city to be taken, before the hills."""
from album import picture
from buttons import STONE
from features.quests.quest.pictures import DUSK, pressable, vista
from features.world.map.pictures import capital
from style import *
from things import solid

pressable('worldTask', 'worldTask_city', 200, 160, use(capital('clay'), 100, 142, 1.1))
picture('worldTask', 'worldTask_lock', 36, 36, path('M12 17V12Q12 5 18 5Q24 5 24 12V17', fill='none', stroke=STONE[4], stroke_width=3.5),
        solid('M7 16H29V32H7Z', STONE, 90))
picture('backgrounds', 'worldTask_bg', 666, 260, vista(666, 260, DUSK, '#24161a', 52))
