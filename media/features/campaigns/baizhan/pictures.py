"""A burning battlefield, and the cards of the opponents on it."""
import emblems
from album import picture
from features.quests.quest.pictures import aglow, plate, pressable, roundel, vista
from landscape import *
from things import GOLD, book

picture('baizhan', 'baizhan_ground', 920, 498, vista(920, 498, ('#1c0a0a', '#5a1810', '#b0481c'), '#1a0c0a', 9),
        army(920, 470, 26, 2, '#100604', light='#b0481c'), embers(920, 498, 7))
picture('baizhan', 'baizhan_card', 206, 320, plate(206, 320, linear('#7a3418', '#34160f', '#1a0d0b'), 3))
picture('baizhan', 'baizhan_glow', 200, 200, circle(100, 100, 98, fill=radial((0, '#ffd070', 0.8), (1, '#ff9a20', 0))))
picture('baizhan', 'xp_up_cion', 110, 110, aglow(110, book(tones('#3b6ea5'), '验')))
pressable('baizhan', 'speedup', 42, 42, roundel(42, emblems.hourglass(GOLD)))
