"""The seals and plates of the honorary titles, and the courtiers who speak of them."""
from album import picture
from features.lord.majesty.pictures import vista
from things import *

COLOURS = ('#5a4a3c', '#2f6f98', '#2f8a52', '#b8861f', '#b8321f', '#6a3b9a')


def plate(w, h, colour):
    return (path(box_path(2, 2, w - 4, h - 4, 7, 'hollow'), fill=linear(tones(colour)[2], tones(colour)[0]), stroke=linear(BRONZE[5], BRONZE[2]), stroke_width=2.5))


for tier, colour in enumerate(COLOURS):
    # The title stands on it in the colour of its tier.
    picture('global', f'juewei_badge{tier}', 132, 32, path(box_path(2, 2, 128, 28, 7, 'hollow'), fill='#1c110d', stroke=colour, stroke_width=2.5))
for tier, sign in enumerate('士夫公卿侯', 1):
    colour = COLOURS[tier]
    picture('juewei', f'kuang_{tier}', 143, 57, plate(143, 57, colour))
    picture('juewei', f'di_{tier}', 280, 48, plate(280, 48, colour))
    picture('juewei', f'yin_{tier}', 210, 210, circle(105, 105, 104, fill=radial((0, colour, 0.8), (1, colour, 0))), use(seal(tones(colour), sign), 15, 12, 3))
picture('backgrounds', 'shiyi_bg', 922, 424, vista(922, 424, ('#1a1424', '#5a2a26', '#a8643a'), '#1e100c'))
