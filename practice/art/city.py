"""The home city: its ground and, each on its own, the buildings that stand on it."""
from album import picture
from landscape import *
from things import bars, gleam, grain_sack

CANVAS = ('#b3392a', '#d9a441', '#3f7d6a', '#4d6f9c')


def tree(x, y, size, seed=1, blossom=False):
    """A round tree of many tufts, lit from the upper left."""
    dark, mid, light = ('#7d3d4c', '#cc7f8c', '#f7c6c8') if blossom else ('#1f3a22', '#3f6a35', '#86a850')
    a = scatter(seed, 40)
    tufts = [(x + size * 0.62 * (a[i] - 0.5) * 1.5, y - size * (0.55 + 0.5 * a[i + 12]),
              size * (0.16 + 0.12 * a[i + 24])) for i in range(12)]
    return ''.join((
        ellipse(x, y, size * 0.42, size * 0.1, fill='#000', opacity=0.35, filter=blur(2, 0.4)),
        path(
            f'M{x - size * .05:.1f} {y}Q{x} {y - size * .3:.1f} {x - size * .1:.1f} {y - size * .6:.1f}H{x + size * .08:.1f}Q{x + size * .02:.1f} {y - size * .3:.1f} {x + size * .07:.1f} {y}Z',
            fill='#3b2317'),
        group(
            *(circle(round(p, 1), round(q + size * 0.05, 1), round(r, 1), fill=dark) for p, q, r in tufts),
            *(circle(round(p, 1), round(q, 1), round(r * 0.92, 1), fill=mid) for p, q, r in tufts),
            *(circle(round(p - r * 0.3, 1), round(q - r * 0.35, 1), round(r * 0.5, 1), fill=light,
                     opacity=0.75) for p, q, r in tufts), filter=rough(size * 0.07, 0.12, 2, seed))))


def stall(x, y, colour, goods):
    stripes = ''.join(
        path(f'M{x - 30 + i * 10} {y - 46}h10l2 17q-6 6 -12 0Z', fill=colour if i %
             2 else '#f1e4c6', stroke='#4a2014', stroke_width=0.8) for i in range(6))
    return (
        ellipse(x, y, 34, 6, fill='#000', opacity=0.3, filter=blur(2, 0.4)) +
        path(f'M{x - 27} {y}V{y - 40}M{x + 27} {y}V{y - 40}', stroke='#5a3018', stroke_width=3) +
        rect(x - 30, y - 17, 60, 13, 1, fill=linear('#a4703c', '#6b4220'), stroke='#3a1c0c', stroke_width=1) +
        goods + stripes)


def jars(x, y, count=3, colour='#8a4a2c'):
    return ''.join(
        path(f'M{x + i * 13 - 4} {y - 15}h8q5 7 1 15h-10q-4 -8 1 -15Z', fill=linear(
            mix(colour, '#ffffff', 0.35), colour, mix(colour, '#000000', 0.5), angle=0), stroke='#24100a',
             stroke_width=0.8) + rect(x + i * 13 - 4, y - 18, 8, 4, 1, fill='#c23a24') for i in range(count))


def palace():
    return (use(hall(130, 2, 'gold', 3, 16, 30), -150, -8) + use(hall(130, 2, 'gold', 3, 16, 30), 150, -8) +
            use(hall(250, 3, 'gold', 7, 34, 40), 0, 0) +
            ''.join(lantern(x, -52, 6) for x in (-96, -60, 60, 96)))


def barracks():
    rack = ''.join(
        path(f'M{x} -2L{x + 3} -52l-2.4 -3l3.4 -13l3 13l-2.4 3Z', fill='#c8d0d4', stroke='#2a1a12',
             stroke_width=0.8) for x in range(66, 108, 9))
    return (use(hall(160, 1, 'red', 5, 12, 36), -20, 0) + rack +
            path('M60 -20H112', stroke='#5a3018', stroke_width=4) + banner(-116, 2, 92, '#8c1f16', '军') +
            banner(126, 4, 78, '#8c1f16'))


def tavern():
    return (use(hall(140, 2, 'jade', 5, 10, 36, 1), 0, 0) +
            ''.join(lantern(x, -44, 6.5) for x in (-62, -26, 26, 62)) + jars(-92, 2) +
            banner(88, 2, 84, '#c9973a', '酒'))


def market():
    fruit = ''.join(
        circle(-56 + i * 7, -20 - (i % 2) * 4, 4, fill=('#e8862c', '#c4301f',
                                                        '#7d9c3c')[i % 3], stroke='#3a1408', stroke_width=0.6)
        for i in range(7))
    cloth = ''.join(
        rect(28 + i * 9, -26, 7, 10, 2, fill=CANVAS[i % 4], stroke='#24100a', stroke_width=0.6)
        for i in range(6))
    return (use(hall(120, 1, 'clay', 3, 8, 34), 0, -26) + stall(-38, 0, CANVAS[0], fruit) +
            stall(50, 4, CANVAS[3], cloth) + jars(-98, 2, 2, '#5c7a6a'))


def farm():
    rows = ''.join(
        path(
            f'M{-110 + i * 7} {-34 + i * 8}C{-50} {-46 + i * 8} {40} {-26 + i * 8} {112 - i * 5} {-38 + i * 8}',
            fill='none', stroke=c, stroke_width=5.4)
        for i, c in enumerate(('#7a8c34', '#b79a3a', '#8fa044', '#cdb04c', '#9aab4a')))
    field = 'M-122 -38C-60 -54 60 -34 122 -46L96 8C40 18 -50 4 -92 14Z'
    return (use(hall(84, 1, 'clay', 3, 6, 28), 30, -44) +
            path(field, fill=linear('#8a6a30', '#5a4520'), stroke='#3a2a12', stroke_width=2) +
            group(rows, clip_path=define('clipPath', path(field))) + use(grain_sack(WOODEN), -110, -42, 0.7) +
            tree(-84, -42, 46, 3))


WOODEN = tones('#b98f58')


def mine():
    rock = 'M-116 4L-104 -50L-70 -96L-30 -124L14 -112L60 -84L96 -40L112 4Z'
    return (ellipse(0, 4, 120, 10, fill='#000', opacity=0.35, filter=blur(4, 0.4)) +
            group(path(rock, fill=linear('#a0948a', '#6b625b', '#37312d'), stroke='#1a1613', stroke_width=2),
                  filter=rough(9, 0.05, 3, 4)) +
            path(rock, fill='#1a1512', opacity=0.6, filter=wash('.05 .02', 4, 8, 3, -1.45)) +
            path('M-34 2V-44Q-34 -62 0 -62Q34 -62 34 -44V2Z', fill=radial((0, '#8a4a1c'),
                                                                          (1, '#0c0705'), y=1, r=0.9)) +
            path('M-37 2V-50H-28V2ZM28 2V-50H37V2ZM-46 -62H46V-50H-46Z', fill=linear('#b3783f', '#6b4220'),
                 stroke='#2a1409', stroke_width=1.4) + use(bars(tones('#8aa0b0')), 48, -46, 0.8) +
            lantern(0, -42, 5) + gleam(-58, -60, 6) + gleam(52, -74, 5))


def blacksmith():
    smoke = ''.join(
        circle(50 + i * 7, -112 - i * 17, 8 + i * 4.4, fill='#d8cfc6', opacity=round(0.34 - i * 0.055, 2))
        for i in range(6))
    return (group(smoke, filter=blur(3, 0.3)) +
            rect(40, -100, 18, 60, fill=linear('#8a7f76', '#4a423c'), stroke='#1f1a17', stroke_width=1.4) +
            hall(132, 1, 'clay', 5, 8, 38, 0.7) + circle(0, -22, 30, fill=radial((0, '#ffb040', 0.9),
                                                                                 (1, '#ff6a20', 0))) +
            path('M76 2L80 -12H72Q64 -14 62 -22H104Q102 -14 94 -12H90L94 2Z', fill=linear(
                '#aeb8c0', '#4a535c'), stroke='#14181c', stroke_width=1.4) +
            path('M86 -24L104 -44M98 -50L110 -38', stroke='#7a4a24', stroke_width=4) + gleam(84, -22, 6))


def academy():
    return (use(hall(136, 2, 'blue', 5, 14, 36), 0, 0) + tree(-104, 2, 66, 9, True) +
            tree(104, 4, 58, 12, True))


def arena():
    posts = ''.join(banner(x, y, 74, c) for x, y, c in ((-104, -30, '#27407a'), (96, -30, '#2f6b3f')))
    ring_ = ''.join(
        ellipse(0, y, rx, ry, fill=f, stroke='#241a14', stroke_width=1.6)
        for y, rx, ry, f in ((-6, 124, 34, linear('#a8998a', '#5c5148')),
                             (-18, 118, 31, linear('#d6c6ad', '#a38f74')), (-22, 92, 23,
                                                                            radial('#e9cf9a', '#b58d58'))))
    drums = ''.join(
        use(
            path('M-13 -16H13V2H-13Z', fill=linear('#d5502c', '#8c1f16', '#571c15', angle=0),
                 stroke='#2a0c06', stroke_width=1.2) +
            ellipse(0, -16, 13, 5, fill='#f0dfb9', stroke='#8a5a1f', stroke_width=1.6), x, y)
        for x, y in ((-70, 10), (70, 10)))
    return (ellipse(0, 4, 130, 34, fill='#000', opacity=0.35, filter=blur(4, 0.3)) + posts + ring_ +
            use(cloud(60, '#8a5a34', 2.4), 0, -20, opacity=0.5) + drums)


BUILDINGS = {  # width, height, drawing; each stands on the middle of its foot, 24 units above the lower edge
    'palace': (460, 330, palace), 'barracks': (290, 170, barracks), 'tavern': (250, 210, tavern),
    'market': (250, 170, market), 'farm': (270, 150, farm), 'mine': (260, 170, mine),
    'blacksmith': (250, 230, blacksmith), 'academy': (290, 220, academy), 'arena': (280, 160, arena), 'gate':
        (340, 280, lambda: gate(300, '都城')), 'pagoda': (180, 300, lambda: hall(104, 6, 'jade', 3, 14, 28)),
    'house': (150, 110, lambda: hall(96, 1, 'clay', 3, 8, 30))
}
for name, (width, height, drawing) in BUILDINGS.items():
    picture('mainCity', 'city_' + name, width, height, use(drawing(), width / 2, height - 24))


def roofs(y, size, seed, haze, gap=1.16, skip=(430, 850)):
    """A row of the people's houses, paler with distance."""
    row, x, dice = '', -20, random.Random(seed)
    while x < 1300:
        width = size * dice.uniform(0.85, 1.25)
        if not skip[0] < x < skip[1]:
            row += use(
                hall(width, dice.choice((1, 1, 2)), dice.choice(('clay', 'clay', 'red', 'blue')), 3, 4,
                     size * 0.3, 0.9, False), x, y + dice.uniform(-3, 3))
        x += width * gap
    return group(row, filter=tint('#e8d3a8', haze))


def street(d, edges):
    return (path(d, fill=linear((0, '#cbb994'),
                                (1, '#93805f'), box=(0, 330, 0, 720)), filter=grain(0.5, 0.22)) +
            path(edges, fill='none', stroke='#5a4a34', stroke_width=5, opacity=0.55) +
            path(edges, fill='none', stroke='#efe2c2', stroke_width=2.4, opacity=0.8))


def ground(w=1280, h=720):
    """Morning over the city: mountains and mist, the wall, roofs and gardens, and the avenue to the palace."""
    rows = [330 + 390 * (i / 16)**1.35 for i in range(17)]
    slabs = ''.join(f'M{640 - 62 - 100 * (y - 330) / 390:.0f} {y:.0f}H{640 + 62 + 100 * (y - 330) / 390:.0f}'
                    for y in rows)
    slabs += ''.join(f'M{640 + t * 62:.0f} 330L{640 + t * 162:.0f} 720' for t in (-0.6, -0.2, 0.2, 0.6))
    hedge = ''.join(
        tree(x, y, size, i + 40, i % 5 == 2)
        for i, (x, y, size) in enumerate((640 + side * (72 + (y - 330) * 0.27), y, 22 + (y - 330) * 0.085)
                                         for y in (416, 446, 566, 620, 684) for side in (-1, 1)))
    return ''.join(
        (rect(0, 0, w, h, fill=linear((0, '#4f86ac'), (0.25, '#a5c8d0'),
                                      (0.45, '#f7dfb0'))), sun(1020, 130, 34, '#fff3cf', '#ffd48a'),
         sky_clouds(w, 300, '#ffffff', 12, '.004 .016', 3.2, -1.7,
                    0.8), range_(w, 300, 210, 5, '#7895ab', '#e6dfc4', 1.5),
         mist(w, 210, 90, '#f8e8c6', 0.7,
              4), range_(w, 340, 150, 17, '#4f7285', '#c9cba8',
                         1.3), mist(w, 250, 90, '#f6e6c2', 0.85,
                                    8), rect(0, 326, w, 394, fill=linear('#a3a868', '#77894a', '#4f6a37')),
         rect(0, 330, w, 390, fill='#3a4a22', opacity=0.45,
              filter=wash('.02 .05', 4, 9, 3,
                          -1.5)),
         group(use(wall(1300, 26, 70), 640, 338),
               *(use(hall(52, 2, 'clay', 3, 0, 14, 1, False), x, 314) for x in (40, 250, 1030, 1240)),
               filter=tint('#f0dcb4', 0.5)), roofs(352, 44, 3, 0.42),
         *(tree(x, 366, 26, x, x % 3 == 0) for x in range(16, 1280, 62) if not 440 < x < 840),
         roofs(384, 60, 8, 0.26, 1.5, (400, 880)),
         *(tree(x, 398, 34, x, x % 4 == 0) for x in range(40, 1280, 92) if not 420 < x < 860),
         street('M0 482H1280V524H0Z', 'M0 482H1280M0 524H1280'),
         street('M578 330H702L802 720H478Z', 'M578 330L478 720M702 330L802 720'),
         path(slabs, fill='none', stroke='#5f5037', stroke_width=1.2, opacity=0.5), hedge,
         rect(
             0, 0, w, h, fill=linear((0, '#ffdf9c', 0.1), (0.45, '#ffdf9c', 0.16), (0.7, '#ffdf9c', 0),
                                     (1, '#1c2410', 0.4)))))


picture('scene', 'city', 1280, 720, ground())
