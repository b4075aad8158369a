"""The national treasure: a map room with the chests of the states, and the vault of the last one."""
from album import picture
from currencies import PURPLE
from emblems import key
from features.events.festive import framed, stage
from features.quests.quest.pictures import aglow, band, flanks, plate, vista
from style import *
from things import GOLD, chest

picture('nationalTreasure', 'gjbx_bg', 936, 544, vista(936, 544, ('#141c2c', '#4a3440', '#a8683c'), '#1c1418', 23),
        rect(0, 0, 936, 544, fill='#0a0506', opacity=0.35), framed(936, 544))
picture('nationalTreasure', 'smbx_bg', 936, 544, stage(936, 544, '#c89a3a', lanterns=0, curtains=130))
for name in ('gjbx', 'smbx'):
    picture('nationalTreasure', name, 440, 60, band(440, 60), flanks(440, 60, 350))
picture('nationalTreasure', 'smbxIcon', 360, 330, aglow(330, ''), use(chest(PURPLE), 30, 30, 5))
picture('nationalTreasure', 'keyIcon', 60, 60, key(GOLD))
picture('nationalTreasure', 'des', 440, 90, plate(440, 90, linear('#2c1a12', '#140b07'), opacity=0.85))
picture('nationalTreasure', 'tt_tipIconLight', 18, 16, path('M9 1L17 14H1Z', fill=linear('#fff3b0', '#f0a020'), stroke='#2a1206', stroke_width=1.6))
