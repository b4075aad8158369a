"""Where the advisers stand, and their books."""
from album import picture
from features.heroes.destiny.pictures import medallion
from features.heroes.hero.pictures import dimmed, framed, outlook
from items import SHADE, tray
from style import *
from things import book

picture('adviser', 'ms_bg', 524, 490, framed(524, 490, outlook(524, 490, ('#14222a', '#3c6462', '#d8cfa0'), '#1a2c2a', 17, (400, 150)), dimmed(524, 490)))
picture('adviser', 'yuanfenIcon', 56, 56, medallion(56, '#d0487a', '缘'))
ground, rim = tray(5)
picture('itemImage', 2050201, 78, 78, ground, use(book(SHADE[5]), 9, 9), rim)
