"""The mountain peak on which god heroes appear."""
from album import picture
from effects import GOLD as GLOW, halo
from features.heroes.hero.pictures import dimmed, framed, outlook
from items import SHADE, tray
from style import *
from things import flame

picture('backgrounds', 'godHero_bg', 1120, 646, framed(1120, 646, outlook(1120, 646, ('#120c28', '#4a2a6a', '#d0809a'), '#1c1230', 23, (760, 110)), dimmed(1120, 646)))
picture('callGodHero', 'godHero_sucBg', 560, 560, framed(560, 560, rect(0, 0, 560, 560, fill=radial('#8a3a5a', '#180a1c', r=0.7)), use(halo(520, GLOW, 16)(0), 20, 0, opacity=0.8)))
ground, rim = tray(6)
picture('itemImage', 1040101, 78, 78, ground, use(flame(SHADE[6]), 9, 9), rim)
