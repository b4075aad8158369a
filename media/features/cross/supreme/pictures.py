"""The hall where the supreme lord is found, and the colours of the two sides."""
import emblems
from album import picture
from features.quests.quest.pictures import aglow, band, flanks, plate, vista
from landscape import *
from things import GOLD

RED, BLUE, DULL = '#b3291c', '#2f5f9a', '#5a5450'
picture('backgrounds', 'supreme_bg_schedule', 1280, 720, vista(1280, 720, ('#120c20', '#3a2038', '#8a4a3a'), '#160c16', 44),
        ellipse(640, 300, 420, 260, fill=radial((0, '#ffb860', 0.35), (1, '#ffb860', 0))),
        embers(1280, 720, 11), rect(0, 0, 1280, 720, fill='#0c0810', opacity=0.45))
picture('supreme', 'supreme_title_schedule', 500, 64, band(500, 64, '#4a1f5a'), flanks(500, 64, 330))
picture('supreme', 'supreme_bg_cheers', 555, 150, vista(555, 150, ('#2a1020', '#7a2c22', '#e08a44'), '#24141a', 9))
for side, colour in (('red', RED), ('blue', BLUE)):
    for end, cloth in (('won', colour), ('failed', DULL)):
        picture('supreme', f'supreme_{side}_{end}', 60, 156, rect(28, 0, 4, 156, fill=BRONZE[3]),
                path('M6 10H54V120L30 142L6 120Z', fill=linear(mix(cloth, '#ffffff', 0.15), cloth, mix(cloth, '#000000', 0.5)), stroke=BRONZE[4], stroke_width=2),
                use(emblems.swords(GOLD) if end == 'won' else emblems.skull(tones('#a8a098')), 12, 46, 0.6))
    picture('supreme', f'{side}Win', 110, 110, aglow(110, emblems.cup(tones(colour))))
