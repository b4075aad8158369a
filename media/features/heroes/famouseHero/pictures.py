"""The guest room of the post house, and the items that guests ask for."""
from album import picture
from emblems import cup, jar, pennant, swords
from entries import entry
from features.heroes.hero.pictures import RED, dimmed, framed
from features.heroes.pub.pictures import room
from items import tray
from things import *

W, H = 1136, 662

picture('backgrounds', 'famouseHeroBg', W, H, framed(W, H, room(W, H, 2), rect(0, 0, W, H, fill='#0c0504', opacity=0.3), dimmed(W, H, 0.7)))
picture('famouseHero', 'toast', 88, 88, use(entry(jar(WOOD), '#8c2a1c'), -6, 0, 1.28))
for wish, (thing, colour) in enumerate(((cup(GOLD), '#6a3b80'), (swords(SILVER), '#27407a'), (pennant(RED, '胜'), '#2f6b3f')), 10801):
    picture('guoyunImage', wish, 80, 80, use(entry(thing, colour), -6, 0, 1.17))
ground, rim = tray(4)
picture('itemImage', 10802, 78, 78, ground, use(chest(GOLD), 9, 9), rim)
