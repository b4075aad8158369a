"""The banquet hall, and the table before each guest."""
from album import picture
from emblems import bowl, cup, jar
from features.heroes.hero.pictures import RED, dimmed, framed
from features.heroes.pub.pictures import room
from style import *
from things import GOLD, WOOD

picture('backgrounds', 'bgDinner', 1120, 540, framed(1120, 540, room(1120, 540, 4), path('M470 400H650L760 540H360Z', fill=RED[2], stroke=GOLD[3], stroke_width=3), dimmed(1120, 540)))
picture('general', 'yh_table', 220, 90, path('M16 26H204L218 46H2Z', fill=linear(WOOD[4], WOOD[2])), rect(6, 46, 208, 42, 3, fill=linear(RED[2], RED[0]), stroke=GOLD[3]),
        use(jar(WOOD), 20, 0, 0.7), use(bowl(GOLD), 92, 10, 0.6), use(cup(BRONZE), 160, 6, 0.6))
