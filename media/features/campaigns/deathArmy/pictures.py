"""Ranks of phantoms in a cold light."""
import emblems
from album import picture
from features.quests.quest.pictures import vista
from landscape import *

picture('deathArmy', 'death_bg', 938, 500, vista(938, 500, ('#0a1218', '#14343a', '#3c7468'), '#0a1414', 19),
        army(938, 380, 20, 3, '#1e4a44', light='#8fd8b4'), army(938, 430, 32, 5, '#0a1c1c', light='#5fb89a'),
        embers(938, 500, 5, colour='#9ff0d0'), rect(0, 420, 938, 80, fill=linear((0, '#060c0c', 0), (0.5, '#060c0c', 0.95))))
picture('deathArmy', 'hero_bg_null', 180, 200, use(emblems.bust(tones('#3c7468')), 0, 10, 3, opacity=0.45))
