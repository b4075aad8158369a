"""The skills of treasures."""
from album import effect, picture
from effects import GOLD as GOLDEN_LIGHT, burst
from emblems import bell, drum, horn, pennant, shield, swords, torch, yin_yang
from items import SHADE, tray
from style import *
from things import GOLD, SILVER, WOOD

for number, thing in enumerate((swords(SILVER), shield(GOLD), torch(WOOD), bell(GOLD), drum(SHADE[5]), yin_yang(SILVER), horn(GOLD),
                                pennant(SHADE[2])), 1):
    ground, rim = tray(5 if number % 2 else 2)
    picture('treasureFac', f'bw_{number}', 78, 78, ground, use(thing, 9, 9), rim)
effect('treasureShine', {'L': (200, burst(200, GOLDEN_LIGHT, 12))}, count=10, fps=16)
