"""The pool of fortune."""
from album import picture
from emblems import cauldron
from features.bag.weapon.pictures import boss
from features.events.festive import stage
from style import *
from things import GOLD, scroll

picture('upChi', 'upchi_bg', 1080, 680, stage(1080, 680, '#f0602a', (540, 290), 0),
        circle(540, 290, 150, fill=radial((0, '#ffd48a', 0.5), (1, '#ffd48a', 0))))
picture('upChi', 'upchi_cauldron', 240, 240, use(cauldron(BRONZE), 0, 0, 4, opacity=0.9))
boss('upChi', 'gongshi', 76, scroll(GOLD, '奖'))
