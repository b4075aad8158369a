"""The programme for returning players: a city gate at dusk, a banner for each day, and its coin."""
from album import picture
from buildings import gate
from features.events.festive import framed
from features.quests.quest.pictures import vista
from frames import cast
from scenes import gilded
from style import *
from things import GOLD

RED, WOOD_TONE = tones('#a82c1c'), tones('#5a3a26')


def day(numeral, tone, selected):
    """A wooden tablet, 122 x 92."""
    glow = rect(0, 0, 122, 92, 10, fill='none', stroke='#ffd27a', stroke_width=3) if selected else ''
    return (path(box_path(0, 0, 122, 92, 10), fill='#080403') + path(box_path(3, 3, 116, 86, 8), fill=linear(tone[3], tone[2], tone[0])) +
            cast(ring(2, 2, 118, 88, 4, 9), GOLD if selected else BRONZE, 1.6) + gilded(numeral, 61, 64, 54, font='Liberation Serif') + glow)


picture('playerReturned', 'playerReturned_bg', 936, 544, vista(936, 544, ('#1a2440', '#8a4a3c', '#f0b060'), '#2a1a1c', 17, True),
        use(gate(420, '归'), 468, 506), rect(0, 0, 936, 544, fill=radial((0, '#000', 0), (0.7, '#000', 0.15), (1, '#000', 0.6), r=0.75)),
        framed(936, 544))
for number in range(1, 8):
    picture('playerReturned', f'playerReturned_btn_day_{number}_up', 122, 92, day(str(number), WOOD_TONE, False))
    picture('playerReturned', f'playerReturned_btn_day_{number}_selected', 122, 92, day(str(number), RED, True))
