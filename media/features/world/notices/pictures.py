"""The report of a discovered area, and the chart of wars between countries."""
import itertools

import emblems
from album import picture
from features.world.cityInfo.pictures import VERSUS, framed
from features.world.map.land import peak
from features.world.map.pictures import COUNTRIES, world
from frames import bracket_corners, cast
from landscape import *

world('mu_wujiang', 780, 222, framed(780, 222, rect(0, 0, 780, 222, fill=linear('#1c2830', '#120c0a')), range_(780, 230, 130, 5, '#26333a', '#120c0a'),
                                     mist(780, 120, 110, '#c8d2d6', 0.07, 2)))


def chart(name, *more):  # a separate packet, because the map is opened far more often
    picture('worldSituation', name, *more)


chart('lm_big_diban', 800, 500, framed(800, 500, rect(0, 0, 800, 500, fill=radial('#3d2018', '#1a0d09'))), bracket_corners(800, 500))
chart('cross_battle_VS', 36, 32, VERSUS)
chart('lm_ditu', 344, 334, framed(
    344, 334, rect(0, 0, 344, 334, fill=linear('#e6d5a8', '#cdb884'), filter=grain(0.5, 0.12)),
    *(path(d, fill=COUNTRIES[country][0], opacity=0.28, stroke='#4a3a22', stroke_width=2) for country, d in (
        (1, 'M0 0H344V130Q260 180 172 166Q90 150 0 120Z'), (2, 'M0 120Q90 150 172 166Q150 250 180 334H0Z'),
        (3, 'M344 130Q260 180 172 166Q150 250 180 334H344Z'))),
    path('M0 60Q70 20 110 70T230 80T344 50M0 270Q90 310 150 250T344 200', fill='none', stroke='#5f9aa0', stroke_width=5, opacity=0.7),
    *(use(peak(seed, '#b8a878', '#7a6a48'), x, y, 0.26) for seed, (x, y) in enumerate(((36, 170), (64, 182), (290, 40), (44, 44), (220, 320))))))

PLACES = {1: (172, 58), 2: (62, 248), 3: (282, 248)}
for country, name in enumerate(('wei', 'shu', 'wu'), 1):
    colour, sign = COUNTRIES[country]
    tone = tones(colour)
    chart(f'gj-{name}', 68, 68, circle(34, 34, 31, fill=radial(tone[4], tone[3], tone[1], x=0.42, y=0.36, r=0.72)),
          cast(emblems.disc(34, 34, 33) + emblems.disc(34, 34, 29), BRONZE, 2),
          text(sign, 34, 47, 36, fill='#ffe9b8', font_weight='bold', filter=shadow(0, 1.5, 1)))


def arrow(attacker, defender, aside=0):
    (x, y), (to_x, to_y) = PLACES[attacker], PLACES[defender]
    end = math.dist((x, y), (to_x, to_y)) - 40
    return use(path(f'M42 {aside - 3}L{end - 26} {aside - 7}v-9L{end} {aside}L{end - 26} {aside + 16}v-9L42 {aside + 3}Z',
                    fill=COUNTRIES[attacker][0], stroke='#2a140c', stroke_width=1.5), x, y, 1, math.degrees(math.atan2(to_y - y, to_x - x)))


for one, other in itertools.combinations(PLACES, 2):
    third = 6 - one - other
    (x, y), (to_x, to_y) = PLACES[one], PLACES[other]
    chart(f'arraw_lm{one}{other}', 344, 334, path(f'M{x} {y}L{to_x} {to_y}', stroke='#a8741c', stroke_width=7, stroke_dasharray='12 6'),
          arrow(one, third), arrow(other, third))
    chart(f'arraw_zb{one}{other}', 344, 334, arrow(one, other, 16), arrow(other, one, 16))
