"""The arena under its banners."""
import emblems
from album import picture
from features.quests.quest.pictures import pressable, roundel, vista
from landscape import *
from things import GOLD, SILVER, STEEL, WOOD, chest, steed

picture('backgrounds', 'arenaBgs', 1280, 720, vista(1280, 720, ('#241226', '#7a2c22', '#e08a44'), '#24141a', 6, True),
        use(wall(1400, 130, 40), 640, 600), use(gate(300, '武'), 190, 610),
        *(banner(x, 480, 150, colour) for x, colour in zip(range(420, 1280, 160), ('#27407a', '#2f6b3f', '#b3291c') * 2)),
        rect(0, 590, 1280, 130, fill=linear('#5a3a22', '#1c0e08')), army(1280, 680, 34, 4, '#120806', light='#c8703a'),
        embers(1280, 720, 3), rect(0, 0, 1280, 720, fill='#120806', opacity=0.25))
for place, metal in enumerate((GOLD, SILVER, tones('#c07a44')), 1):
    picture('arena', f'arena_place{place}', 60, 60, emblems.cup(metal), text(str(place), 30, 29, 20, fill=metal[0], font_weight='bold'))
picture('arena', 'arena_fight', 60, 60, roundel(60, emblems.swords(STEEL)))
picture('arena', 'ride_atk', 60, 60, steed(GOLD))
pressable('arena', 'rewardBtn', 88, 88, use(chest(GOLD), scale=88 / 60))
pressable('arena', 'rewardBtn2', 88, 88, use(chest(WOOD), scale=88 / 60, opacity=0.75))
pressable('arena', 'cdClear', 40, 40, roundel(40, emblems.hourglass(GOLD)))
