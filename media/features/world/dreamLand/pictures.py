"""The dream land lies under a violet haze, and its dialogs under the moon."""
import emblems
import things
from album import picture
from entries import entry
from features.world.cityInfo.pictures import country, framed
from features.world.map.pictures import world
from frames import cast
from landscape import *
from things import GOLD

world('dream_veil', 320, 180, rect(0, 0, 320, 180, fill=radial((0, '#6a4ac8', 0.16), (0.55, '#5a3cb0', 0.26), (1, '#241454', 0.78), r=0.72)))
world('btn_dream_cities', 78, 78, entry(emblems.moon(GOLD), '#3d1d60'))
world('btn_dream_rewards', 78, 78, entry(things.chest(GOLD), '#5a2f86'))

stars = random.Random(8)
picture('dreamland', 'dream_scene', 580, 156, framed(
    580, 156, country(580, 156, ('#120c2c', '#33245c', '#5a4488'), '#2c2050', '#1c1438', '#120c24', 0.86), sun(526, 40, 17, '#f2ecff', '#8a6ad8'),
    *(circle(round(stars.uniform(0, 580)), round(stars.uniform(0, 80)), 0.9, fill='#fff', opacity=round(stars.uniform(0.2, 0.8), 2)) for _ in range(50)),
    mist(580, 100, 60, '#b8a0f0', 0.2, 4)))
picture('dreamland', 'headbg', 128, 128, rect(4, 4, 120, 120, 6, fill='#120806'), cast(ring(2, 2, 124, 124, 7, 9), BRONZE, 2))
picture('dreamland', 'dream_chest', 128, 128, circle(64, 64, 62, fill=radial((0, '#ffe9a6', 0.8), (1, '#ffc040', 0))), use(things.chest(GOLD), 10, 10, 1.8))
picture('dreamland', 'box', 40, 40, use(things.chest(GOLD), scale=40 / 60))
picture('dreamland', 'zd-ck', 40, 40, path('M24 24L34 34', stroke=BRONZE[3], stroke_width=5, stroke_linecap='round'),
        circle(17, 17, 11, fill='#9cd0c8', fill_opacity=0.45, stroke=BRONZE[5], stroke_width=3))
