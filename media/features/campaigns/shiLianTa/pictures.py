"""The inside of the pagoda: a stair of stone from ledge to ledge."""
import emblems
from album import picture
from features.quests.quest.pictures import plate, pressable, roundel, vista
from landscape import *
from things import GOLD, solid

PLACES = [(196, 396), (44, 306), (196, 216), (44, 126), (196, 36)]
stair = 'M' + 'L'.join(f'{x + 68} {y + 34}' for x, y in PLACES)
picture('tower', 'slt_item_bg', 373, 494, vista(373, 494, ('#0c1418', '#20383c', '#6a8a70'), '#0c1212', 51),
        path(stair, fill='none', stroke='#0a0c0c', stroke_width=30, stroke_linejoin='round', opacity=0.7),
        path(stair, fill='none', stroke='#8a7a58', stroke_width=18, stroke_linejoin='round', stroke_dasharray='10 4'),
        rect(0, 0, 373, 494, fill='none', stroke=BRONZE[2], stroke_width=3))
pressable('tower', 'slt_gk_bg', 136, 62, plate(136, 62, linear('#5a4a34', '#2c241a'), 3, 10))
picture('tower', 'slt_light', 166, 96, ellipse(83, 48, 82, 47, fill=radial((0, '#ffe9a0', 0.95), (0.55, '#ffb030', 0.6), (1, '#ff9a20', 0))))
picture('tower', 'slt_player', 52, 64, solid('M26 62L12 38A20 20 0 1 1 40 38Z', GOLD, 60, 2), use(emblems.bust(tones('#8c1f16')), 8, 6, 0.6))
for name, tone in (('btn_elite', '#7a2418'), ('btn_common', '#27407a')):
    pressable('tower', name, 146, 48, plate(146, 48, linear(tones(tone)[4], tones(tone)[1]), 3))
pressable('tower', 'resetBtn', 44, 44, roundel(44, emblems.hourglass(GOLD)))
