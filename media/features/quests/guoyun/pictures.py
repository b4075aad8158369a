"""The country's totem, its tasks and its red packet."""
from album import picture
from buttons import STONE, VERMILION
from emblems import crown, hammer, pennant, scales, swords
from features.quests.quest.pictures import plate, pressable, roundel, vista
from style import *
from things import GOLD, SILVER, coin, solid

RESOURCE = 'quest'


def totem(tone):
    """A carved column with a cloud board through its head and a beast on top."""
    coils = ''.join(solid(f'M64 {y + 26}Q96 {y + 24} 128 {y}V{y + 18}Q96 {y + 42} 64 {y + 44}Z', tone, 90, 2.4) for y in range(132, 330, 48))
    clouds = ''.join(use(cloud(22, tone[1], 2), 96, y + 52) for y in range(126, 300, 48))
    return (solid('M14 404H178V432H14Z', tone, 90) + solid('M34 380H158L166 404H26Z', tone, 90) +
            solid('M50 380Q44 364 62 360H130Q148 364 142 380Z', tone, 90) + solid('M68 76H124V360H68Z', tone, 0, 3, 3) + coils + clouds +
            solid('M6 92Q22 78 40 92Q54 84 68 94H124Q146 76 166 86Q180 70 188 78Q190 116 150 118H50Q16 120 6 92Z', tone, 90, 3) +
            use(cloud(34, tone[1], 2), 40, 102) + use(cloud(34, tone[1], 2), 156, 100, flip=True) +
            solid('M52 62H140Q138 78 124 80H68Q54 78 52 62Z', tone, 90) +
            solid('M72 62Q66 40 82 32Q76 20 84 12L82 3L92 9Q108 4 114 16L126 20L122 30L110 31Q118 44 116 62Z', tone, 60, 3) +
            circle(105, 18, 2.4, fill=tone[0]))


def packet(is_open):
    body = rect(8, 40, 184, 244, 12, fill=linear(VERMILION[4], VERMILION[3], VERMILION[2]), stroke=VERMILION[0], stroke_width=2)
    trim = rect(17, 49, 166, 226, 7, fill='none', stroke=GOLD[3], stroke_width=1.2, opacity=0.7)
    if is_open:
        coins = ''.join(use(coin(GOLD), x, y, 0.9) for x, y in ((34, 40), (110, 38), (72, 26)))
        return (path('M8 50Q100 -44 192 50Z', fill=VERMILION[2], stroke=VERMILION[0], stroke_width=2) + body + trim +
                path('M10 44H190Q100 124 10 44Z', fill=VERMILION[1]) + coins +
                path('M9 50Q100 122 191 50V120H9Z', fill=VERMILION[4]) + path('M9 50Q100 122 191 50', fill='none', stroke=GOLD[4], stroke_width=3))
    return (body + trim + path('M8 52Q8 40 20 40H180Q192 40 192 52V92Q100 164 8 92Z', fill=linear(VERMILION[5], VERMILION[4], VERMILION[3]),
                               stroke=GOLD[4], stroke_width=2.4, filter=shadow(0, 3, 3)) +
            circle(100, 130, 32, fill=linear(GOLD[5], GOLD[3]), stroke=GOLD[1], stroke_width=2) + text('福', 100, 143, 36, fill=VERMILION[2]) +
            use(cloud(50, GOLD[3], 2), 100, 236, opacity=0.7))


picture(RESOURCE, 'bj', 940, 550, vista(940, 550, ('#10101e', '#2c1c30', '#74402c'), '#140e14', 41))
picture(RESOURCE, 'bg7', 192, 436, totem([mix(colour, '#14101a', 0.45) for colour in STONE]))
picture(RESOURCE, 'bg6', 192, 436, totem(GOLD))
picture(RESOURCE, 'hbC', 200, 290, packet(False))
picture(RESOURCE, 'hbO', 200, 290, packet(True))
for mark in ('wjh', 'yqg', 'whd'):
    picture(RESOURCE, mark, 170, 50, plate(170, 50, '#2a1510'))
pressable(RESOURCE, 'totem_cell', 130, 130, roundel(130, '', JADE))
for icon, thing in enumerate((crown(GOLD), scales(GOLD), hammer(SILVER), swords(SILVER), pennant(VERMILION)), 1):
    picture('guoyunImage', icon, 90, 90, use(thing, 0, 0, 1.5))
