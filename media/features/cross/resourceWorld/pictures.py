"""The battlefield of the resource war: its ground, the objects in its cells, and the symbols around it."""
import emblems
import features.world.cityInfo.pictures
from album import PICTURES, picture
from currencies import CRIMSON
from entries import entry
from features.quests.quest.pictures import plate, pressable, roundel
from features.world.map.land import fields, fir, hamlet, leafy, peak
from features.world.map.pictures import EARTH, capital, houses, walls
from frames import cast
from landscape import *
from things import GOLD, SILVER, STEEL, WOOD, chest, crystal, logs, ore, star

WIDTH, HEIGHT = 194, 97


def war(name, *more, **options):
    picture('crossCountryRes', name, *more, **options)


def diamond(inset=0, cells=1):
    """A cell, or a square of several cells, without the border."""
    half, tall = WIDTH * cells / 2, HEIGHT * cells / 2
    return f'M{half} {inset / 2}L{2 * half - inset} {tall}L{half} {2 * tall - inset / 2}L{inset} {tall}Z'


def inside(body, cells=1):
    return group(body, clip_path=define('clipPath', path(diamond(3, cells))))


# ---- the ground


STEP = 590  # distance between tiles, which overlap by one unit


def wrapped(things, reach=90):
    """Draws objects so that the tile can be repeated: parts beyond an edge appear at the opposite one. Lower objects
    are drawn in front."""
    copies = [(body, x + dx, y + dy, scale) for body, x, y, scale in things for dx in (-STEP, 0, STEP) for dy in (-STEP, 0, STEP)
              if -reach < x + dx < STEP + reach and -reach < y + dy < STEP + reach]
    return ''.join(use(*copy) for copy in sorted(copies, key=lambda copy: copy[2]))


def clearings(colour, dice, many, opacity):
    """Soft spots of one colour."""
    stains = [ellipse(0, 0, width, width * dice.uniform(0.4, 0.7), fill=radial((0, colour, opacity), (0.5, colour, opacity * 0.6), (1, colour, 0)))
              for width in (dice.uniform(50, 150) for _ in range(many))]
    return wrapped([(stain, dice.uniform(0, STEP), dice.uniform(0, STEP), 1) for stain in stains], 150)


def wilderness():
    dice = random.Random(14)
    plants = [leafy(1, '#1c3420', '#35583a', '#5f8048'), leafy(3, '#1c3420', '#35583a', '#5f8048'), fir('#16302a', '#335c44')]
    things = [(dice.choice(plants), dice.uniform(0, STEP), dice.uniform(0, STEP), dice.uniform(0.9, 1.5)) for _ in range(64)]
    things += [(peak(seed, '#6f8060', '#34483e'), dice.uniform(0, STEP), dice.uniform(0, STEP), dice.uniform(0.5, 0.8)) for seed in range(5)]
    return (rect(0, 0, 591, 591, fill='#425b39') + clearings('#2c4430', dice, 34, 0.6) + clearings('#6f7a42', dice, 22, 0.4) +
            wrapped(things))


picture('resourceBattle', 'bg0', 591, 591, wilderness())

SOILS = {1: ('#a9a75a', '#8a9048'), 2: ('#5fa0a8', '#3f7f90'), 3: ('#b0926a', '#8c7050'), 5: ('#6f9450', '#4f7440')}
EDGE = '#2c2a18'


def soil(light, dark, cells=1):
    shape = diamond(1.5, cells)
    return (path(shape, fill=linear(light, dark)) + path(shape, fill='#000', opacity=0.16, filter=wash('.05 .09', 3, 5, 3, -1.3)) +
            path(shape, fill='none', stroke=EDGE, stroke_width=2, opacity=0.55) +
            path(f'M{1.5 + 2} {HEIGHT * cells / 2}L{WIDTH * cells / 2} {2.4}L{WIDTH * cells - 3.5} {HEIGHT * cells / 2}', fill='none',
                 stroke='#fff3cf', stroke_width=1.4, opacity=0.4))


def growth(terrain):
    dice = random.Random(terrain)
    spots = [(dice.uniform(30, 164), dice.uniform(18, 84)) for _ in range(16)]
    spots = sorted((spot for spot in spots if abs(spot[0] - 97) / 97 + abs(spot[1] - 52) / 48 < 0.62 and spot[1] > 30), key=lambda spot: spot[1])
    if terrain == 2:
        wave = path('M-14 0q5 -5 9 0q5 -5 9 0q5 -5 9 0', fill='none', stroke='#dff4ee', stroke_width=1.5, opacity=0.6)
        return ''.join(use(wave, *spot) for spot in spots)
    thing = {1: path('M-5 0q-1 -5 -4 -8M0 0V-9M5 0q1 -5 4 -7', fill='none', stroke='#5f6a2c', stroke_width=1.4, opacity=0.7),
             3: use(peak(3, '#b59c74', '#6e5840'), scale=0.2), 5: use(leafy(2), scale=0.8)}[terrain]
    return ''.join(use(thing, *spot) for spot in spots)


for terrain, (light, dark) in SOILS.items():
    for kind in (1, 2):
        deeper = lambda colour: mix(colour, '#20200c', 0.14 * (kind - 1))
        war(f'res_land{terrain}_{kind}', WIDTH, HEIGHT, soil(deeper(light), deeper(dark)), growth(terrain))
war('res_land_main', 2 * WIDTH, 2 * HEIGHT, soil('#c2ac74', '#9a8450', 2),
    path(diamond(34, 2), fill='none', stroke='#e8d8a4', stroke_width=10, opacity=0.5))

for size, cells in (('', 1), ('_main', 2)):
    for name, colour, fill in (('own', '#8fe36a', 0.12), ('selected', '#ffe377', 0.2), ('target', '#ff5a3c', 0.16)):
        shape = diamond(9, cells)
        war(f'res_{name}{size}', WIDTH * cells, HEIGHT * cells, path(shape, fill=colour, opacity=fill),
            path(shape, fill='none', stroke=colour, stroke_width=8, opacity=0.35, filter=blur(3, 0.1)),
            path(shape, fill='none', stroke=colour, stroke_width=3, stroke_dasharray='14 9' if name == 'target' else None))

# ---- objects in the cells, with the origin at the middle of the lower edge


def site(name, width, height, *parts):
    size = 1 if name == 101 else 0.84
    war(f'res_area{name}', round(width * size), round(height * size), use(''.join(parts), width / 2 * size, (height - 8) * size, size))


adit = path('M-13 0V-13Q-13 -23 0 -23Q13 -23 13 -13V0Z', fill='#140c08', stroke=WOOD[4], stroke_width=3.4)
site(1, 116, 74, use(fields(4), -8, -6, 0.82), use(hamlet(), 14, -4, 0.8))
site(2, 116, 84, *(use(fir(), x, y, 1.35) for x, y in ((-36, -16), (-16, -24), (8, -26), (34, -16))), use(logs(WOOD), -26, -40, 0.72),
     use(hamlet(), 22, 0, 0.7))
site(3, 116, 84, use(peak(3, '#b39a78', '#5f4a3a'), 0, -8, 0.56), use(adit, 4, -2), use(ore(STEEL), -48, -32, 0.56))
site(4, 116, 84, use(peak(7, '#a8aeb4', '#4f5a68'), 0, -8, 0.56), use(adit, -6, -2), use(crystal(SILVER), 14, -34, 0.56))
site(5, 116, 80, houses((-34, -14, 1, 0.5), (32, -16, 1, 0.5), (0, -20, 2, 0.56), (-12, 0, 1, 0.5), (22, 0, 1, 0.46), tone='red'))
site(6, 126, 92, use(walls(112, houses((0, -34, 2, 0.56)), EARTH), 0, 0))
site(101, 262, 176, use(capital('gold'), 0, -5, 1.42))

for country, colour in enumerate(('#8a8272', '#3f74c0', '#3f9a52', '#c23a24')):
    tone = tones(colour)
    sign = ' 魏蜀吴'[country]
    war(f'res_flag{country}', 40, 56, rect(4, 2, 3, 52, 1, fill=WOOD[3], stroke='#1a0c08', stroke_width=0.8),
        path('M7 5Q20 1 38 7Q33 15 37 27Q20 21 7 26Z', fill=linear(tone[5], tone[4], tone[2], angle=20), stroke='#1a0c08', stroke_width=1),
        text(sign, 21, 21, 14, fill='#fff6dc', font_weight='bold') if country else '')
war('res_lucky', 34, 34, circle(17, 17, 16, fill=radial((0, '#ffe377', 0.8), (1, '#ffe377', 0))), use(star(GOLD), 2, 2, 0.5))
war('res_battle', 52, 52, circle(26, 26, 25, fill=radial((0, '#ff7a3c', 0.85), (1, '#ff5a2c', 0))), use(emblems.swords(STEEL), 4, 4, 0.74))
war('res_mine', 50, 64, path('M3 6Q3 3 6 3H44Q47 3 47 6V44Q47 47 44 47H32L25 61L18 47H6Q3 47 3 44Z', fill='#1a0c08', stroke=BRONZE[4], stroke_width=2.4))

# ---- around the field

for name in ('pingyuan', 'shui', 'shan'):
    war(f'sj_dx_{name}', 30, 30, PICTURES['world', f'sj_dx_{name}'].body)
war('zdb_tt_1', 340, 78, path('M0 0H340L316 78H0Z', fill=linear((0, '#4a1a12', 0.96), (0.7, '#2a0f0b', 0.92), (1, '#2a0f0b', 0.3), angle=0)),
    path('M0 76H316L317 73H0Z', fill=BRONZE[3]))
war('res_country', 70, 62, use(emblems.shield(tones('#b8321f'), '战'), 4, 0, 1.02))
war('jiagebg', 260, 34, rect(0, 0, 260, 34, 8, fill=linear((0, '#0a0504', 0.82), (0.75, '#0a0504', 0.7), (1, '#0a0504', 0), angle=0)))
for name, thing, colour in (('res_battleResult', emblems.slips(tones('#d8b568')), '#3f7d6a'), ('tearBattle', emblems.company(CRIMSON, STEEL), '#27407a'),
                            ('res_playRule', emblems.compass(GOLD), '#6a3b80'), ('ltIcon', emblems.horn(tones('#efe6d0')), '#8a5a2c')):
    pressable('crossCountryRes', name, 87, 70, use(entry(thing, colour), 5, 0, 0.96))
pressable('crossCountryRes', 'res_add', 34, 34, circle(17, 17, 16, fill='#080403') + cast('M13 5H21V13H29V21H21V29H13V21H5V13H13Z', tones('#4cc04c')))
war('res_chest', 76, 76, use(chest(GOLD), 2, 4, 1.2))
war('map_diban', 70, 70, plate(70, 70, '#241210', 2.6, 6, opacity=0.97), grid=(30, 30, 10, 10))
war('attackicon', 40, 40, use(emblems.swords(STEEL), 0, 0, 0.66))


def side_tab(thing, state):
    colour = {'up': '#3a1712', 'down': '#2a110e', 'selected': '#9a2f1d'}[state]
    return (path('M58 0H14Q2 0 2 12V112Q2 124 14 124H58Z', fill='#080403') + path('M58 2.5H14Q4.5 2.5 4.5 12V112Q4.5 121.5 14 121.5H58Z',
            fill=linear(mix(colour, '#ffb38a', 0.18), colour)) + cast('M58 0H14Q2 0 2 12V112Q2 124 14 124H58V121H14Q5 121 5 112V12Q5 3 14 3H58Z') + use(thing, 6, 36, 0.84))


for name, thing in (('res_shiju', emblems.chart(CRIMSON)), ('res_army', emblems.company(GOLD, STEEL))):
    for state in ('up', 'down', 'selected'):
        war(f'{name}_{state}', 58, 124, side_tab(thing, state))

# ---- the team war

for number_, (colour, sign) in enumerate((('#3f74c0', '魏'), ('#3f9a52', '蜀'), ('#c23a24', '吴')), 1):
    picture('teamWar', number_, 84, 84, use(emblems.shield(tones(colour), sign), 3, 1, 1.3))
for name, sign, colour in (('win', 'M30 28L42 40L64 17', '#e8a83c'), ('failed', 'M34 16L58 40M58 16L34 40', '#7d8794')):
    tone = tones(colour)
    picture('teamWar', name, 92, 56, group(rect(4, 6, 84, 44, 6, fill='#1a0c08', opacity=0.8), rect(4, 6, 84, 44, 6, fill='none', stroke=tone[4], stroke_width=3),
                                          emblems.stroke(sign, tone[5], 6), transform='rotate(-6 46 28)'))
picture('teamWar', 'VS', 130, 92, circle(65, 46, 45, fill=radial((0, '#ff8a3c', 0.7), (1, '#ff5a2c', 0))), use(emblems.swords(STEEL), 25, 6, 1.34))
pressable('teamWar', 'dzjls', 56, 56, roundel(56, emblems.slips(tones('#d8b568'))))
picture('teamWar', 'leader', 26, 26, use(emblems.crown(GOLD), 0, -2, 26 / 60))
