"""Pictures shared by all reward programmes, and the few that belong to only one."""
from album import picture
from features.quests.quest.pictures import aglow, plate, pressable, roundel, vista
from frames import bracket_corners, cast
from style import *
from things import GOLD, SILVER, chest, coins, gleam, ingot, peach, seal, solid, star, token

RED, PURPLE, BLUE = tones('#c8382a'), tones('#8a52c8'), tones('#3f78c0')
PINK = tones('#f08a8a')
DUSK = ('#241226', '#7a2c22', '#e08a44')
NIGHT = ('#0c1024', '#2c2452', '#8a4a6a')
DAWN = ('#16283c', '#4a6070', '#e0b070')
FEAST = ('#3a0a0a', '#9a2414', '#f0a040')


def rays(x, y, r, opacity=0.5):
    fan = ''.join(use(path(f'M0 0L{-r / 11:.1f} {-r}H{r / 11:.1f}Z'), angle=30 * i) for i in range(12))
    light = radial((0, '#ffe2a0', opacity), (0.95, '#ffb060', 0), circle=(0, 0, r))
    return use(group(fan, circle(0, 0, r * 0.8), fill=light), x, y)


def rim(width, height):
    return cast(ring(0, 0, width, height, 5, 0), BRONZE, 1.4) + bracket_corners(width, height)


def lantern():
    """In a space of 60 x 60, like the other things."""
    ribs = ''.join(ellipse(30, 28, rx, 17, fill='none', stroke='#7a1408', stroke_width=0.5) for rx in (6, 13))
    return (rect(29.5, 0, 1, 58, fill=GOLD[3]) + ellipse(30, 28, 20, 17, fill=radial('#ffd070', '#e0482a', '#8a1a0e')) + ribs +
            solid(box_path(22, 8, 16, 5, 1), GOLD, depth=1) + solid(box_path(22, 43, 16, 5, 1), GOLD, depth=1) +
            path('M28 50H32L33.5 60H26.5Z', fill=RED[3]))


def lanterns(width):
    return ''.join(use(lantern(), x, 0, size) for x, size in ((56, 1.9), (width - 170, 1.9)))


def red_bag():
    return (solid(box_path(13, 5, 34, 50, 4), RED, depth=1.4) + path('M13 20Q30 32 47 20', fill='none', stroke=GOLD[4], stroke_width=1.2) +
            solid(box_path(23, 20, 14, 14, 7), GOLD, depth=1) + rect(28, 25, 4, 4, fill=RED[1]))


def parcel():
    return (solid(box_path(9, 24, 42, 29, 2), RED) + solid(box_path(6, 17, 48, 10, 2), RED) + solid(box_path(26, 17, 8, 36, 0), GOLD, depth=1) +
            solid('M30 17Q14 2 16 14Q18 18 30 17Q46 2 44 14Q42 18 30 17Z', GOLD, depth=1))


def drum():
    studs = ''.join(use(circle(0, -21, 0.9, fill=GOLD[4]), 30, 26, angle=20 * i) for i in range(18))
    return (solid('M10 59L20 38H40L50 59H44L39 50H21L16 59Z', tones('#6a3418')) + solid(box_path(6, 2, 48, 48, 24), RED) + studs +
            circle(30, 26, 18.5, fill=radial(PAPER[5], PAPER[4], PAPER[2], y=0.4)) +
            circle(30, 26, 13, fill='none', stroke=RED[2], stroke_width=0.8) + text('签', 30, 32, 17, fill=RED[2]) +
            solid('M54.5 22L56.5 24L46 47L44 46Z', tones('#a06428'), depth=0.6) + solid(box_path(51.5, 17, 6.5, 7.5, 3.2), RED, depth=1))


def censer():
    """A bronze tripod with three sticks of incense, 200 x 150."""
    bronze = tones('#a8742c')
    sticks = ''.join(
        path(f'M{x} 30q-9 -7 0 -15t0 -14', fill='none', stroke='#fff', stroke_width=2.4, opacity=0.35, filter=blur(1, 1)) +
        rect(x - 1.2, 30, 2.4, 36, fill=linear('#e0a060', '#8a4a1c')) + circle(x, 30, 7, fill=radial((0, '#ff8a3c', 0.8), (1, '#ff5a1c', 0))) +
        circle(x, 30, 1.9, fill='#ffe0a0') for x in (84, 100, 116))
    handles = ''.join(use(solid('M0 66V42Q0 36 6 36H12Q18 36 18 42V66H12V43H6V66Z', bronze), x, 0) for x in (40, 142))
    legs = ''.join(solid(d, bronze) for d in ('M58 108L76 118L66 144H54Z', 'M142 108L124 118L134 144H146Z', 'M91 116H109L106 146H94Z'))
    fret = ''.join(path(f'M{x} 78V71H{x + 8}V76H{x + 4}', fill='none', stroke=bronze[1], stroke_width=1.5) for x in range(45, 150, 12))
    return (ellipse(100, 143, 62, 6, fill='#000', opacity=0.5, filter=blur(3)) + handles + ellipse(100, 66, 58, 6, fill='#3a2a20') + sticks + legs +
            solid('M46 80H154C158 108 136 126 100 126C64 126 42 108 46 80Z', bronze, 60, 5, 4) + solid(box_path(36, 66, 128, 15, 4), bronze, depth=2) + fret +
            ''.join(use(cloud(30, bronze[1], 2.2), x, 101) for x in (72, 100, 128)))


def hoard(size, crown):
    unit = size / 330
    heap = ((crown, 70, 40, 3.2), (coins(GOLD), 8, 168, 2.1), (coins(GOLD), 196, 168, 2.1), (ingot(GOLD), 56, 196, 2), (ingot(GOLD), 150, 200, 2))
    return rays(size / 2, size / 2, size / 2) + ''.join(use(thing, x * unit, y * unit, scale * unit) for thing, x, y, scale in heap)


def niche(width, height, colour):
    """A spotlight for a hero."""
    return plate(width, height, linear('#1a0d0b', colour, '#1a0d0b')) + rays(width / 2, height * 0.42, width * 0.48, 0.45)


def curtain(width, height):
    folds = ''.join(rect(x, 0, 48, height, fill=linear('#3a0a08', '#8e2016', '#3a0a08', angle=0)) for x in range(0, width, 47))
    swags = ''.join(path(f'M{x} 0Q{x + 78} 40 {x + 157} 0Z', fill='#b8341e', stroke=GOLD[3], stroke_width=2) for x in range(0, width, 157))
    return folds + rect(0, 0, width, height, fill=radial((0, '#000', 0), (1, '#000', 0.6), y=0.2, r=0.8)) + swags


for name, width, height, sky, seed, more in (
        ('dailyreward_daily', 900, 560, DAWN, 3, ''), ('dailyreward_festival', 900, 560, FEAST, 4, lanterns(900)),
        ('kl_bg', 1120, 560, DAWN, 8, ''), ('prayBg', 1060, 600, NIGHT, 11, circle(220, 230, 110, fill=radial('#fff8e0', '#f0dca8'), opacity=0.9)),
        ('levelfund', 1000, 644, DUSK, 5, ''), ('accumulate_bg', 920, 580, FEAST, 12, '')):
    picture('backgrounds', name, width, height, vista(width, height, sky, '#1c1218', seed), more, rim(width, height))
picture('backgrounds', 'gift_curtain', 939, 483, curtain(939, 483), rim(939, 483))
picture('backgrounds', 'hourrewardBg', 529, 266, vista(529, 266, NIGHT, '#1c1218', 2))
picture('backgrounds', 'zswjBg', 650, 550, vista(650, 550, DUSK, '#1c1218', 7), rays(325, 220, 300, 0.4))

picture('global', 'gift_ledge', 1099, 24, plate(1099, 24, linear('#8b2c1d', '#32100c'), 3))
picture('global', 'reward_halo', 120, 120, rays(60, 60, 60, 0.7))
picture('global', 'gift_parcel', 96, 96, use(parcel(), scale=1.6))
picture('global', 'gift_box', 110, 110, aglow(110, chest(GOLD)))
picture('global', 'gift_red_bag', 110, 110, aglow(110, red_bag()))
picture('global', 'first_double', 100, 100, use(ingot(GOLD), 5, -6, 1.5), text('×2', 62, 92, 40, fill='#ffe377', stroke='#5a1408', stroke_width=1.5))
picture('global', 'zxh_s', 40, 40, use(star(GOLD), scale=40 / 60))
picture('global', 'birthday_peaches', 200, 200, rays(100, 100, 100), use(peach(PINK), 46, 20, 1.8), use(peach(PINK), 8, 74, 1.6), use(peach(PINK), 94, 74, 1.6),
        solid('M14 160H186Q170 186 130 186H70Q30 186 14 160Z', GOLD))
picture('itemImage', 'redBoxSmall', 78, 78, plate(78, 78, radial('#7a4a1c', '#2a140c')), use(red_bag(), 9, 9))

picture('zhanling', 'zl_icon_bg', 264, 532, niche(264, 532, '#2c3466'))
picture('zhanling', 'zhizunBgs', 264, 410, niche(264, 410, '#54246a'))
picture('zhanling', 'zl_level', 96, 96, roundel(96, '', BLUE))
pressable('zhanling', 'zl_tanhao', 44, 44, roundel(44, text('!', 30, 48, 50, fill=GOLD[5])))
for resource, elite, supreme in (('zhanling', 'zl_jingying', 'zl_zhizuns'), ('keepLogin', 'reward_title1', 'reward_title2')):
    picture(resource, elite, 68, 68, roundel(68, token(SILVER), BLUE))
    picture(resource, supreme, 68, 68, roundel(68, seal(GOLD), PURPLE))

picture('dailyReward', 'slot_bg', 180, 240, plate(180, 240, linear(PAPER[2], PAPER[5], PAPER[5], PAPER[2]), 6, 10))
picture('dailyReward', 'slot_unknown', 100, 100, roundel(100, text('?', 30, 48, 50, fill=GOLD[5])))
picture('dailyReward', 'slot_times', 100, 100, roundel(100, text('倍', 30, 45, 42, fill=GOLD[5]), PURPLE))
picture('dailyReward', 'hour_lantern', 180, 180, aglow(180, lantern()))

picture('dailySign', 'signBg', 268, 402, niche(268, 402, '#5a1c14'))
pressable('dailySign', 'zhangu', 220, 220, use(drum(), scale=220 / 60))
pressable('dailySign', 'leiqian_box', 77, 79, use(chest(PURPLE), 0, 1, 77 / 60))
pressable('dailySign', 'boxImg', 64, 64, use(chest(GOLD), -2, -2, 1.13))

picture('meiriqifu', 'pray_censer', 200, 150, censer())
pressable('meiriqifu', 'boxIcon', 84, 84, use(chest(PURPLE), scale=1.4))
picture('keep', 'keep_hero_bg', 216, 440, niche(216, 440, '#6a2416'))
picture('levelfund', 'theme', 330, 330, hoard(330, chest(GOLD)), gleam(110, 90, 16), gleam(240, 150, 11))
picture('levelfund', 'goldbg', 80, 80, aglow(80, ingot(GOLD)))
picture('accumulateVery', 'accumulate_hoard', 330, 330, hoard(330, parcel()))
picture('imperialWay', 'iw_herobg', 230, 430, niche(230, 430, '#7a5418'))
picture('zhushou', 'left_bg', 240, 556, plate(240, 556, linear('#1a0d0b', '#24100c', '#5a2416')))
