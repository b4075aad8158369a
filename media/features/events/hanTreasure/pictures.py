"""The storehouse of the Han: a vault with its treasure, and maps that lead to more."""
from album import picture
from effects import GOLD as LIGHT, burst
from emblems import chart
from features.events.mojin.pictures import blocks, torch
from features.quests.quest.pictures import plate, pressable
from frames import cast, inner_shadow
from style import *
from things import GOLD, chest, coins, ingot


def vault(width, height):
    hoard = ''.join(use(thing(GOLD), x, y, scale) for thing, x, y, scale in (
        (coins, 58, 176, 1.3), (ingot, 258, 184, 1.2), (coins, 236, 166, 1.2), (ingot, 96, 196, 1), (coins, 206, 204, 1)))
    return (blocks(width, height - 60, 40, 11, '#4a3a2c', '#1c120c') + rect(0, height - 60, width, 60, fill=linear('#3a2616', '#120a06')) +
            torch(44, 130) + torch(width - 44, 130) + use(burst(300, LIGHT)(0.3), width / 2 - 150, -10, opacity=0.6) +
            use(chest(GOLD), width / 2 - 84, 70, 2.8) + hoard + inner_shadow(0, 0, width, height, 22, 0, 0.8) + cast(ring(0.5, 0.5, width - 1, height - 1, 4, 5)))


GATE = (cast('M14 34H86V76H60V56Q50 44 40 56V76H14Z', tones('#8a8072'), 2.4) + cast('M8 36L22 20H78L92 36Z', tones('#3f7d6a'), 2) +
        cast('M26 20L36 8H64L74 20Z', tones('#3f7d6a'), 2))
picture('hanshi', 'big_treasure', 380, 270, vault(380, 270))
picture('hanshi', 'small_treasure', 36, 36, use(chart(PAPER + ['#ffffff']), 0, 0, 0.6))
pressable('hanshi', 'citybg', 114, 170, plate(114, 170, linear('#4a2a18', '#1c0e08')) + use(GATE, 7, 12) + path('M57 94l-9 -8h18Z', fill=GOLD[4]))
