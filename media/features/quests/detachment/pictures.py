"""Dispatches: the road into the hills, the officer who sends heroes off, and the tasks' cards."""
from album import picture
from buttons import JADE_LEAF, VERMILION
from features.quests.quest.pictures import plate, pressable, vista
from frames import cast
from heroes import character, figure
from marks import QUALITIES
from style import *

RESOURCE = 'dispatch'

picture('backgrounds', 'dispach_bg', 930, 494, vista(930, 494, ('#1a1c2a', '#4a3034', '#a8683c'), '#1c1416', 31))
picture(RESOURCE, 'half_icon', 214, 250, use(figure(**character(20038)), -38, 0, 0.58))
picture(RESOURCE, 'leftDi', 210, 236, plate(210, 236, '#1a0d0b'))
picture(RESOURCE, 'window_bgs', 100, 100, plate(100, 100, '#1a0d0b', opacity=0.75), grid=(20, 20, 60, 60))
picture(RESOURCE, 'title_bg', 674, 32, rect(0, 0, 674, 32, 3, fill=linear((0, '#6c2016', 1), (0.45, '#6c2016', 0.9), (1, '#6c2016', 0), angle=0)))
picture(RESOURCE, 'duihao', 26, 26, use(cast('M4 22L10 16L16 23L32 5L38 11L17 36Z', JADE, 2), 0, 0, 0.65))
picture(RESOURCE, 'chahao', 26, 26, cast('M6 2L13 9L20 2L24 6L17 13L24 20L20 24L13 17L6 24L2 20L9 13L2 6Z', VERMILION))
pressable(RESOURCE, 'dispatch_slot', 100, 100, plate(100, 100, '#2a1510') + cast('M45 28H55V45H72V55H55V72H45V55H28V45H45Z', JADE_LEAF, 2))
for quality, colour in enumerate(QUALITIES[1:7], 1):
    tone = tones(colour)
    picture(RESOURCE, f'dispatch_card_{quality}', 222, 400, plate(222, 400, linear(mix(tone[1], '#1a0d0b', 0.3), '#24120e', '#1a0d0b'), 2.4, 6, tone),
            rect(4, 6, 214, 38, fill='#000', opacity=0.45), circle(111, 98, 70, fill=radial((0, colour, 0.35), (1, colour, 0))))
