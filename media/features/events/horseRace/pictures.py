"""The windows of the horse race: the track, medals for the places, and the winner's podium."""
import math

from album import picture
from buttons import GOLD_LEAF, UMBER, VERMILION, medallion
from emblems import pennant
from effects import GOLD as LIGHT, burst
from features.lord.horse.pictures import charger
from features.quests.quest.pictures import band, flanks, plate
from frames import cast, inner_shadow
from landscape import mist, range_, sun
from style import *
from things import GOLD, SILVER, STEEL, steed


def race(name, *more, **options):
    picture('horseRace', name, *more, **options)


def course(width, height):
    """A plain at dawn, with three horses at a gallop."""
    runners = ''.join(use(charger(*colours), x, height - 132 + y, scale) for x, y, scale, colours in (
        (60, -8, 0.42, ('#4a4448', '#201c20', '#8a52b8')), (250, 6, 0.46, ('#ece4d8', '#9a9088', '#2f8a52')), (470, 0, 0.44, ('#a83a22', '#2a1410', '#d9a030'))))
    flags = ''.join(use(pennant(tones(colour)), x, 22, 0.8) for x, colour in ((14, '#c23a24'), (204, '#3f74c0'), (420, '#3f9a52'), (676, '#d9a030')))
    return (rect(0, 0, width, height, fill=linear('#54688a', '#d98a58', '#f4d49a')) + sun(width * 0.86, height * 0.36, 17) +
            range_(width, height * 0.6, height * 0.3, 5, '#8a6a5a', '#f0c890') + mist(width, height * 0.5, height * 0.2, '#f4d49a', 0.5, 3) +
            rect(0, height * 0.62, width, height * 0.38, fill=linear('#a08a56', '#5f4c28')) + flags + runners +
            inner_shadow(0, 0, width, height, 16, 0, 0.7) + cast(ring(0.5, 0.5, width - 1, height - 1, 3, 5)))


def laurel(side):
    return ''.join(use(cast('M0 0Q14 -10 30 0Q14 10 0 0Z', GOLD, 1.6), 130 * math.cos(a) * side, 130 * math.sin(a), 1,
                       math.degrees(a) + 90 if side > 0 else 90 - math.degrees(a)) for a in (-0.75 + 0.26 * k for k in range(9)))


race('horse_course', 740, 166, course(740, 166))
for name, angle in (('horse_jiantouzuo', 180), ('horse_jiantouyou', 0)):
    arrow = group(cast('M-7 -10L3 0L-7 10L-2 10L8 0L-2 -10Z', GOLD_LEAF, 1.2, 0.7), transform=f'rotate({angle})')
    for state in ('up', 'down', 'disabled'):
        race(f'{name}_{state}', 46, 46, medallion(46, UMBER, state, arrow))
for place, tone in enumerate((GOLD, SILVER, tones('#b9733c'), STEEL, STEEL), 1):
    race(f'race_place{place}', 80, 76, cast('M18 40L8 74L24 66L32 76L40 50L48 76L56 66L72 74L62 40Z', VERMILION, 1.4),
         cast('M12 32A28 28 0 1 1 68 32A28 28 0 1 1 12 32Z', tone, 3), text(place, 40, 43, 32, 'Liberation Serif', fill=tone[0], font_weight='bold'))
race('showBg2', 230, 134, ellipse(115, 112, 100, 16, fill=radial((0, '#ffc04a', 0.5), (1, '#ffc04a', 0))), use(burst(230, LIGHT)(0.35), 0, -48, opacity=0.45))
for state in ('up', 'down'):
    race(f'raceShow_{state}', 126, 126, medallion(126, VERMILION, state, cast('M-7 -11L12 0L-7 11Z', GOLD_LEAF, 1.4, 0.7)))

race('guanjun_bg', 800, 610, path(box_path(0, 0, 800, 610, 16), fill=radial((0, '#5a1c10', 0.97), (1, '#1a0805', 0.95), r=0.7)), inner_shadow(2, 2, 796, 606, 20, 14, 0.6),
     cast(ring(1, 1, 798, 608, 7, 16)))
race('guanjun_bg2', 500, 400, use(burst(400, LIGHT)(0.4), 50, 0, opacity=0.7), use(laurel(1), 262, 215, 1.35), use(laurel(-1), 238, 215, 1.35))
race('guanjun_lb', 340, 76, band(340, 76, '#8a1c12'), flanks(340, 76, 210))
race('chendi', 340, 62, plate(340, 62, VERMILION[2]))
race('horseIcon', 210, 158, use(steed(tones('#6b5a48')), 45, 19, 2, opacity=0.6))
