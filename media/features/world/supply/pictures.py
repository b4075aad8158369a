"""The provisions of a country."""
import things
from album import picture
from features.world.map.pictures import CITY, GREEN
from landscape import *
from scenes import dusk_over_the_pass

picture('backgrounds', 'warBg', 1280, 720, dusk_over_the_pass(), rect(0, 0, 1280, 720, fill='#120806', opacity=0.6))
picture('country', 'supply_sack', 56, 56, use(things.grain_sack(things.RICE), scale=56 / 60))
picture('country', 'supply_city', 60, 56, use(CITY, 30, 46, 0.42))
picture('country', 'supply_arrow', 32, 26, things.solid('M2 9H16V2L30 13L16 24V17H2Z', GREEN))
