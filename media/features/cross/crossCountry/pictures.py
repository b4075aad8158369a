"""The banners of the three camps."""
import emblems
from album import picture
from style import *

for camp, colour, sign in (('hebei', '#3568b8', '河'), ('shudi', '#2f8f46', '蜀'), ('jiangdong', '#c0341f', '江')):
    picture('country', f'camp_{camp}', 72, 72, use(emblems.pennant(tones(colour), sign), scale=1.2))
picture('country', 'quest_city', 28, 30, path('M14 29L4 14A11 11 0 1 1 24 14Z', fill=linear('#ff8a5a', '#a8200c', angle=90), stroke='#fff3cf', stroke_width=1.6),
        circle(14, 12, 8.5, fill='#4a100a'))
