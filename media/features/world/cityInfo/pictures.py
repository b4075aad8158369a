"""The dialogs of cities: flags, terrains, the plaques of capitals, and the small scenes at their heads."""
import emblems
import things
from entries import entry
from features.world.map.pictures import BLUE, RED, world
from frames import cast
from hud import plate
from landscape import *
from things import GOLD, SILVER


def framed(width, height, *parts):
    """A painting in a thin rim."""
    return (group(*parts, clip_path=define('clipPath', path(box_path(1, 1, width - 2, height - 2, 7)))) +
            cast(ring(0.5, 0.5, width - 1, height - 1, 2.4, 7), BRONZE, 1.3))


def country(width, height, sky, far, near, ground, horizon=0.62):
    base = height * horizon
    return (rect(0, 0, width, height, fill=linear(*sky)) + range_(width, base, height * 0.5, 7, far, sky[-1]) +
            range_(width, base + 8, height * 0.3, 21, near, far) + rect(0, base + 4, width, height, fill=linear(near, ground, ground)))


world('city_scene', 196, 138, framed(196, 138, country(196, 138, ('#6f9fb4', '#cfdcc8', '#f0e4bc'), '#8aa39a', '#7d9a5c', '#96ab5c', 0.45),
                                     ellipse(102, 108, 96, 34, fill=radial((0, '#cdb884', 0.95), (1, '#cdb884', 0)))))

for name, (colour, sign) in dict(
        mei=('#6d6761', '城'), wei=('#3568b8', '魏'), shu=('#2f8f46', '蜀'), wu=('#c0341f', '吴'), man=('#7a4aa8', '蛮'), lan=('#3568b8', '蓝'),
        hong=('#c0341f', '红'), hebei=('#3568b8', '冀'), shudi=('#2f8f46', '益'), jiangdong=('#c0341f', '扬'), huang=('#c79a1c', '黄'),
        zheng=('#c79a1c', '征'), dongzhuo=('#4d2470', '董'), yi=('#7a4aa8', '夷'), yinbing=('#3d4a52', '阴'), liu=('#9c5630', '刘'),
        yuan=('#9c5630', '袁'), mateng=('#9c5630', '马')).items():
    world(f'shili_{name}', 48, 112, banner(6, 106, 96, colour, sign, 5))

for number_, colour in enumerate(('#24508a', '#1f6b34', '#7a2418', '#4f2f73'), 1):
    world(f'capital_{number_}', 270, 50, plate(270, 50, colour, clouds=False))

for name, (colour, body) in dict(
        pingyuan=('#6f8f3c', path('M2 18Q9 13 15 17T28 16V28H2Z', fill='#c9d67a') + path('M8 23h6M17 22h6', stroke='#4f6a24', stroke_width=1.4)),
        shui=('#2f6f8f', path('M5 11q3 -4 7 0t7 0t7 0M5 17q3 -4 7 0t7 0t7 0M8 23q3 -4 7 0t7 0', fill='none', stroke='#d6f0ea', stroke_width=2)),
        shan=('#6b5a3c', path('M3 23L12 7L17 15L20 11L27 23Z', fill='#e6dcc0') + path('M12 7L17 15L14 23H11Z', fill='#9a8a68')),
        guancheng=('#7a3a28', path('M6 23V9H10V12H13V9H17V12H20V9H24V23H18V19Q15 14 12 19V23Z', fill='#e6dcc0'))).items():
    world(f'sj_dx_{name}', 30, 30, circle(15, 15, 14, fill=colour), group(body, clip_path=define('clipPath', circle(15, 15, 13))),
          circle(15, 15, 13.6, fill='none', stroke=BRONZE[4], stroke_width=1.6))

world('sj_guan', 64, 64, use(entry(emblems.swords(GOLD), '#24508a'), scale=64 / 78))
world('zj_guan', 64, 64, use(entry(emblems.drum(RED), '#8a5516'), scale=64 / 78))
world('returnc', 78, 78, entry(emblems.swords(GOLD), '#7a2418'))
world('sj_attacker', 32, 32, use(emblems.swords(RED), scale=32 / 60))
world('sj_defender', 32, 32, use(emblems.shield(BLUE), scale=32 / 60))
world('sj_limits', 30, 30, use(emblems.fan(SILVER), scale=0.5))
VERSUS = text('VS', 18, 24, 22, 'Liberation Sans', fill=GOLD[4], font_weight='bold', font_style='italic', filter=shadow(0, 1.4, 1))
world('sj_VS', 36, 32, VERSUS)

world('hangup_scene', 540, 108, framed(
    540, 108, country(540, 108, ('#2b2f38', '#a85c3c', '#f5b76c'), '#7a4c48', '#4a2c28', '#1c0d09', 0.72), sun(120, 52, 18),
    army(330, 104, 34, 3, '#1c0d09'), banner(48, 108, 84, '#b8321f', '令', 5), banner(214, 108, 62, '#b8321f', '', 4),
    rect(200, 0, 340, 108, fill=linear((0, '#120806', 0), (1, '#120806', 0.55), angle=0))))
