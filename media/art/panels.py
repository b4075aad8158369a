"""Plain backgrounds and marks for windows without pictures of their own."""
from album import picture
from buttons import GOLD_LEAF, JADE_LEAF, TAB, VERMILION, top_tab
from frames import cast, inner_shadow
from style import *
from things import GOLD, chest


def fading(colour, opacity=1, edge=0.2):
    """Paint that fades out to the left and to the right."""
    return linear((0, colour, 0), (edge, colour, opacity), (1 - edge, colour, opacity), (1, colour, 0), angle=0)


picture('global', 'panel_paper', 100, 100, path(box_path(0, 0, 100, 100, 5), fill=PAPER[0]),
        path(box_path(1.5, 1.5, 97, 97, 4), fill=PAPER[4]),
        path(box_path(4, 4, 92, 92, 3), fill='none', stroke=PAPER[2], stroke_width=6, opacity=0.6,
             filter=blur(2.5, 0.2)),
        path(box_path(6, 6, 88, 88, 5, 'hollow'), fill='none', stroke=PAPER[1], stroke_width=1, opacity=0.8),
        grid=(20, 20, 60, 60))
picture('global', 'panel_plate', 40, 28, rect(0, 0, 40, 28, 10, fill='#0a0504', opacity=0.88), grid=(11, 11, 18, 6))
picture('global', 'panel_band', 240, 40, rect(0, 1, 240, 38, fill=fading('#6c2016', 0.9)),
        *(rect(0, y, 240, 1.2, fill=fading(BRONZE[3], 0.9)) for y in (0.4, 38.4)), grid=(60, 6, 120, 28))
picture('global', 'heading_rule', 120, 10, path('M1 5L6 1L11 5L6 9Z', fill=BRONZE[4]),
        rect(13, 4.3, 107, 1.4, fill=linear((0, BRONZE[3], 1), (1, BRONZE[3], 0), angle=0)), grid=(14, 0, 106, 10))

# A seal in red ink; its word is written over it in the player's language.
picture(
    'global', 'stamp', 128, 50, rect(3, 3, 122, 44, 6, fill='#2a0a06', opacity=0.72),
    group(rect(3, 3, 122, 44, 6, fill='none', stroke='#e2573c', stroke_width=3),
          rect(8, 8, 112, 34, 3, fill='none', stroke='#e2573c', stroke_width=1), filter=rough(2, 0.3, margin=0.05)))
picture('global', 'tick', 40, 40, cast('M4 22L10 16L16 23L32 5L38 11L17 36Z', JADE_LEAF, 2, 1.2))
picture('global', 'milestone_chest', 68, 68, use(chest(GOLD), -2, 0, 1.2))
picture('global', 'milestone_knob', 20, 20, path('M10 0L20 10L10 20L0 10Z', fill='#120806'),
        cast('M10 2L18 10L10 18L2 10Z', GOLD_LEAF, 1.4))

for place, metal in enumerate((tones('#f0b838'), tones('#c3ccd6'), tones('#cf8248')), 1):
    picture('global', f'paihangsz_{place}', 44, 44,
            path('M11 26L6 43L14 40L18 44L22 30L26 44L30 40L38 43L33 26Z', fill=linear(VERMILION[4], VERMILION[2])),
            circle(22, 19, 18, fill=metal[1]), circle(22, 19, 16.6, fill=linear(metal[6], metal[4], metal[3])),
            circle(22, 19, 13.4, fill=linear(metal[4], metal[5]), stroke=metal[2], stroke_width=0.8),
            text(str(place), 22, 27, 22, 'DejaVu Sans', fill=metal[0], font_weight='bold'))


def side_tab(state):
    """A tab of a column inside a window."""
    tone = VERMILION if state == 'selected' else TAB
    face = linear(tone[1], tone[2]) if state == 'down' else linear(tone[4], tone[3], tone[2])
    return (path(box_path(0, 0, 100, 48, 6), fill='#080403') + path(box_path(2, 2, 96, 44, 5), fill=face) +
            inner_shadow(2, 2, 96, 44, 5, 5, 0.4) + cast(ring(1, 1, 98, 46, 2.2, 5), BRONZE, 1.2))


for state in ('up', 'down', 'selected'):
    picture('global', f'pageTab_{state}', 100, 48, top_tab(100, 48, state), grid=(14, 14, 72, 20))
    picture('global', f'sideTab_{state}', 100, 48, side_tab(state), grid=(14, 14, 72, 20))
