"""The long road of the expedition."""
from album import picture
from features.campaigns.mission.country import FALL, country
from features.quests.quest.pictures import pressable, roundel
from style import *
from things import GOLD, chest

ROAD = [(160 * stage - 50, 170 if stage % 2 == 0 else 320) for stage in range(1, 10)]
LAND = country(1500, 444, ROAD, ('#d8bc84', '#c9ac6c', '#a8985a'), 'dry', FALL, 5, light='#ffb070')
picture('backgrounds', 'bgExpedition', 1500, 444, LAND)
picture('world', 'expedition_map', 150, 44, use(LAND, scale=0.1))
picture('world', 'expedition_glow', 100, 100, circle(50, 50, 50, fill=radial((0.4, '#fff3b0', 0.95), (0.65, '#ffc040', 0.6), (1, '#ff9a20', 0))))
pressable('world', 'expedition_stage', 96, 96, roundel(96, ''))
pressable('world', 'expedition_chest', 96, 96, use(chest(GOLD), scale=1.6))
