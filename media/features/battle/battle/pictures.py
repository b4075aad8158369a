"""The line-up, the panels and controls of a battle, and its result."""
import emblems
import things
from album import PICTURES, picture
from buttons import AMBER, UMBER, VERMILION, VIOLET, medallion
from effects import FIRE, burst, flame
from frames import bracket_corners, cast
from heroes import character, figure
from scenes import gilded
from soldiers import LINE, lit, shape
from style import *
from things import GOLD, SILVER, STEEL, WOOD

AZURE, MOSS, ASH = tones('#2f6fc4'), tones('#3f8a4c'), tones('#77716c')
SERIF = dict(font='Liberation Serif')


def draw(name, width, height, *parts, **options):
    picture('battle', name, width, height, *parts, **options)


def disc(size, tone, sign, state='up'):
    """A round button with a symbol of 60 x 60."""
    return medallion(size, tone, state, use(sign, -14.4, -14.4, 0.48))


def button(name, size, tone, sign, states=('up', 'down')):
    for state in states:
        draw(f'{name}_{state}', size, size, disc(size, AMBER if state == 'selected' else tone, sign, state))


def sign(character_, colour='#ffe9b8'):
    return text(character_, 30, 45, 42, fill=colour, stroke='#1a0a05', stroke_width=1, font_weight='bold')


def board(width, height, colour, metal=BRONZE, opacity=0.94, cut=8):
    tone = tones(colour)
    return (path(box_path(1, 1, width - 2, height - 2, cut, 'cut'), fill=linear(tone[3], tone[2], tone[1]), opacity=opacity) +
            cast(ring(1, 1, width - 2, height - 2, 2.6, cut, 'cut'), metal))


def band(width, height, colour, opacity=0.8):
    """A strip that fades at both ends."""
    fade = lambda paint, strength: linear((0, paint, 0), (0.2, paint, strength), (0.8, paint, strength), (1, paint, 0), angle=0)
    return (rect(0, 0, width, height, fill=fade(colour, opacity)) + rect(0, 0, width, 1.6, fill=fade(BRONZE[4], 1)) +
            rect(0, height - 1.6, width, 1.6, fill=fade(BRONZE[4], 1)))


# ---- the line-up

for name, colour, metal in (('putong', '#4a5c78', BRONZE), ('tupo', '#6a3b90', SILVER), ('zhuansheng', '#a02c1c', GOLD)):
    draw('blue_' + name, 400, 104, board(400, 104, colour, metal), use(cloud(70, metal[4], 2), 310, 66, opacity=0.12))
    if name != 'putong':
        draw(name + '_top', 400, 104, bracket_corners(400, 104, 0.9, metal))
for level, tone in enumerate((MOSS, AZURE, VIOLET, AMBER, VERMILION), 1):
    draw(f'barrier_100{level}_bg', 14, 104, cast('M2 6L12 14V90L2 98Z', tone))
    draw(f'index_{level}', 34, 34, medallion(34, VERMILION, 'up', text(level, 0, 9, 26, fill='#fff1c8', font_weight='bold', **SERIF)))
for force, tone in enumerate((AZURE, MOSS, VERMILION, VIOLET, AMBER), 1):  # below its name
    draw(f'shili_{force}', 56, 24, cast(box_path(1, 1, 54, 22, 5, 'cut'), tone, fill=linear(tone[3], tone[2])))
for stars in range(1, 11):
    draw(f'zhuosheng_{stars}', 32, 32, use(things.star(GOLD), scale=32 / 60), text(stars, 16, 22, 13, fill='#5a1408', font_weight='bold', **SERIF))
draw('wenhao', 34, 34, medallion(34, UMBER, 'up', text('?', 0, 9, 26, fill='#fff1c8', font_weight='bold', **SERIF)))
for kind, arm in enumerate((emblems.shield(STEEL), things.steed(WOOD), things.bow(WOOD), things.spear(SILVER)), 1):
    draw(f'zdb_bz_{kind}', 32, 32, disc(32, UMBER, arm))
# The symbols of the terrains, each 60 x 60.
SNOW, ROCK = '#fff6e0', lit(tones('#c9b49a'))
PINE = 'M0 -26L9 -12H5L13 1H7L16 14H-16L-7 1H-13L-5 -12H-9Z'
PLAIN = (circle(42, 17, 8, fill=GOLD[5], stroke=LINE) + shape('M2 48Q16 22 34 36Q46 26 58 44L54 54H8Z', lit(tones('#9ad06a')), 1.6) +
         ''.join(path(f'M{x} {y}l-3 -8M{x} {y}v-10M{x} {y}l3 -8', stroke='#1e4a1c', stroke_width=1.6) for x, y in ((18, 49), (33, 45), (46, 51))))
WATER = ''.join(path(f'M4 {y}Q11 {y - 11} 18 {y}T32 {y}T46 {y}T58 {y - 2}', fill='none', stroke=colour, stroke_width=width, stroke_linecap='round')
                for y in (19, 33, 47) for colour, width in ((LINE, 7.5), ('#d9f1ff', 4.5)))
PEAKS = (shape('M24 50L42 16L59 50Z', ROCK, 1.8) + shape('M1 50L22 8L43 50Z', ROCK, 1.8) +
         path('M22 8L30 24L25 21L21 27L17 21L14 24ZM42 16L48 28L43 25L39 30L36 27Z', fill=SNOW))
CITY = (shape('M12 24L30 7L48 24L44 26V32H16V26Z', lit(GOLD), 1.6) +
        shape('M3 29H11V34H17V29H25V34H35V29H43V34H49V29H57V53H3Z', ROCK, 1.8) + shape('M23 53V46Q30 36 37 46V53Z', '#2a120a', 1.2))
FOREST = ''.join(use(rect(-2.5, 12, 5, 11, fill='#7a4a24', stroke=LINE) + shape(PINE, lit(tones(colour)), 1.6), x, y, scale)
                 for x, y, scale, colour in ((16, 33, 0.86, '#5fae62'), (45, 33, 0.86, '#5fae62'), (30, 32, 1.12, '#9ad88a')))
TERRAINS = {'suiji': (UMBER, sign('?')), 'pingyuan': (MOSS, PLAIN), 'shuiyu': (AZURE, WATER), 'shandi': (UMBER, PEAKS),
            'chengchi': (VERMILION, CITY), 'senlin': (JADE, FOREST)}
# The sheets of an operator name two resources for battles, and both have pictures.
for name, (tone, land) in TERRAINS.items():
    picture('battleNew', name, 48, 48, disc(48, tone, land))
for icon, terrain in ((1004, 'pingyuan'), (1005, 'shuiyu'), (1006, 'shandi'), (1007, 'chengchi'), (1008, 'chengchi')):
    picture('battleNew', f'tactic_{icon}', 30, 30, disc(30, *TERRAINS[terrain]))
button('zhangzhen', 52, UMBER, emblems.tent(things.RICE), ('up', 'down', 'selected'))
button('battile_button', 150, VERMILION, emblems.swords(SILVER), ('up', 'down', 'disabled'))
button('tips', 44, JADE, sign('?'))
draw('zd_yizhenwang', 64, 64, use(emblems.skull(SILVER), 2, 2))
draw('zhuluNumBg', 60, 26, board(60, 26, '#3a2a20', cut=5))
draw('zdb_vs', 260, 170, use(burst(170, FIRE, 12)(0.5), 45), gilded('VS', 130, 128, 130, 2, font_style='italic', **SERIF))
draw('battle_band', 520, 48, band(520, 48, '#1c0a06', 0.86))
draw('battle_plate', 96, 64, board(96, 64, '#4a281c', opacity=0.9), grid=(16, 16, 64, 32))
draw('battle_row', 96, 64, rect(1, 1, 94, 62, 5, fill='#000', opacity=0.42), grid=(16, 16, 64, 32))
for country, (tone, letter) in enumerate(((AZURE, '魏'), (MOSS, '蜀'), (VERMILION, '吴')), 1):
    draw(country, 44, 44, disc(44, tone, sign(letter)))


def battle_portrait(resource, identity):
    """Head and shoulders, for a slot of the line-up."""
    picture(resource, identity, 132, 98, use(figure(**character(identity), light=False), -9, -2, 0.3))


for resource, identity in [key for key in PICTURES if key[0] in ('heroHalfImage', 'characterHalfImage') and key[1].isdigit()]:
    if (resource.replace('Half', 'Battle'), identity) not in PICTURES:
        battle_portrait(resource.replace('Half', 'Battle'), int(identity))

# ---- the fighting

for name, tone, thing in (('stance1', AMBER, things.steed(WOOD)), ('stance2', VERMILION, things.blade(SILVER)),
                          ('stance3', AZURE, emblems.shield(STEEL)), ('stance_skill', VIOLET, things.flame(GOLD))):
    button(name, 92, tone, thing)
for name, tone, thing in (('leave', UMBER, emblems.tent(things.RICE)), ('skip', UMBER, emblems.hourglass(GOLD)),
                          ('duel', VERMILION, emblems.swords(SILVER)), ('phantom', VIOLET, emblems.bust(SILVER)),
                          ('phantoms', VIOLET, emblems.company(SILVER, STEEL)), ('rattan', MOSS, things.cuirass(WOOD)),
                          ('march', AZURE, things.boots(WOOD)), ('reinforce', JADE, emblems.horn(GOLD)),
                          ('conquer', VERMILION, emblems.crown(GOLD)), ('token', VERMILION, emblems.horn(GOLD)),
                          ('bloc', JADE, emblems.pennant(VERMILION)),
                          ('blast', VERMILION, emblems.torch(WOOD))):
    button('battle_' + name, 64, tone, thing)
button('battle_auto', 64, UMBER, emblems.cog(SILVER))
draw('battle_auto_on', 80, 80, circle(40, 40, 40, fill=radial((0.7, '#ffe070', 0), (0.8, '#ffe070', 0.95), (1, '#ff9a20', 0))))
for index, (tone, thing) in enumerate(((VERMILION, things.blade(SILVER)), (AZURE, emblems.shield(STEEL)), (AMBER, emblems.drum(VERMILION)),
                                       (VIOLET, emblems.yin_yang(SILVER)), (MOSS, things.elixir(JADE)), (UMBER, things.flame(GOLD)))):
    draw(f'battle_sign{index}', 34, 34, disc(34, tone, thing))
for name, tone in (('red', VERMILION), ('blue', AZURE)):
    draw('skill_band_' + name, 640, 110, band(640, 110, tone[2], 0.94), *(
        rect(round(x * 520), round(6 + y * 98), round(60 + 120 * x), 1.2, fill=linear((0, tone[6], 0), (0.5, tone[6], 0.5), (1, tone[6], 0), angle=0))
        for x, y in zip(scatter(1, 26), scatter(2, 26))))
draw('zd-shunxudikuang', 96, 64, board(96, 64, '#3a241c', opacity=0.96), grid=(16, 16, 64, 32))
for name, tone, width in (('zd-sx', VERMILION, 92), ('zd-sx2', VERMILION, 160), ('zd-sx1', AZURE, 92)):
    for state in ('up', 'down', 'selected'):
        draw(f'{name}_{state}', width, 76, board(width, 76, tone[3 if state == 'up' else 4]),
             use(emblems.company(SILVER, STEEL), width - 68, 4, 0.72))
draw('conquer', 420, 300, use(burst(300, FIRE, 16)(0.55), 60), use(emblems.swords(SILVER), 105, 50, 3.5), use(emblems.crown(GOLD), 135, 30, 2.5))
draw('arsenalboom', 360, 300, use(flame(260)(0.3), 50), use(emblems.cart(WOOD), 90, 110, 3))
for index in range(8):
    draw(f'R{index:02}', 120, 120, burst(120, FIRE, 9)(index / 8))

# ---- the result

for name, panel, colour, metal in (('battle_shengli', 'shengli_bg', '#7d1a0e', GOLD), ('battle_shibai', 'shibai_bg', '#2b323c', STEEL)):
    flags = ''.join(use(emblems.pennant(VERMILION if metal is GOLD else ASH), 640 + side * 150, 0, 2.4, side * 12, side < 0) for side in (-1, 1))
    draw(name, 640, 281.5, use(''.join((
        use(band(1280, 470, mix(colour, '#000000', 0.45), 0.95), 0, 93),
        ellipse(640, 100, 380, 100, fill=radial((0, metal[4], 0.75), (1, metal[3], 0))), flags,
        cast('M400 52H880L856 94L880 136H400L424 94Z', metal), path('M410 57H870L849 94L870 131H410L431 94Z', fill=linear(*tones(colour)[4:1:-1])),
        use(cloud(46, metal[5], 2.4), 462, 96, flip=True), use(cloud(46, metal[5], 2.4), 818, 96))), scale=0.5))
    draw(panel, 380, 60, band(380, 60, '#000000', 0.4))
draw('liansha', 48, 48, disc(48, VERMILION, emblems.swords(SILVER)))
draw('zhanbai', 48, 48, disc(48, ASH, emblems.skull(SILVER)))
