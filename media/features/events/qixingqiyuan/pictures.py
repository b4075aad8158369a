"""The seven stars and their candles."""
from album import effect, picture
from effects import BLUE, burst, flame
from emblems import candle
from features.bag.weapon.pictures import boss
from frames import cast
from landscape import mist, ridge
from style import *
from things import GOLD, SILVER, chest, orb, star, ticket

DIPPER = ((114, 102), (188, 150), (264, 158), (344, 196), (358, 268), (480, 264), (498, 178))  # as the window places them
field = rect(0, 0, 632, 394, 8, fill=linear('#081028', '#16245a', '#3a2a5a'))
field += ''.join(circle(632 * x, 300 * y, 0.6 + 1.4 * r, fill='#dfe8ff', opacity=0.3 + 0.6 * r) for x, y, r in zip(scatter(3, 90), scatter(5, 90), scatter(8, 90)))
field += path(ridge(632, 330, 90, 12, 1.2, 16), fill='#0c1430') + path(ridge(632, 360, 60, 21, 1.1, 16), fill='#080c20')
field += path('M' + 'L'.join(f'{x} {y}' for x, y in DIPPER), fill='none', stroke='#9fc0ff', stroke_width=1.6, stroke_dasharray='5 6', opacity=0.6)
picture('qixingqiyuan', 'qixingbeijing', 632, 394, field, rect(0, 340, 632, 54, fill=linear('#5a2a16', '#2a120a')), cast('M0 338H632V344H0Z'),
        cast(ring(0, 0, 632, 394, 3, 8)))
picture('qixingqiyuan', 'xingxing_weidianliang', 56, 56, circle(28, 28, 9, fill=radial('#9fb0d0', '#4a5a80')), circle(28, 28, 13, fill='none', stroke='#6a80b0', stroke_width=1))
picture('qixingqiyuan', 'xingxing_liang', 56, 56, circle(28, 28, 28, fill=radial((0, '#fff6c0', 0.95), (0.4, '#ffd050', 0.6), (1, '#ff9a20', 0))), use(star(GOLD), 8, 8, 2 / 3))
holder = candle(tones('#c8a070'))
picture('qixingqiyuan', 'deng_weidianran', 60, 60, use(holder, clip_path=define('clipPath', rect(0, 25, 60, 40))), path('M30 19V25', stroke='#1a0e08', stroke_width=2))
picture('qixingqiyuan', 'deng_dianran', 60, 60, circle(30, 26, 30, fill=radial((0, '#ffca60', 0.6), (1, '#ffca60', 0))), holder)
for frame in range(10):
    picture('qixingqiyuan', f'flame{frame:02}', 48, 48, flame(48)(frame / 10))
picture('qixingqiyuan', 'baoxiangdiban', 160, 130, ellipse(80, 112, 74, 14, fill='#000', opacity=0.4), circle(80, 60, 60, fill=radial((0, '#ffd27a', 0.45), (1, '#ffd27a', 0))))
for state, tone in (('up', GOLD), ('down', GOLD), ('disabled', SILVER)):
    picture('qixingqiyuan', f'baoxiang_{state}', 100, 100, use(chest(tone), 0, 2 if state == 'down' else 0, 100 / 60))
picture('qixingqiyuan', 'qy_qiyuanfu', 32, 32, use(ticket(tones('#e0b040'), '符'), 0, 0, 32 / 60))
picture('qixingqiyuan', 'qy_fate', 32, 32, use(orb(tones('#7a9aff')), 0, 0, 32 / 60))
picture('qixingqiyuan', 'qiyuandianbeijing', 300, 500, path(box_path(0, 0, 300, 500, 8), fill=linear('#0a1230', '#1c2a60', '#2a1a3a')),
        ''.join(circle(300 * x, 380 * y, 0.6 + 1.4 * r, fill='#dfe8ff', opacity=0.3 + 0.6 * r) for x, y, r in zip(scatter(13, 50), scatter(15, 50), scatter(18, 50))),
        circle(150, 300, 170, fill=radial((0, '#8fb0ff', 0.4), (1, '#8fb0ff', 0))), cast(ring(0, 0, 300, 500, 3, 8)))
effect('blink', {'L': (120, burst(120, BLUE, 8))})
