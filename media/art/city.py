"""The buildings of the home city, each on its own."""
from album import picture
from landscape import *
from things import bars, gleam, grain_sack, logs, steed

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


def post_house():
    return (use(hall(136, 2, 'red', 5, 10, 36, 1), -8, 0) + ''.join(lantern(x, -44, 6.5) for x in (-68, -34, 18, 52)) +
            banner(76, 2, 96, '#27407a', '驿'))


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
    def plot(x, y, colour):
        crop = ''.join(f'M{x + 4 - k * 2} {y + k * 5}h62' for k in (1, 2, 3))
        return (path(f'M{x} {y}h72l-8 21h-72Z', fill=colour, stroke='#6b5226', stroke_width=2.4) +
                path(crop, stroke=mix(colour, '#2a3a10', 0.5), stroke_width=3, stroke_dasharray='3 3'))

    colours = ('#e0c054', '#8fb04a', '#d6b246', '#9fbc52', '#e6ca62', '#7fa648')
    return (use(hall(104, 1, 'clay', 3, 6, 30), 24, -44) + tree(-72, -42, 56, 3) +
            ''.join(plot(-104 + i % 3 * 76 - i // 3 * 9, -42 + i // 3 * 24, colour) for i, colour in enumerate(colours)) +
            use(grain_sack(WOODEN), 82, -74, 0.6))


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
    return (rect(40, -100, 18, 60, fill=linear('#8a7f76', '#4a423c'), stroke='#1f1a17', stroke_width=1.4) +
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


def residence():
    return (use(hall(96, 1, 'clay', 3, 6, 28), -52, -34) + use(hall(90, 1, 'red', 3, 6, 28), 62, -28) +
            tree(4, -22, 46, 5) + use(hall(112, 1, 'clay', 3, 8, 32), -4, 6) + tree(-92, 4, 42, 8, True) +
            lantern(-40, -26, 4.5) + lantern(34, -26, 4.5))


def mill():
    """Without the wheel, which rotates and is a separate picture."""
    return (use(hall(120, 1, 'clay', 3, 10, 36), -24, 0) + use(logs(tones('#a06428')), 52, -40, 0.86) +
            use(logs(tones('#8a5224')), -128, -34, 0.7) +
            path('M28 -4L70 -4L74 2H24Z', fill='#4a2a14') + tree(-104, -6, 44, 13))


def drill_ground():
    yard = 'M-128 0L-96 -48H96L128 0Z'
    dummies = ''.join(
        use(path('M0 0V-34M-11 -24H11', stroke='#4a2810', stroke_width=3.4) +
            circle(0, -39, 6, fill='#c9a15c', stroke='#4a2810', stroke_width=1) +
            ellipse(0, -18, 7, 9, fill='#b98a44', stroke='#4a2810', stroke_width=1), x, y)
        for x, y in ((-52, -14), (-18, -18), (16, -14)))
    targets = ''.join(
        use(''.join(circle(0, -20, r, fill=f) for r, f in ((13, '#f0e6cc'), (9, '#c4301f'), (5, '#f0e6cc'),
                                                           (2.4, '#c4301f'))) +
            path('M-8 -9L-12 0M8 -9L12 0', stroke='#3a2010', stroke_width=2.4), x, y)
        for x, y in ((58, -16), (88, -8)))
    return (path(yard, fill=linear('#d9c08c', '#a98a58'), stroke='#5a4326', stroke_width=2, filter=grain(0.5, 0.2)) +
            use(hall(104, 1, 'blue', 3, 8, 30), 0, -44) + banner(-104, -30, 84, '#27407a', '练') +
            banner(104, -34, 78, '#27407a') + dummies + targets)


def camp():

    def tent(x, y, size, colour):
        tone = tones(colour)
        return use(
            ellipse(0, 0, 44, 7, fill='#000', opacity=0.3, filter=blur(2, 0.4)) +
            path('M-40 0L-8 -46L0 -52L8 -46L40 0Z', fill=linear(tone[5], tone[3], tone[2], angle=0), stroke=tone[0],
                 stroke_width=1.6) + path('M0 -50L-9 0H9Z', fill='#2a140a') +
            path('M0 -50L-14 0M0 -50L14 0', stroke=tone[1], stroke_width=1.4, opacity=0.7) +
            path('M0 -52V-68l15 5l-15 5', fill='#c4301f', stroke='#2a140a', stroke_width=1.4), x, y, size)

    fire = (path('M-13 2L13 -3M-13 -3L13 2', stroke='#3a2010', stroke_width=4) +
            circle(0, -10, 22, fill=radial((0, '#ffb040', 0.8), (1, '#ff6a20', 0))) +
            path('M-7 0Q-11 -10 -3 -17Q-3 -11 1 -13Q1 -20 5 -25Q10 -12 7 0Z', fill=linear('#ffe27a', '#f2722a')))
    return (tent(-74, -26, 0.94, '#b9a27a') + tent(4, -34, 1.05, '#a3472e') + tent(82, -24, 0.94, '#b9a27a') +
            tent(-38, 4, 1, '#c7b48c') + use(fire, 18, 4) + banner(96, 6, 72, '#8c1f16', '兵'))


def stable():
    rails = path('M-124 -16H-44M-124 -6H-44M-120 2V-24M-96 2V-24M-72 2V-24M-48 2V-24', stroke='#6b4020',
                 stroke_width=4, fill='none')
    return (use(hall(128, 1, 'clay', 5, 6, 34, 0.4), 26, 0) + use(steed(tones('#9a6a4a')), -112, -62, 0.8) +
            use(steed(tones('#5c5048')), -82, -60, 0.76) + rails + use(grain_sack(tones('#c9b060')), 84, -30, 0.56))


def shrine():
    return (use(hall(110, 2, 'gold', 3, 30, 32), 0, 0) + tree(-92, 4, 52, 21, True) + tree(92, 4, 48, 24, True) +
            ''.join(lantern(x, -40, 5) for x in (-36, 36)))


BUILDINGS = {  # drawing width and height, display scale, and drawing function
    'palace': (460, 250, 0.72, palace),
    'barracks': (280, 120, 0.56, barracks),
    'post': (220, 160, 0.6, post_house),
    'market': (220, 130, 0.62, market),
    'farm': (256, 130, 0.64, farm),
    'mine': (244, 140, 0.56, mine),
    'blacksmith': (220, 120, 0.66, blacksmith),
    'academy': (310, 160, 0.62, academy),
    'arena': (270, 130, 0.62, arena),
    'pagoda': (136, 200, 0.66, lambda: hall(104, 6, 'jade', 3, 14, 28)),
    'residence': (236, 120, 0.6, residence),
    'mill': (250, 110, 0.6, lambda: use(mill(), -14, flip=True)),
    'drill': (272, 130, 0.56, drill_ground),
    'camp': (252, 120, 0.56, camp),
    'stable': (252, 110, 0.58, stable),
    'shrine': (250, 160, 0.62, shrine)
}
BELOW_FOOT = 24  # distance from the origin to the picture's lower edge, with space for the name


def building(name, x, y):
    *_, scale, drawing = BUILDINGS[name]
    return use(drawing(), x, y, scale)


for name, (width, height, scale, _) in BUILDINGS.items():
    width, height = round(width * scale), round(height * scale)
    picture('mainCity', 'city_' + name, width, height + BELOW_FOOT, building(name, width / 2, height))
picture('mainCity', 'city_plate', 60, 22,
        path('M7 1H53L59 11L53 21H7L1 11Z', fill=linear('#4a1c12', '#1f0d09'), fill_opacity=0.92, stroke=BRONZE[4],
             stroke_width=1.2), grid=(12, 0, 36, 22))
