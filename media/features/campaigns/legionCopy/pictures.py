"""The legion's camp at night."""
import emblems
from album import picture
from features.quests.quest.pictures import plate, vista
from landscape import *
from things import GOLD

picture('legionCopy', 'legion_ground', 920, 498, vista(920, 498, ('#0e1420', '#1e2c40', '#4a4a52'), '#0e1218', 14),
        army(920, 480, 24, 6, '#07090c', light='#5a6a80'),
        rect(0, 330, 920, 168, fill=linear((0, '#0a0e16', 0), (0.4, '#0a0e16', 0.7), (1, '#0a0e16', 0.7))))  # texts stand here
picture('legionCopy', 'titleBg', 920, 70, plate(920, 70, linear('#4a1d15', '#24100c')))
picture('legionCopy', 'exploit', 60, 60, emblems.medal(GOLD))
