"""The shrine of a god hero, and the heads of heroes as items."""
from album import picture
from effects import GOLD as GLOW, halo
from heroes import KNOWN, head_picture
from items import tray
from style import *

picture('godHero', 'god_shrine', 224, 250, rect(0, 0, 224, 250, 6, fill=radial('#8a3a2a', '#24100c', y=0.55, r=0.7)), use(halo(220, GLOW, 14)(0), 2, 30, opacity=0.7))
ground, rim = tray(6)
for identity, look in KNOWN.items():
    picture('itemImage', f'head_{identity}', 78, 78, ground, use(head_picture(look), 2, 2, 0.74), rim)
