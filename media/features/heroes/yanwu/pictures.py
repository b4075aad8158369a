"""The parade ground, and the marks of a lucky drill."""
from album import picture
from emblems import hammer, key
from entries import entry
from features.heroes.newTrain.pictures import field
from scenes import gilded
from things import *

picture('backgrounds', 'bgYanwu', 581, 390, field(581, 390, 140))
picture('yanwu', 'yanwu_update', 64, 64, use(entry(hammer(SILVER), '#2f6b3f'), -5, 0, 0.94))
picture('yanwu', 'yanwu_tuzhi', 64, 64, use(entry(scroll(GOLD, '图'), '#3a5a7a'), -5, 0, 0.94))
picture('yanwu', 'yanwu_unlock', 126, 126, rect(0, 0, 126, 126, 6, fill='#0c0504', opacity=0.8), use(key(GOLD), 24, 24, 1.3))
for times in (2, 4, 10):
    picture('yanwu', f'js-crit-{times}', 150, 84, gilded(f'×{times}', 75, 64, 66, font='Liberation Serif'))
