"""The colour gift."""
from album import picture
from emblems import shop
from features.bag.weapon.pictures import boss
from features.events.festive import stage
from style import *
from things import GOLD, SILVER, chest

picture('colorgift', 'colorgift_bg', 1200, 690, stage(1200, 690, '#50a0f0', (600, 260), 0, 0))
boss('colorgift', 'storebtn', 76, shop(GOLD))
for name, tone, lit in (('box', tones('#a87848'), 0), ('box_slight', GOLD, 1), ('box_gray', tones('#6a6560'), 0)):
    picture('colorgift', name, 60, 60, circle(30, 30, 30, fill=radial((0, '#ffe08a', 0.8), (1, '#ffe08a', 0))) if lit else '', chest(tone))
