"""The themed event: a treasure board with its dice, and a pool for wishes."""
from album import particles, picture
from effects import BLUE as COOL, GOLD as LIGHT, halo
from emblems import calendar, lotus
from features.events.very.pictures import festive_night, framed, sky_lanterns
from features.quests.quest.pictures import aglow, band, plate, pressable, roundel, vista
from features.rewards.common.pictures import BLUE, PINK, PURPLE, RED, rays, rim
from frames import cast, flourish, inner_shadow
from landscape import mist, range_, sun
from style import *
from things import GOLD, SILVER, chest, coin, gleam, orb, scroll, seal, solid, star

NAME = 'zhuanti'
IVORY = ['#5b452b', '#8d7148', '#c8b088', '#e6d8b8', '#f4ead2', '#fffaf0', '#ffffff']
PIPS = {1: ((0, 0),), 2: ((-1, -1), (1, 1)), 3: ((-1, -1), (0, 0), (1, 1)), 4: ((-1, -1), (1, -1), (-1, 1), (1, 1)),
        5: ((-1, -1), (1, -1), (0, 0), (-1, 1), (1, 1)), 6: ((-1, -1), (1, -1), (-1, 0), (1, 0), (-1, 1), (1, 1))}


def die(point, tone=IVORY):
    """A face of a die. One and four are red, as usual in China."""
    colour, r = (RED[3], 8.5) if point in (1, 4) else (INK[2], 5)
    if point == 4:
        r = 5.4
    pips = ''.join(circle(30 + 13.5 * x, 30 + 13.5 * y, r, fill=radial(mix(colour, '#000000', 0.4), colour, y=0.6)) for x, y in PIPS[point])
    return solid(box_path(4, 4, 52, 52, 11), tone, 60, 3, 2) + rect(8, 8, 44, 44, 9, fill=linear(tone[5], tone[3]), opacity=0.85) + pips


def tumbling(point):
    """The animation of a die that rolls in from the side and stops on the given face."""
    faces = [face for face in (3, 5, 1, 6, 2, 4) if face != point]

    def frame(time):
        spin = max(0.0, 1 - time / 0.85)
        bounce = abs(math.sin(math.pi * 2.5 * min(time / 0.85, 1))) * spin
        angle = 13 * spin ** 1.6
        scale = 1 + 0.35 * bounce
        x, y = -190 * spin ** 1.5, -120 * bounce
        which = 5 if spin < 0.06 else int(time * 26) % 5
        half = 52 * scale
        yield (which, x - half * (math.cos(angle) - math.sin(angle)), y - half * (math.sin(angle) + math.cos(angle)), scale, angle, 1)

    particles(f'shaizi_{point}', f'shaizi_{point}', 104, frame, [use(die(face), scale=104 / 60) for face in faces + [point]], seconds=1)


def pond(width, height):
    """Lotuses on dark water, with the moon in it."""
    flowers = ''.join(use(lotus(PINK), round(x * width), round(height * (0.62 + 0.3 * y)), round(0.6 + 0.9 * y, 2)) for x, y in zip(scatter(5, 9), sorted(scatter(8, 9))))
    return (festive_night(width, round(height * 0.6), 51, 26, ('#0a1430', '#1c2c58', '#4a4a80', '#9a7a9a')) +
            rect(0, height * 0.58, width, height * 0.42, fill=linear('#3a3a68', '#141c40', '#080c20')) +
            ellipse(width * 0.5, height * 0.74, 70, 14, fill='#fff2c8', opacity=0.5, filter=blur(6)) + flowers)


picture('backgrounds', 'bigbg', 1141, 546, festive_night(1141, 546, 61, 40), rim(1141, 546))
picture('backgrounds', 'zhuanti_page', 1280, 720, festive_night(1280, 720, 63, 30), rect(0, 0, 1280, 720, fill='#0c0408', opacity=0.25), rim(1280, 720))
picture('backgrounds', 'zhuanti_board', 1280, 720, festive_night(1280, 720, 67, 44, ('#180a1c', '#4a1a2c', '#a04424', '#f0a048')), rim(1280, 720))
picture('backgrounds', 'zhuanti_wish', 1280, 720, pond(1280, 720), rim(1280, 720))

picture(NAME, 'qb_titleLabel', 500, 62, band(500, 62, '#8a2418'))
picture(NAME, 'wenzi_hei', 340, 66, rect(0, 0, 340, 66, fill=linear((0, '#0c0404', 0), (0.3, '#0c0404', 0.7), (1, '#0c0404', 0), angle=0)))
for scene, ground, number in (('taskreward_di', ('#3a0c0c', '#9a3420'), 3), ('xuyuan_bg', ('#0c1438', '#34508c'), 6), ('bbwy_di', ('#2c1038', '#7c3c8c'), 9)):
    pressable(NAME, scene, 490, 126, plate(490, 126, linear(*ground, angle=0), 3, 10) + rays(400, 63, 110, 0.35) + sky_lanterns(470, 110, number, 8, 18))
picture(NAME, 'rwdj', 100, 100, roundel(100, calendar(RED, '务'), RED))
picture(NAME, 'xyhl', 100, 100, roundel(100, lotus(PINK), BLUE))
picture(NAME, 'bbwy', 100, 100, roundel(100, die(4), PURPLE))
for name, colours in (('xy_di', ('#1c2450', '#0c1028')), ('zcxdb', ('#3a1c40', '#1a0c20')), ('na_bg_kuang', ('#3a1410', '#180a0c')), ('touzi_bg', ('#4a1c14', '#1c0c0c'))):
    picture(NAME, name, 100, 100, framed(100, 100, linear(*colours), 10), grid=(40, 40, 20, 20))
picture('global', 'buynumBg', 100, 100, framed(100, 100, linear('#2c1410', '#1a0c0a'), 10), grid=(40, 40, 20, 20))
picture(NAME, 'touzi_titlebgs', 500, 52, band(500, 52))

for point in range(1, 7):
    picture(NAME, f'putong_{point}', 104, 104, use(die(point), scale=104 / 60))
    tumbling(point)
picture(NAME, 'mingyun_die', 60, 60, die(6, GOLD))
picture(NAME, 'gezi_bg', 84, 84, plate(84, 84, linear('#7a3420', '#4a1c14'), 2, 6))
picture(NAME, 'gezi_qidian', 84, 84, path(ring(1, 1, 82, 82, 5, 6), fill='#e0442c', fill_rule='evenodd'), path('M0 0H40L0 40Z', fill='#e0442c'),
        path('M8 25V6L22 11L10 17', fill='#fff0c0', stroke='#fff0c0', stroke_width=2))
picture(NAME, 'board_piece', 64, 84, ellipse(32, 76, 20, 6, fill='#000', opacity=0.5), solid('M32 6A13 13 0 0 1 40 30L50 66Q52 76 32 76Q12 76 14 66L24 30A13 13 0 0 1 32 6Z', GOLD, 60, 3, 2),
        circle(32, 19, 6, fill=RED[3]), path('M19 52Q32 60 45 52', fill='none', stroke=RED[3], stroke_width=4))
picture(NAME, 'start_flag', 40, 44, solid('M7 2H11V42H7Z', GOLD, depth=1), solid('M11 4L37 12L11 22Z', RED, depth=1.4))
pressable(NAME, 'jiahao', 42, 42, roundel(42, path('M25 8H35V25H52V35H35V52H25V35H8V25H25Z', fill=GOLD[5]), JADE))
pressable(NAME, 'reward_btn', 92, 92, aglow(92, chest(GOLD)))
picture(NAME, 'event_point', 60, 60, use(star(GOLD)))
