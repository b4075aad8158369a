"""The gear of the troops."""
from album import picture
from emblems import cog, drum, hammer, horn, ladder, pennant, shield, swords, target, tent, torch
from features.bag.weapon.pictures import boss, exhibit, hall
from style import *
from things import GOLD, SILVER, STEEL, WOOD, blade, boots, bow, cuirass, spear, steed, war_helmet

RED, BAY = tones('#b5301e'), tones('#9c5a30')

KINDS = {  # the button, followed by the skill and the three pieces of equipment
    'bubing': (shield(SILVER), shield(GOLD), blade(SILVER), shield(RED), boots(BAY)),
    'gongbing': (bow(GOLD), target(RED), bow(WOOD), cuirass(BAY), horn(GOLD)),
    'qibing': (steed(SILVER), steed(GOLD), spear(SILVER), war_helmet(STEEL), steed(BAY)),
    'jixie': (cog(SILVER), torch(WOOD), hammer(STEEL), cog(STEEL), ladder(WOOD)),
    'tongyong': (pennant(GOLD), swords(GOLD), drum(RED), pennant(RED), tent(PAPER + ['#fffdf0'])),
}
for kind, (name, (emblem, *things)) in enumerate(KINDS.items(), 1):
    boss('ordnence', name, 72, emblem, lit=RED)
    for number, thing in enumerate(things):
        picture('ordnance', 10 * kind + number, 168, 168, exhibit(thing, '#80a8d0'))
picture('ordnence', 'ordnanceBg', 448, 220, hall(448, 220, '#6090c8'))
