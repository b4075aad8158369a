"""Where the advisers stand, and their books."""
from album import picture
from features.heroes.destiny.pictures import medallion
from features.heroes.hero.pictures import dimmed, framed, outlook
from items import SHADE, tray
from style import *
from things import book

picture('adviser', 'ms_bg', 524, 490, framed(524, 490, outlook(524, 490, ('#14222a', '#3c6462', '#d8cfa0'), '#1a2c2a', 17, (400, 150)), dimmed(524, 490)))
picture('adviser', 'yuanfenIcon', 56, 56, medallion(56, '#d0487a', '缘'))
for number, (grade, sign) in enumerate(((5, '孙'), (2, '韬'), (3, '略')), 2050201):
    ground, rim = tray(grade)
    picture('itemImage', number, 78, 78, ground, use(book(SHADE[grade], sign), 9, 9), rim)
