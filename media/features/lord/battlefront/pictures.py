"""The drill field, and the plan of each formation."""
from album import picture
from features.lord.horse.pictures import LENS
from features.lord.majesty.pictures import gilt_rim, sign_button
from things import *

picture('battlefront', 'front_bg', 456, 372, rect(0, 0, 456, 372, fill=radial('#6a5634', '#33261a', r=0.75), filter=grain(0.5, 0.15)),
        *(rect(10 + 148 * column, 8, 140, 356, 6, fill='#000', opacity=0.26 - 0.07 * column) for column in range(3)), gilt_rim(456, 372))
picture('battlefront', 'bgheadbg', 140, 104, rect(0, 0, 140, 104, fill='#000', opacity=0.02),
        ellipse(70, 76, 64, 24, fill=radial((0, '#ffd27a', 0.5), (1, '#ffd27a', 0.1)), stroke=BRONZE[4], stroke_width=2))
sign_button('battlefront', 'skillinfo_btn', 40, tones('#2f6a8a'), LENS)
for number, slots in enumerate(((2, 4, 5, 6, 8), (1, 3, 4, 6, 8), (2, 4, 6, 7, 9), (1, 3, 5, 7, 9)), 1):
    picture('battlefrontImage', number, 62, 62, rect(0, 0, 62, 62, fill=radial('#6a2a1c', '#2a100a')), gilt_rim(62, 62),
            *(circle(47 - 16 * (at // 3), 15 + 16 * (at % 3), 6 if at + 1 in slots else 2, fill=GOLD[4] if at + 1 in slots else BRONZE[2]) for at in range(9)))
