"""The hall of honour."""
from album import effect, picture
from bars import liquid, trough
from effects import GOLD as LIGHT, halo
from features.quests.quest.pictures import band, flanks, plate, pressable
from frames import cast
from style import *
from things import GOLD, SILVER, chest


def pillar(x):
    return (rect(x, 3, 30, 526, fill=linear('#2a0c08', '#8b2c1d', '#4a140e', '#1a0705', angle=0)) +
            ''.join(cast(box_path(x - 2, y, 34, 9, 2)) for y in (96, 350)))


picture('quest', 'missionbg', 364, 532, plate(364, 532, linear('#2a110e', '#4a1d15', '#1a0d0b')),
        ellipse(182, 220, 170, 190, fill=radial((0, '#ffc060', 0.5), (1, '#ffc060', 0))), pillar(14), pillar(320))
picture('quest', 'exolationtitle', 540, 42, band(540, 42))
picture('quest', 'title', 400, 52, band(400, 52), flanks(400, 52, 240))
picture('quest', 'prigressbg', 90, 12, trough(90, 12))
picture('quest', 'progress', 90, 12, liquid(90, 12, '#f0b838'))
picture('quest', 'dialog_bottom', 578, 98, rect(5, 0, 568, 93, fill='#0a0504', opacity=0.5), rect(5, 0, 568, 1.2, fill=BRONZE[2]))
for number_, metal in enumerate((tones('#c07a44'), SILVER, GOLD, tones('#b98ae0')), 1):
    pressable('quest', f'medalBox_{number_}', 64, 64, use(chest(metal), -2, -2, 1.13))
effect('fiefProduct', {'L': (120, halo(120, LIGHT))})
