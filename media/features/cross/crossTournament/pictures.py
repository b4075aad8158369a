"""The tournament of the realms: its titles, its cups, and what stands around the lists."""
import emblems
from album import picture
from buttons import VERMILION
from features.quests.quest.pictures import aglow, band, flanks, plate, pressable, roundel
from heroes import portrait
from style import *
from things import GOLD, SILVER, STEEL, WOOD, chest

COPPER, IRON = tones('#c07a44'), tones('#7f8a96')
for group, colour in enumerate(('#7a2418', '#2a5a4a', '#27407a', '#6a3b80')):
    picture('crossTournament', f'title{group}', 500, 76, band(500, 76, colour), flanks(500, 76, 340))
for name, metal in ('firstTitle', GOLD), ('secondTitle', SILVER), ('thirdTitle', COPPER):
    picture('crossTournament', name, 500, 64, band(500, 64, mix(metal[2], '#2a0d08', 0.5)), use(emblems.cup(metal), 40, 4, 0.93), use(emblems.cup(metal), 404, 4, 0.93))
for name, thing in (('battleWin', emblems.swords(STEEL)), ('battleLose', emblems.shield(WOOD)), ('battleWin2', emblems.swords(GOLD)), ('battleLose2', emblems.shield(IRON))):
    picture('crossTournament', name, 54, 56, aglow(54, thing))
picture('crossTournament', 'winLogo', 180, 180, aglow(180, emblems.cup(GOLD)))
picture('crossTournament', 'loseLogo', 180, 180, aglow(180, emblems.shield(IRON)))
pressable('crossTournament', 'startBtn', 260, 90, plate(260, 90, linear('#e0582c', '#7d1a0e'), 5, 16))
pressable('crossTournament', 'rewardBtn', 72, 72, roundel(72, chest(GOLD)))
pressable('crossTournament', 'refreshBtn', 60, 60, roundel(60, emblems.wheel(GOLD)))
pressable('crossTournament', 'arrayAdjustBtn', 84, 84, roundel(84, emblems.pennant(VERMILION)))
pressable('crossTournament', 'changeNameBtn', 44, 44, roundel(44, emblems.brush(WOOD)))
for hero in (20000, 20300, 20302, 20303, 20318):
    portrait(hero)
