"""The parts of all account dialogs."""
from album import picture
from buttons import medallion
from frames import GROUND, cast, inner_shadow
from style import *

picture('quickLogin', 'dl_userBarBg2', 120, 56, path(box_path(0, 0, 120, 56, 8), fill='#0a0504', opacity=0.92),
        inner_shadow(2, 2, 116, 52, 8, 6, 0.8), cast(ring(0.8, 0.8, 118.4, 54.4, 2, 8), BRONZE, 1.4),
        grid=(20, 18, 80, 20))
picture('quickLogin', 'dl-shurukuang', 60, 40, path(box_path(0, 0, 60, 40, 6), fill='#0a0504', opacity=0.92),
        inner_shadow(2, 2, 56, 36, 6, 4, 0.8), cast(ring(0.8, 0.8, 58.4, 38.4, 1.6, 6), BRONZE, 1.2),
        grid=(14, 14, 32, 12))
picture('quickLogin', 'dl-kuang1', 60, 60, path(box_path(0, 0, 60, 60, 8), fill='#140a08', opacity=0.9),
        path(box_path(2, 2, 56, 56, 7), fill='none', stroke=BRONZE[3], stroke_width=1.4), grid=(12, 12, 36, 36))
fade = [(0, '#0c0605', 0), (0.12, '#0c0605', 0.75), (0.88, '#0c0605', 0.75), (1, '#0c0605', 0)]
gold = [(0, BRONZE[4], 0), (0.3, BRONZE[4], 0.8), (0.7, BRONZE[4], 0.8), (1, BRONZE[4], 0)]
picture('quickLogin', 'dl_selectBg', 799, 98, rect(0, 0, 799, 98, fill=linear(*fade, angle=0)),
        rect(0, 0, 799, 1.6, fill=linear(*gold, angle=0)))

star = 'M8 0.5L9.9 5.4L15.2 5.7L11.1 9L12.5 14.1L8 11.2L3.5 14.1L4.9 9L0.8 5.7L6.1 5.4Z'
picture('global', 'dl-xinghao', 16, 16, path(star, fill=linear('#ff8a6a', '#d8341f'), stroke='#4a0f08', stroke_width=0.8))


def seal(colour, sign):
    tone = tones(colour)
    return (circle(16, 16, 15, fill='#120806') + circle(16, 16, 13.4, fill=radial(tone[5], tone[4], tone[2], x=0.36, y=0.3, r=0.8)) +
            path(sign, fill='none', stroke='#fffaf0', stroke_width=3.6, stroke_linecap='round', stroke_linejoin='round'))


picture('global', 'name_available', 32, 32, seal('#3f9a3c', 'M9.5 16.5L14.2 21.2L22.8 11.4'))
picture('global', 'name_error', 32, 32, seal('#c9321f', 'M11 11L21 21M21 11L11 21'))

for state in ('up', 'down'):
    picture(
        'quickLogin', f'facebook_{state}', 64, 64,
        medallion(64, tones('#2f5fb8'), state,
                  text('f', 0, 15, 42, 'Liberation Sans', fill='#fffaf0', font_weight='bold')))
