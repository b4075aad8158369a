"""The lantern festival: a river with lanterns, their three types, and the animation in which they rise."""
from album import particles, picture
from emblems import lotus, paper_lantern, shop
from features.events.very.pictures import festive_night, sky_lanterns
from features.quests.quest.pictures import aglow, plate, pressable, roundel
from features.rewards.common.pictures import PINK, PURPLE, RED, rays, rim
from items import tray
from landscape import mist
from style import *
from things import GOLD, chest, coin, gleam, solid


def river(width, y, height, seed):
    """Water with reflections of the lights above it."""
    chance = scatter(seed, 240)
    glints = ''.join(rect(round(x * width), round(y + height * d ** 1.4), round(14 + 50 * d), round(1 + 2.4 * d, 1), 1, fill='#ffb860',
                          opacity=round(0.15 + 0.4 * o, 2)) for x, d, o in zip(chance[::3], chance[1::3], chance[2::3]))
    return rect(0, y, width, height, fill=linear('#5a2a34', '#1c1230', '#0a0818')) + glints


def lit(body, size=60):
    return circle(30, 30, 34, fill=radial((0, '#ffd070', 0.65), (1, '#ff8020', 0))) + body


RED_LANTERN = lit(paper_lantern(RED))
FLOWER_LANTERN = lit(lotus(PINK)) + path('M30 22Q36 32 30 38Q24 32 30 22Z', fill='#fff2a0')
SKY_LANTERN = lit(solid('M16 12Q30 2 44 12L48 46Q30 54 12 46Z', tones('#f08a3c'), 90, 2, 2) + path('M12 46Q30 54 48 46Q30 38 12 46Z', fill='#fff2b0'))

picture('backgrounds', 'lantern_night', 1280, 720, festive_night(1280, 560, 21, 40), river(1280, 556, 164, 5), rim(1280, 720))
picture('puTianTongQing', 'lantern_red', 160, 160, rays(80, 80, 78, 0.4), use(RED_LANTERN, 20, 20, 2))
picture('puTianTongQing', 'lantern_flower', 160, 160, rays(80, 80, 78, 0.4), use(FLOWER_LANTERN, 20, 16, 2))
picture('puTianTongQing', 'lantern_all', 160, 160, rays(80, 80, 78, 0.5), use(RED_LANTERN, 2, 30, 1.3), use(FLOWER_LANTERN, 78, 60, 1.3), use(SKY_LANTERN, 50, 0, 1.3))
picture('puTianTongQing', 'denglongjiantou', 68, 66, use(RED_LANTERN, 10, 0, 0.8), path('M26 52H42L34 64Z', fill=GOLD[4], stroke='#3a1408', stroke_width=1))
picture('puTianTongQing', 'pttq_divider', 3, 22, rect(0, 0, 3, 22, fill=BRONZE[5], opacity=0.8))
picture('puTianTongQing', 'qingdianbi', 60, 60, coin(GOLD, 30, 30, 26), circle(30, 30, 11, fill=RED[3]), text('庆', 30, 36, 16, fill='#ffe9b8'))
picture('puTianTongQing', 'gouxuan', 40, 40, solid('M4 21L11 13L17 20L30 4L37 11L18 35Z', tones('#4cb04a'), 90))
pressable('puTianTongQing', 'pttq_shangcheng', 144, 144, rays(72, 72, 70, 0.5) + use(shop(RED), 12, 10, 2))
pressable('puTianTongQing', 'frame', 82, 82, path(ring(2, 2, 78, 78, 4, 6), fill=GOLD[5], fill_rule='evenodd') + rect(6, 6, 70, 70, fill='#ffe070', opacity=0.12))
pressable('puTianTongQing', 'shuaxin_anniu', 52, 52, roundel(52, path('M30 8A22 22 0 1 1 9 24L2 22L15 9L21 28L14 26A16 16 0 1 0 30 14Z', fill=GOLD[5]), tones('#3f78c0')))
picture('puTianTongQing', 'huodong_end', 480, 320, festive_night(480, 220, 31, 60), river(480, 218, 102, 8), rim(480, 320))
for number, grade, tone in ((60010, 3, tones('#3f78c0')), (60011, 5, PURPLE), (60012, 6, GOLD)):
    ground, edge = tray(grade)
    picture('itemImage', number, 78, 78, ground, use(chest(tone), 9, 9), edge)


def ascent(seed, count, left, right, kinds):
    """Lanterns that rise from the water and become smaller."""
    chances = scatter(seed, 4 * count)

    def frame(time):
        for i in range(count):
            place, start, sway, size = chances[i::count]
            age = (time - 0.35 * start) / 0.65
            if 0 < age < 1:
                x = left + (right - left) * place + 26 * math.sin(2 * math.pi * (age * 1.4 + sway))
                y = 250 - 520 * age ** 0.9
                opacity = min(1, 6 * age) * min(1, 3 * (1 - age))
                scale = (0.55 + 0.5 * size) * (1 - 0.45 * age)
                yield i % kinds, x - 40 * scale, y - 40 * scale, scale, 0.1 * math.sin(6 * (age + sway)), opacity

    return frame


for name, seed, count, left, right, drawings in (('putian_hong', 3, 12, -90, 110, (RED_LANTERN,)), ('putian_hua', 5, 12, -80, 140, (FLOWER_LANTERN,)),
                                                 ('putian_suoyou', 7, 46, -330, 820, (RED_LANTERN, FLOWER_LANTERN, SKY_LANTERN))):
    particles(name, 'gost_rightTop', 80, ascent(seed, count, left, right, len(drawings)), [use(body, 10, 10) for body in drawings])
