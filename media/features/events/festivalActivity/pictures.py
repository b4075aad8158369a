"""The festival chests and the items that open them."""
from album import picture
from features.quests.quest.pictures import aglow, pressable, roundel
from features.rewards.common.pictures import rays
from style import *
from things import GOLD, WOOD, chest, solid

cake = (ellipse(30, 48, 25, 8, fill='#000', opacity=0.4) + solid('M6 26Q6 14 30 12Q54 14 54 26V40Q54 50 30 52Q6 50 6 40Z', tones('#c8843c'), 90, 3, 2) +
        ellipse(30, 25, 22, 11, fill=linear('#e8b060', '#b87030'), stroke='#6a3814', stroke_width=1.4) + text('月', 30, 30, 14, fill='#6a3010', font_weight='bold'))
picture('festival', 1, 80, 80, roundel(80, cake))
pressable('global', 'js-baoxiangda', 180, 180, rays(90, 90, 88, 0.6) + use(chest(GOLD), 15, 12, 2.5))
