"""The race track of the ladder: a long stair between banners, and the grades of those who climb it."""
import emblems
from album import picture
from buttons import VERMILION
from features.quests.quest.pictures import band, flanks, plate, pressable, roundel, vista
from landscape import *
from things import GOLD, SILVER, STEEL, WOOD

GRADES = tones('#c07a44'), SILVER, tones('#3aa878'), GOLD, tones('#a05ad0')
steps = ''.join(
    rect(640 - half, 720 - 46 * step, 2 * half, 46, fill=linear(mix('#8a6a4a', '#2a1a1a', step / 9), '#1a0f0c'))
    for step, half in ((step, 560 - 52 * step) for step in range(1, 9)))
picture('backgrounds', 'race_bg', 1280, 720, vista(1280, 720, ('#101a30', '#3a3a5a', '#d08a50'), '#1a1a28', 31, True), steps,
        army(1280, 700, 30, 6, '#0e0a0c', light='#c8703a'), embers(1280, 720, 7), rect(0, 0, 1280, 720, fill='#0c0a12', opacity=0.3))
for name, colour in (('regularSeason_title', '#1e4a6a'), ('sprintRace', '#8a2a18'), ('seasonEnd', '#4a2a5a')):
    picture('rankRace', name, 500, 76, band(500, 76, colour), flanks(500, 76, 320))
for grade, metal in enumerate(GRADES, 1):
    laurel = ''.join(use(ellipse(0, 0, 5, 13, fill=metal[3 + leaf % 2]), 110 + side * (46 + 34 * math.sin(leaf * 0.42)), 176 - 17 * leaf,
                         angle=side * (50 - 16 * leaf)) for leaf in range(7) for side in (-1, 1))
    picture('rankRace', f'level{grade}', 220, 220, circle(110, 110, 104, fill=radial((0, metal[4], 0.5), (1, metal[4], 0))), laurel,
            use((emblems.shield, emblems.shield, emblems.medal, emblems.cup, emblems.crown)[grade - 1](metal), 50, 42, 2))
pressable('rankRace', 'matchBtn', 260, 124, plate(260, 124, linear('#e0582c', '#7d1a0e'), 5, 20))
pressable('rankRace', 'arrayAdjustment', 100, 100, roundel(100, emblems.pennant(VERMILION)))
pressable('rankRace', 'battleRecord', 100, 100, roundel(100, emblems.slips(WOOD)))
