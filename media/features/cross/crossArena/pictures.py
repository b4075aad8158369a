"""The emblem between two opponents before a fight."""
import emblems
from album import picture
from features.quests.quest.pictures import roundel
from style import *
from things import STEEL

picture('global', 'cross_vs', 92, 92, roundel(92, use(emblems.swords(STEEL), 0, 0, opacity=0.25)),
        text('VS', 46, 60, 34, 'Liberation Serif', fill='#ffe995', stroke='#2a0d08', stroke_width=1.6, font_weight='bold'))
