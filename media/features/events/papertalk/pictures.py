"""The quiz: a study at dusk, a writing table, and letters of jade."""
from album import picture
from emblems import brush, podium, slips
from features.events.festive import stage
from features.quests.quest.pictures import band, flanks, plate, pressable, roundel
from frames import cast
from scenes import gilded
from style import *
from things import GOLD, SILVER, book, chest

JADE = tones('#3c7a5a')


def letter(sign):
    """A jade tablet, 150 x 68."""
    return (path(box_path(0, 0, 150, 68, 12), fill='#080403') + path(box_path(3, 3, 144, 62, 10), fill=linear(JADE[4], JADE[2], JADE[1])) +
            cast(ring(2, 2, 146, 64, 4, 11), BRONZE, 1.8) + gilded(sign, 75, 47, 38, font='Liberation Serif'))


picture('papertalk', 'bg', 936, 544, stage(936, 544, '#d8944a', lanterns=0, curtains=150))
picture('papertalk', 'title', 500, 60, band(500, 60), flanks(500, 60, 330))
picture('papertalk', 'papertalk', 96, 96, roundel(96, brush(GOLD)))
picture('papertalk', 'answerbg', 700, 180, plate(700, 180, linear('#3a2418', '#1c100a')))
for name, thing in (('rankbutton', podium(GOLD)), ('treasure', chest(GOLD))):
    pressable('papertalk', name, 88, 88, roundel(88, thing))
pressable('papertalk', 'recordbutton', 48, 48, roundel(48, slips(GOLD), JADE))
for sign in 'Abcd':
    pressable('papertalk', sign, 150, 68, letter(sign.upper()))
picture('papertalk', 'ranktitle', 400, 80, band(400, 80), use(podium(GOLD), 36, 10), use(book(JADE, '榜'), 170, 10), use(podium(SILVER), 304, 10))
for name, colour, sign in (('right', '#8fe36a', 'M6 16L13 23L25 7'), ('wrong', '#ff6a50', 'M7 7L23 23M23 7L7 23')):
    picture('papertalk', name, 30, 30, path(sign, fill='none', stroke='#120806', stroke_width=7, stroke_linecap='round'),
            path(sign, fill='none', stroke=colour, stroke_width=4, stroke_linecap='round'))
