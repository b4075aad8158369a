"""Ruined cities and their conquerors."""
from features.world.cityInfo.pictures import country, framed
from features.world.map.pictures import ruins, world
from landscape import *

world('booty_scene', 420, 148, framed(420, 148, country(420, 148, ('#1c1418', '#6b3020', '#d9743a'), '#4a2c28', '#33201a', '#1c0d09'),
                                      use(ruins(), 290, 128, 1.6), embers(420, 148, 4, 30)))
world('conquer_join', 64, 64, circle(32, 32, 27, fill='#120806', opacity=0.6, stroke=BRONZE[4], stroke_width=2, stroke_dasharray='6 4'),
      path('M32 18V46M18 32H46', stroke='#8fe36a', stroke_width=6, stroke_linecap='round', filter=shadow()))
