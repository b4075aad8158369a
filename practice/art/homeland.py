"""The land that the home city stands on, and what moves there."""
from album import picture
from city import BUILDINGS, tree
from landscape import *

W, H = 2048, 1024
RIVER = 'M352 336C410 420 300 470 372 560C440 650 316 720 350 810C380 890 300 950 300 1024'


def roofs(y, size, seed, haze, gap=1.16, skip=(760, 1290)):
    """A row of the people's houses, paler with distance."""
    row, x, dice = '', -20, random.Random(seed)
    while x < W + 20:
        width = size * dice.uniform(0.85, 1.25)
        if not skip[0] < x < skip[1] and not 280 < x < 440:
            row += use(
                hall(width, dice.choice((1, 1, 2)), dice.choice(('clay', 'clay', 'red', 'blue')), 3, 4,
                     size * 0.3, 0.9, False), x, y + dice.uniform(-3, 3))
        x += width * gap
    return group(row, filter=tint('#e8d3a8', haze))


def road(d, edges=''):
    return (path(d, fill=linear((0, '#cbb994'), (1, '#93805f'), box=(0, 330, 0, H)), filter=grain(0.5, 0.22)) +
            path(edges or d, fill='none', stroke='#5a4a34', stroke_width=5, opacity=0.5) +
            path(edges or d, fill='none', stroke='#efe2c2', stroke_width=2.2, opacity=0.75))


def yard(x, y, rx, ry=None):
    """Trodden earth below a building."""
    return ellipse(x, y, rx, ry or rx * 0.22, fill=radial((0, '#c9b27c', 0.95), (0.7, '#b59b64', 0.8),
                                                          (1, '#9a8a50', 0)))


def river():
    """Seen through the grass: banks, water and light, each narrower than the one below."""
    layers = ((66, '#4b5a2c', 0.5), (58, '#b39a66', 1), (50, '#5f7f62', 1), (46, '#4d8f96', 1), (30, '#68acae', 0.8),
              (14, '#9cd0c8', 0.5))
    return group(*(path(RIVER, fill='none', stroke=c, stroke_width=w, opacity=o) for w, c, o in layers),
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
        if 820 < x < 1230:
            continue
        d += ''.join(f'M{x + k * 3:.0f} {y:.0f}q{k - 2} -6 {(k - 2) * 2} -{dice.uniform(7, 13):.0f}' for k in range(5))
    return path(d, fill='none', stroke='#39501f', stroke_width=1.5, opacity=0.7)


def flowers(seed, count=240):
    dice = random.Random(seed)
    return ''.join(
        circle(round(dice.uniform(0, W)), round(dice.uniform(420, H)), round(dice.uniform(1, 2.2), 1),
               fill=dice.choice(('#f4e7c0', '#e9b8bd', '#f0c84e', '#c9d8ea')), opacity=0.8) for _ in range(count))


def ground():
    """Morning over the city: mountains and mist, the wall, roofs and gardens, and the avenue to the palace."""
    half = lambda y: 66 + 92 * (y - 420) / 604
    rows = [420 + 604 * (i / 18)**1.3 for i in range(19)]
    slabs = ''.join(f'M{1024 - half(y):.0f} {y:.0f}H{1024 + half(y):.0f}' for y in rows)
    slabs += ''.join(f'M{1024 + t * 66:.0f} 420L{1024 + t * 158:.0f} {H}' for t in (-0.6, -0.2, 0.2, 0.6))
    avenue = f'M958 420H1090L1182 {H}H866Z'
    edge = f'M958 420L866 {H}M1090 420L1182 {H}'
    alley = [(1024 + side * (half(y) + 24), y, 24 + (y - 420) * 0.07)
             for y in (520, 588, 640, 692, 776, 830, 900, 968) for side in (-1, 1)]
    dice = random.Random(4)
    woods = [(dice.uniform(20, W - 20), dice.uniform(900, 1016), dice.uniform(56, 84)) for _ in range(34)]
    woods = [(x, y, s) for x, y, s in woods if abs(x - 1024) > 210 and abs(x - 310) > 70]
    corners = [(40, 470, 40), (90, 500, 44), (236, 470, 38), (486, 455, 36), (730, 500, 40), (1196, 478, 40),
               (1400, 486, 38), (1640, 470, 40), (1960, 480, 44), (2010, 520, 46), (28, 690, 52), (2020, 700, 54),
               (466, 690, 46), (706, 690, 44), (1366, 688, 46), (1656, 684, 48), (1990, 860, 60), (40, 860, 58)]
    return ''.join(
        (rect(0, 0, W, H, fill=linear((0, '#4f86ac'), (0.17, '#a5c8d0'), (0.31, '#f7dfb0'))),
         sun(1600, 120, 36, '#fff3cf', '#ffd48a'), sky_clouds(W, 300, '#ffffff', 12, '.003 .015', 3.2, -1.7, 0.85),
         range_(W, 310, 230, 5, '#7895ab', '#e6dfc4', 1.4), mist(W, 210, 90, '#f8e8c6', 0.7, 4),
         range_(W, 344, 160, 17, '#4f7285', '#c9cba8', 1.2), mist(W, 256, 86, '#f6e6c2', 0.8, 8),
         rect(0, 330, W, H - 330, fill=linear('#a9ad6a', '#7f914c', '#5f7d40', '#44622f')),
         rect(0, 334, W, H - 334, fill='#3a4a22', opacity=0.42, filter=wash('.012 .03', 4, 9, 3, -1.5)),
         rect(0, 334, W, H - 334, fill='#c9c27a', opacity=0.3, filter=wash('.02 .05', 3, 31, 3, -1.6)),
         group(use(wall(W + 20, 28, 112), 1024, 344),
               *(use(hall(58, 2, 'clay', 3, 0, 15, 1, False), x, 318) for x in (60, 500, 1560, 1990)),
               filter=tint('#f0dcb4', 0.45)), roofs(358, 44, 3, 0.4),
         *(tree(x, 374, 26, x, x % 3 == 0) for x in range(16, W, 62) if abs(x - 1024) > 250 and abs(x - 360) > 60),
         roofs(394, 58, 8, 0.24, 1.45), river(), water_gate(354, 346),
         *(tree(x, 410, 34, x, x % 4 == 0) for x in range(40, W, 92) if abs(x - 1024) > 240 and abs(x - 350) > 70),
         flowers(2), reeds(6),
         road(f'M0 532H{W}V570H0Z', f'M0 532H{W}M0 570H{W}'), road(f'M0 718H{W}V764H0Z', f'M0 718H{W}M0 764H{W}'),
         bridge(364, 534), bridge(346, 722, 116),
         *(yard(x, y, r) for x, y, r in ((1024, 452, 330), (690, 478, 110), (1290, 480, 140),
                                         (1510, 480, 140), (1790, 480, 150), (170, 470, 150), (190, 660, 150),
                                         (580, 660, 160), (800, 664, 130), (1270, 664, 130), (1520, 664, 160),
                                         (1830, 664, 150), (170, 846, 140), (580, 846, 160), (1350, 848, 160),
                                         (1680, 848, 160))),
         road(avenue, edge), path(slabs, fill='none', stroke='#5f5037', stroke_width=1.2, opacity=0.45),
         grove(corners + alley + woods),
         rect(0, 0, W, H, fill=linear((0, '#ffdf9c', 0.1), (0.4, '#ffdf9c', 0.14), (0.65, '#ffdf9c', 0),
                                      (1, '#1c2410', 0.45)))))


PLACES = (('pagoda', 690, 484), ('palace', 1024, 458), ('shrine', 1290, 488),
          ('tavern', 1510, 490), ('residence', 1790, 490), ('mine', 170, 484), ('farm', 180, 676), ('arena', 580, 676),
          ('blacksmith', 800, 672), ('market', 1270, 674), ('barracks', 1520, 672), ('stable', 1830, 672),
          ('mill', 190, 856), ('camp', 580, 856), ('drill', 1350, 858), ('academy', 1690, 860))


def home_city():
    """As the client shows it, for pictures of the city."""
    return ground() + ''.join(use(BUILDINGS[name][2](), x, y) for name, x, y in PLACES)


picture('backgrounds', 'homeland', W, H, ground())

# ---- what moves: small pictures in a few steps


def flag(step, colour='#b3291c'):
    tone, wave = tones(colour), [3.4 * math.sin(step * math.tau / 8 + k * 1.5) for k in range(4)]
    top = f'M3 6C14 {6 + wave[0]:.1f} 22 {6 - wave[1]:.1f} 38 {8 + wave[2]:.1f}'
    return (path('M3 2V62', stroke='#1a0e08', stroke_width=2.6) +
            path(f'{top}L35 {20 + wave[3]:.1f}L38 {32 + wave[2]:.1f}C22 {30 - wave[1]:.1f} 14 {30 + wave[0]:.1f} 3 30Z',
                 fill=linear(tone[5], tone[3], tone[4], tone[2], angle=0), stroke=BRONZE[4], stroke_width=1) +
            circle(3, 2.6, 2.4, fill=BRONZE[4]))


def marcher(step, side):
    """A guardsman on his round; side 1 goes right."""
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
        picture('mainCity', f'life_{name}{step:02}', width, height, draw(step))
picture('mainCity', 'life_smoke', 40, 40, circle(20, 20, 19, fill=radial((0, '#e9e2d8', 0.5), (0.6, '#d8cfc6', 0.3),
                                                                         (1, '#d8cfc6', 0))))
spokes = ''.join(use(path('M-2 0H2V-30H-2Z', fill='#6b4020') + rect(-9, -35, 18, 6, 1, fill='#8a5a2c',
                                                                     stroke='#2a1409', stroke_width=1), 36, 36, 1, a)
                 for a in range(0, 360, 45))
picture('mainCity', 'life_wheel', 72, 72, circle(36, 36, 27, fill='none', stroke='#7a4a24', stroke_width=4), spokes,
        circle(36, 36, 6, fill='#3a1c0c'))
