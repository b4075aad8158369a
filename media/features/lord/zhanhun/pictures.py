"""A soul is a flame in the colour of its suit, with the sign of its type."""
from album import picture
from features.lord.FiveElementsArray.pictures import trigram_ring
from scenes import gilded
from things import *

SUITS = (('狼', '#c9973a'), ('熊', '#7d9a3a'), ('虎', '#d8542f'), ('雀', '#c8324f'), ('麟', '#4f6fd8'), ('龙', '#9a4fd8'))

for suit, (beast, colour) in enumerate(SUITS, 1):
    tone = tones(colour)
    picture('fightsoul', f'big/{suit}', 200, 200, circle(100, 100, 100, fill=radial((0, colour, 0.7), (1, colour, 0))), trigram_ring(200),
            use(flame(tone), 28, 20, 2.4), gilded(beast, 100, 136, 52))
    for kind, sign in enumerate('天地风云日月', 1):
        picture('fightsoul', f'item/{suit}{kind}', 90, 90, rect(0, 0, 90, 90, fill=radial(tone[2], tone[0])), use(flame(tone), 6, 0, 1.3), gilded(sign, 45, 58, 26))
picture('zhanhun', 'zh_circle', 270, 270, circle(135, 135, 120, fill=radial((0, '#9a4fd8', 0.5), (1, '#9a4fd8', 0))), trigram_ring(270), use(flame(tones('#9a4fd8')), 87, 84, 1.6))
picture('zhanhun', 'jiantouBig', 80, 56, solid('M4 18H42V4L76 28L42 52V38H4Z', GOLD))
