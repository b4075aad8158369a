"""The landscape of the home city, and its moving objects."""
from album import picture
from city import BUILDINGS, building, tree
from landscape import *

W, H = 1840, 1024
AXIS = 930  # x position of the palace, the avenue and the south gate
HORIZON = 330
RIVER = 'M470 336C500 390 452 430 486 490C520 545 560 560 552 620C544 680 590 720 572 800C556 880 500 940 510 1024'
PLACES = (('pagoda', 712, 424), ('shrine', 1180, 436), ('academy', 1366, 452), ('palace', AXIS, 462),
          ('mine', 596, 468), ('blacksmith', 806, 590), ('market', 1056, 590), ('post', 1198, 594),
          ('mill', 646, 598), ('residence', 1338, 598), ('stable', 1484, 598), ('arena', AXIS, 726),
          ('farm', 758, 728), ('barracks', 1094, 732), ('drill', 1252, 732), ('camp', 1400, 732))


def roofs(y, size, seed, haze, gap=1.16, skip=(800, 1060)):
    """A row of ordinary houses, which is paler in the distance."""
    row, x, dice = '', -20, random.Random(seed)
    while x < W + 20:
        width = size * dice.uniform(0.85, 1.25)
        if not skip[0] < x < skip[1] and not 420 < x < 530:
            row += use(
                hall(width, dice.choice((1, 1, 2)), dice.choice(('clay', 'clay', 'red', 'blue')), 3, 4,
                     size * 0.3, 0.9, False), x, y + dice.uniform(-3, 3))
        x += width * gap
    return group(row, filter=tint('#e8d3a8', haze))


def roads(*ways):
    """Streets, each given by a line and its width. All kerbs are drawn before all paving, so that crossings are
    open."""
    def layer(colour, more, **look):
        return group(*(path(d, stroke_width=width + more) for d, width in ways), fill='none', stroke=colour,
                     stroke_linejoin='round', **look)

    return (layer('#4a4a28', 7, opacity=0.4) + layer('#efe2c2', 3) +
            layer('#c4b18a', 0, filter=grain(0.5, 0.22, margin=0.05)))


def yard(x, y, rx, ry=None):
    """Trodden earth below a building."""
    return ellipse(x, y, rx, ry or rx * 0.22, fill=radial((0, '#c9b27c', 0.95), (0.7, '#b59b64', 0.8),
                                                          (1, '#9a8a50', 0)))


def river():
    """A river, drawn as banks, water and reflections, each narrower than the one below."""
    layers = ((66, '#4b5a2c', 0.5), (58, '#b39a66', 1), (50, '#5f7f62', 1), (46, '#4d8f96', 1), (30, '#68acae', 0.8),
              (14, '#9cd0c8', 0.5))
    return group(*(path(RIVER, fill='none', stroke=c, stroke_width=w * 0.7, opacity=o) for w, c, o in layers),
                 filter=rough(10, 0.02, 2, 3, margin=0.5))


def water_gate(x, y):
    """Where the river comes through the wall."""
    return (path(f'M{x - 46} {y + 6}V{y - 34}H{x + 46}V{y + 6}Z', fill=linear(STONE[5], STONE[3]), stroke=STONE[1],
                 stroke_width=1.4) +
            path(f'M{x - 30} {y + 8}V{y - 10}Q{x} {y - 40} {x + 30} {y - 10}V{y + 8}Z', fill=linear('#1d2a2c', '#3f7278')))


def bridge(x, y, width=108):
    arch = f'M{x - width / 2} {y}Q{x} {y - 26} {x + width / 2} {y}'
    return (path(f'{arch}V{y + 34}Q{x} {y + 8} {x - width / 2} {y + 34}Z', fill=linear(STONE[5], STONE[3]),
                 stroke=STONE[1], stroke_width=1.4) +
            ''.join(use(path(f'{arch}', fill='none', stroke=STONE[c], stroke_width=w), 0, dy)
                    for dy in (-6, 30) for c, w in ((1, 7), (6, 4))))


def grove(spots):
    return ''.join(tree(x, y, size, i * 7 + 3, i % 4 == 1)
                   for i, (x, y, size) in enumerate(sorted(spots, key=lambda s: s[1])))


def reeds(seed, count=46):
    dice = random.Random(seed)
    d = ''
    for _ in range(count):
        x, y = dice.uniform(0, W), dice.uniform(420, H)
        d += ''.join(f'M{x + k * 3:.0f} {y:.0f}q{k - 2} -6 {(k - 2) * 2} -{dice.uniform(7, 13):.0f}' for k in range(5))
    return path(d, fill='none', stroke='#39501f', stroke_width=1.5, opacity=0.7)


def flowers(seed, count=240):
    dice = random.Random(seed)
    return ''.join(
        circle(round(dice.uniform(0, W)), round(dice.uniform(420, H)), round(dice.uniform(1, 2.2), 1),
               fill=dice.choice(('#f4e7c0', '#e9b8bd', '#f0c84e', '#c9d8ea')), opacity=0.8) for _ in range(count))


def paddies(x, y, columns, rows, seed):
    dice = random.Random(seed)
    plots = ''
    for row in range(rows):
        for column in range(columns):
            left, top = x + column * 74 - row * 8, y + row * 30
            plots += path(f'M{left} {top}h70l-7 26h-70Z', stroke='#6b5a2c', stroke_width=2,
                          fill=dice.choice(('#c9b04c', '#9fb04e', '#7fa65a', '#d6c064')))
            plots += path(''.join(f'M{left + 3 - k * 1.6} {top + k * 6 + 1}h62' for k in range(1, 4)), stroke='#4f5f24',
                          stroke_width=1.6, stroke_dasharray='2 3', opacity=0.6)
    return plots


def is_free(x, y):
    """Returns whether a tree can be placed here: not in the river, on a street, or on a building or its name."""
    return (not 440 < x < 610 and abs(x - AXIS) > 60 and not 484 < y < 530 and not 612 < y < 672 and not 1560 < x < 1650 and not 740 < y < 834 and
            not 880 < y < 980 and not (110 < x < 440 and 470 < y < 760) and
            not any(abs(x - at) < BUILDINGS[name][0] * BUILDINGS[name][2] / 2 + 4 and foot - 60 < y < foot + 56
                    for name, at, foot in PLACES))


def ground():
    """Morning over the city: mountains and mist, the walls, roofs and gardens, and the avenue to the palace."""
    dice = random.Random(4)
    spots = ((dice.uniform(10, W - 10), dice.uniform(404, H + 20)) for _ in range(420))
    woods = [(round(x), round(y), round(20 + (y - 380) * 0.045 + dice.uniform(0, 10))) for x, y in spots if is_free(x, y)]
    alley = [(AXIS + side * 52, y, 24) for y in (576,) for side in (-1, 1)]
    slabs = ''.join(f'M{AXIS - 30} {y}h60' for y in range(470, 690, 13)) + f'M{AXIS - 10} 462V690M{AXIS + 10} 462V690'
    return ''.join(
        (rect(0, 0, W, H, fill=linear((0, '#4f86ac'), (0.17, '#a5c8d0'), (0.31, '#f7dfb0'))),
         sun(700, 196, 26, '#fff3cf', '#ffd48a'), sky_clouds(W, 300, '#ffffff', 12, '.003 .015', 3.2, -1.7, 0.85),
         range_(W, 310, 190, 5, '#7895ab', '#e6dfc4', 1.4), mist(W, 220, 80, '#f8e8c6', 0.6, 4),
         range_(W, 344, 130, 17, '#4f7285', '#c9cba8', 1.2), mist(W, 266, 70, '#f6e6c2', 0.7, 8),
         rect(0, HORIZON, W, H - HORIZON, fill=linear('#adb56e', '#86a052', '#6c8e48', '#4d7034')),
         rect(0, 334, W, H - 334, fill='#3a4a22', opacity=0.3, filter=wash('.012 .03', 4, 9, 3, -1.5)),
         rect(0, 334, W, H - 334, fill='#c9c27a', opacity=0.3, filter=wash('.02 .05', 3, 31, 3, -1.6)),
         group(use(wall(W + 20, 22, 120), W / 2, 338),
               *(use(hall(44, 2, 'clay', 3, 0, 12, 1, False), x, 316) for x in (120, 600, 1260, 1720)),
               filter=tint('#f0dcb4', 0.4)), roofs(352, 30, 3, 0.42, 1.3),
         *(tree(x, 366, 20, x, x % 3 == 0) for x in range(16, W, 47) if abs(x - AXIS) > 120 and abs(x - 476) > 40),
         flowers(2), reeds(6), river(), use(water_gate(0, 0), 470, 336, 0.7),
         paddies(150, 490, 4, 4, 2), paddies(150, 664, 4, 3, 7),
         *(yard(x, y - 6, BUILDINGS[name][0] * BUILDINGS[name][2] * 0.62, 30) for name, x, y in PLACES),
         roads((f'M0 636H{W}', 20), (f'M0 778H{W}', 24), (f'M{AXIS} 456V{H}', 62),
               (f'M596 470Q600 504 660 502H1500Q1620 502 1620 600V778', 12)),
         path(slabs, fill='none', stroke='#5f5037', stroke_width=1, opacity=0.35),
         use(bridge(0, 0), 553, 627, 0.62), use(bridge(0, 0), 576, 767, 0.72),
         grove([tree_ for tree_ in woods + alley if tree_[1] < 930]),
         use(wall(W + 20, 40, 90), W / 2, 932), use(water_gate(0, 0), 526, 926), use(gate(170, '', 'red'), AXIS, 936),
         grove([tree_ for tree_ in woods if tree_[1] >= 930]),
         rect(0, 0, W, H, fill=linear((0, '#ffdf9c', 0.1), (0.4, '#ffdf9c', 0.12), (0.65, '#ffdf9c', 0),
                                      (1, '#1c2410', 0.3)))))


def home_city():
    """The city with all buildings, as the client shows it."""
    return ground() + ''.join(building(*place) for place in PLACES)


picture('backgrounds', 'homeland', W, H, ground())

# ---- what moves: small pictures in a few steps

SMALL = 2 / 3  # the same scale as the buildings


def flag(step, colour='#b3291c'):
    tone, wave = tones(colour), [3.4 * math.sin(step * math.tau / 8 + k * 1.5) for k in range(4)]
    top = f'M3 6C14 {6 + wave[0]:.1f} 22 {6 - wave[1]:.1f} 38 {8 + wave[2]:.1f}'
    return (path('M3 2V62', stroke='#1a0e08', stroke_width=2.6) +
            path(f'{top}L35 {20 + wave[3]:.1f}L38 {32 + wave[2]:.1f}C22 {30 - wave[1]:.1f} 14 {30 + wave[0]:.1f} 3 30Z',
                 fill=linear(tone[5], tone[3], tone[4], tone[2], angle=0), stroke=BRONZE[4], stroke_width=1) +
            circle(3, 2.6, 2.4, fill=BRONZE[4]))


def marcher(step, side):
    """A walking guard; side 1 faces right."""
    swing = 4.6 * math.sin(step * math.tau / 4)
    legs = f'M11 22L{11 + swing:.1f} 32M11 22L{11 - swing:.1f} 32'
    body = (path(legs, stroke='#241610', stroke_width=3.2) +
            path('M6 13Q11 9 16 13L17 24H5Z', fill=linear('#c4402a', '#7a1f14'), stroke='#2a0c06', stroke_width=1) +
            circle(11, 8, 4, fill='#e0b088') + path('M6 8Q11 -1 16 8Z', fill=linear('#d3b45c', '#7a5a20')) +
            path('M11 2V-1', stroke='#d5301c', stroke_width=2) +
            path('M18 30V2', stroke='#4a2810', stroke_width=1.5) + path('M18 4L16.4 1L18 -3L19.6 1Z', fill='#dfe6ea'))
    return use(body, 2 if side > 0 else 22, 5, flip=side < 0)


def bird(step):
    lift = 6 * math.cos(step * math.tau / 6)
    return path(f'M2 {9 - lift:.1f}Q8 {6 - lift * .3:.1f} 14 10Q20 {6 - lift * .3:.1f} 26 {9 - lift:.1f}'
                f'Q20 {9 - lift * .2:.1f} 14 13Q8 {9 - lift * .2:.1f} 2 {9 - lift:.1f}Z', fill='#f7f4ea',
                stroke='#5c6a74', stroke_width=0.8)


def ripple(step):
    drift = step * 4
    return ''.join(
        path(f'M{4 + (x + drift) % 24} {y}q5 -{2 + k % 2} 10 0', fill='none', stroke='#eafaf4', stroke_width=1.6,
             opacity=round(0.75 - abs(((x + drift) % 24) - 12) / 18, 2)) for k, (x, y) in enumerate(
                 ((0, 6), (13, 12), (6, 19), (18, 25))))


for name, width, height, steps, draw in (('flag', 44, 66, 8, flag), ('bird', 28, 20, 6, bird),
                                         ('ripple', 42, 30, 6, ripple), ('right', 26, 40, 4, lambda s: marcher(s, 1)),
                                         ('left', 26, 40, 4, lambda s: marcher(s, -1))):
    for step in range(steps):
        picture('mainCity', f'life_{name}{step:02}', round(width * SMALL), round(height * SMALL), use(draw(step), scale=SMALL))
picture('mainCity', 'life_smoke', 40, 40, circle(20, 20, 19, fill=radial((0, '#e9e2d8', 0.5), (0.6, '#d8cfc6', 0.3),
                                                                         (1, '#d8cfc6', 0))))
spokes = ''.join(use(path('M-2 0H2V-30H-2Z', fill='#6b4020') + rect(-9, -35, 18, 6, 1, fill='#8a5a2c',
                                                                     stroke='#2a1409', stroke_width=1), 36, 36, 1, a)
                 for a in range(0, 360, 45))
picture('mainCity', 'life_wheel', 48, 48,
        use(circle(36, 36, 27, fill='none', stroke='#7a4a24', stroke_width=4) + spokes + circle(36, 36, 6, fill='#3a1c0c'),
            scale=SMALL))
