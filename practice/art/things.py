"""Things that are owned, spent and won. Each is drawn in a box of 60 x 60, in the tones that it is given."""
from style import *

GOLD = ['#3a1c05', '#7a430d', '#c07a1c', '#e9ac35', '#fbd05e', '#ffe995', '#fffbe0']
SILVER = ['#1c2228', '#3f4a54', '#76858f', '#a9b6bd', '#d0dade', '#eef4f5', '#ffffff']
STEEL = ['#10161c', '#27333d', '#47596a', '#6c8194', '#93a8b8', '#c3d3dd', '#f2f9fc']
WOOD = ['#1e0f06', '#46260f', '#754318', '#a06428', '#c58a45', '#e8bd7c', '#fff0cf']
RICE = ['#3a2b12', '#6d5524', '#a8863e', '#d3b366', '#ecd796', '#faefc6', '#fffdf0']


def solid(d, tone, angle=70, depth=2.2, soft=1.1, shine=.55, **more):
    """A shape with body: lit from the upper left, with a dark outline that keeps it legible when small."""
    return (path(d, fill=tone[0], stroke=tone[0], stroke_width=2.4, stroke_linejoin='round')
            + path(d, fill=linear(tone[5], tone[4], tone[3], tone[2], angle=angle),
                   filter=relief(depth, soft, shine, 18, margin=.05), **more))


def gleam(x, y, r=5, opacity=.95):
    """The four-pointed flash of polished metal."""
    q = r * .14
    return path(f'M{x} {y - r}L{x + q} {y - q}L{x + r} {y}L{x + q} {y + q}L{x} {y + r}L{x - q} {y + q}L{x - r} {y}'
                f'L{x - q} {y - q}Z', fill='#fff', opacity=opacity)


def ground_shadow(rx=22, y=52):
    return ellipse(30, y, rx, 4.5, fill='#000', opacity=.45, filter=blur(1.6, .6))


def ingot(tone):
    """The boat-shaped shoe of gold."""
    hull = 'M4 24C9 27 14 29 17 29H43C46 29 51 27 56 24C57 37 50 49 43 50H17C10 49 3 37 4 24Z'
    dome = 'M16 30C17 17 24 12 30 12C36 12 43 17 44 30C40 35 20 35 16 30Z'
    return (ground_shadow() + solid(hull, tone, 90) + solid(dome, tone, 80, 3, 2)
            + path('M8 30C18 38 42 38 52 30', fill='none', stroke=tone[5], stroke_width=1.4, opacity=.8)
            + path('M13 42C22 46 38 46 47 42', fill='none', stroke=tone[1], stroke_width=1.2, opacity=.5)
            + gleam(24, 19, 6) + gleam(49, 30, 4))


def coin(tone, x=30, y=30, r=22, squash=1):
    """A cast coin with its square hole."""
    hole = r * .27
    d = (f'M{x - r} {y}A{r} {r * squash} 0 1 1 {x + r} {y}A{r} {r * squash} 0 1 1 {x - r} {y}Z'
         f'M{x - hole} {y - hole * squash}V{y + hole * squash}H{x + hole}V{y - hole * squash}Z')
    rim = f'M{x - r * .8} {y}A{r * .8} {r * .8 * squash} 0 1 1 {x + r * .8} {y}A{r * .8} {r * .8 * squash} 0 1 1 {x - r * .8} {y}Z'
    return (path(d, fill=tone[0], stroke=tone[0], stroke_width=2.2, fill_rule='evenodd')
            + group(path(d, fill=linear(tone[5], tone[4], tone[2], angle=60), fill_rule='evenodd'),
                    path(rim, fill='none', stroke=tone[5], stroke_width=r * .09), filter=relief(2, .8, .6, 16, margin=.05)))


def coins(tone):
    return (ground_shadow() + coin(tone, 36, 42, 16, .62) + coin(tone, 35, 35, 16, .62) + coin(tone, 36, 28, 16, .62)
            + coin(tone, 21, 36, 16) + gleam(14, 26, 5))


def silver_ingots(tone):
    return use(ingot(tone), 13, 1, .72) + use(ingot(tone), 1, 17, .72) + gleam(16, 27, 5)


def logs(tone):
    def log(x, y):
        bark = f'M{x} {y - 8}L{x + 27} {y - 14}A7 8 0 0 1 {x + 27} {y + 2}L{x} {y + 8}Z'
        return (solid(bark, [mix(c, '#3a1d0a', .35) for c in tone], 80)
                + path(f'M{x + 9} {y - 5}L{x + 29} {y - 9.5}M{x + 8} {y + 1}L{x + 27} {y - 3}', stroke=tone[0],
                       stroke_width=1.1, opacity=.6)
                + ellipse(x, y, 7, 8, fill=radial(tone[5], tone[4], tone[3]), stroke=tone[1], stroke_width=1.6)
                + ellipse(x, y, 4.2, 5, fill='none', stroke=tone[2], stroke_width=1)
                + ellipse(x, y, 1.7, 2, fill='none', stroke=tone[2], stroke_width=1))
    return ground_shadow(24, 50) + log(13, 45) + log(28, 43) + log(20, 29)


def grain_sack(tone):
    sack = 'M14 26C6 36 7 52 17 53H43C53 52 54 36 46 26C42 22 18 22 14 26Z'
    seeds = ''.join(ellipse(17 + 26 * a, 19 + 6 * b + 5 * abs(a - .5), 2.8, 1.7, fill=mix('#fffdf0', '#e6c677', c),
                            stroke='#8a6a2a', stroke_width=.5, transform=f'rotate({round(90 * b)} {17 + 26 * a:.1f} {21 + 6 * b:.1f})')
                    for a, b, c in zip(scatter(3, 34), scatter(4, 34), scatter(5, 34)))
    cloth = tones('#b98f58')
    return (ground_shadow(24, 53) + solid(sack, cloth, 80, 2.4, 2)
            + path('M13 26C16 14 44 14 47 26C42 30 18 30 13 26Z', fill='#d8b568', stroke=cloth[0], stroke_width=1.6)
            + seeds + path('M13 26C18 31 42 31 47 26', fill='none', stroke=cloth[1], stroke_width=2.4)
            + text('米', 30, 47, 16, fill=cloth[1], opacity=.85))


def bars(tone):
    """Forged bars, stacked."""
    def bar(x, y):
        return (solid(f'M{x} {y}L{x + 5} {y - 7}H{x + 23}L{x + 28} {y}L{x + 25} {y + 9}H{x + 3}Z', tone, 90, 1.4)
                + path(f'M{x} {y}L{x + 5} {y - 7}H{x + 23}L{x + 28} {y}Z', fill=linear(tone[6], tone[4]), opacity=.85))
    return ground_shadow(25, 50) + bar(3, 40) + bar(29, 40) + bar(16, 25) + gleam(24, 20, 5)


def crystal(tone):
    left, right, base = '30 4', '47 22', '30 56'
    return (ground_shadow(14, 54) + path(f'M{left}L{right}L42 40L{base}L18 40L13 22Z', fill=tone[3], stroke=tone[0], stroke_width=2.6,
                 stroke_linejoin='round')
            + path('M30 4L13 22L24 24Z', fill=tone[6]) + path('M30 4L24 24L36 24Z', fill=tone[5])
            + path('M30 4L36 24L47 22Z', fill=tone[4]) + path('M13 22L24 24L18 40Z', fill=tone[4])
            + path('M24 24H36L30 56Z', fill=linear(tone[4], tone[2])) + path('M24 24L18 40L30 56Z', fill=linear(tone[3], tone[1]))
            + path('M36 24L42 40L30 56Z', fill=tone[2]) + path('M47 22L36 24L42 40Z', fill=tone[3])
            + gleam(22, 15, 6))


def flame(tone):
    """A spirit: what is left of heroes and weapons."""
    outer = 'M30 3C33 13 49 20 48 37C47 49 39 56 30 56C20 56 12 49 12 37C12 29 17 25 19 17C22 20 23 23 23 26C28 20 31 12 30 3Z'
    return (path(outer, fill=tone[4], opacity=.55, filter=blur(3, .3))
            + path(outer, fill=linear(tone[3], tone[4], tone[2]), stroke=tone[0], stroke_width=1.6)
            + path('M31 18C33 26 42 29 41 40C40 47 35 51 30 51C24 51 19 47 19 40C20 33 27 30 31 18Z', fill=linear(tone[5], tone[4]))
            + path('M30 33C32 37 36 39 35 44C34 48 32 49 30 49C27 49 25 47 25 44C25 40 29 38 30 33Z', fill=tone[6]))


def token(tone, sign='令'):
    """A commander's tally with its cord."""
    plate = 'M20 12Q30 5 40 12L45 18V50Q30 59 15 50V18Z'
    return (ground_shadow(16, 55) + path('M30 12V2M26 4Q30 0 34 4', fill='none', stroke='#b3261e', stroke_width=2.6)
            + solid(plate, tone, 75, 2.4, 1.4)
            + path('M20 20H40V47Q30 52 20 47Z', fill=tone[1], stroke=tone[5], stroke_width=1, opacity=.85)
            + text(sign, 30, 42, 18, fill=tone[5], font_weight='bold'))


def seal(tone, sign='印'):
    """A square seal with a beast for a handle."""
    return (ground_shadow(20, 54)
            + solid('M19 30C15 22 19 12 26 11C27 7 33 6 36 10C42 10 46 20 41 30Z', tone, 70, 3, 1.6)
            + path('M26 20Q30 16 34 20M24 26H37', fill='none', stroke=tone[1], stroke_width=1.6)
            + solid('M10 30H50V44H10Z', tone, 90, 2) + solid('M10 45H50V53H10Z', tones('#b3261e'), 90, 1.4)
            + text(sign, 30, 42, 12, fill=tone[0], opacity=.8))


def scroll(tone, sign='卷'):
    roll = tones('#8a2a1c')
    return (ground_shadow(22, 53) + solid('M14 10H46V50H14Z', PAPER[:1] + PAPER[1:] + ['#fffaf0'], 90, 1)
            + path('M17 12H43V48H17Z', fill='none', stroke=tone[3], stroke_width=1.2) + text(sign, 30, 37, 19, fill=tone[1])
            + ''.join(solid(f'M9 {y}H51V{y + 7}H9Z', roll, 90, 2.4, 1.4) + solid(f'M5 {y + 1.5}H9V{y + 5.5}H5Z', GOLD, 90)
                      + solid(f'M51 {y + 1.5}H55V{y + 5.5}H51Z', GOLD, 90) for y in (6, 47)))


def ticket(tone, sign='券'):
    d = 'M5 16H55V25A5 5 0 0 0 55 35V44H5V35A5 5 0 0 0 5 25Z'
    return group(path(d, fill='#000', opacity=.4, transform='translate(1 3)', filter=blur(1.4, .2)), solid(d, tone, 70, 1.4),
                 path('M10 20H50V40H10Z', fill='none', stroke=tone[6], stroke_width=1, opacity=.8),
                 path('M17 20V40', stroke=tone[1], stroke_width=1, stroke_dasharray='2 2'),
                 text(sign, 34, 37, 18, fill=tone[0]), transform='rotate(-12 30 30)')


def ore(tone):
    d = 'M8 40L13 24L25 12L40 10L51 24L54 40L43 52H18Z'
    return (ground_shadow(24, 52) + solid(d, [mix(c, '#201a18', .4) for c in tone], 60, 2.6, 1)
            + path('M13 24L25 12L30 26L20 38ZM30 26L40 10L51 24L42 34ZM20 38L30 26L42 34L36 50Z', fill=tone[4], opacity=.28)
            + ''.join(path(f'M{x} {y}l4 -5l4 4l-3 6z', fill=linear(tone[6], tone[4]), stroke=tone[1], stroke_width=.6)
                      for x, y in ((18, 30), (33, 22), (40, 40), (25, 46))) + gleam(37, 19, 4))


def star(tone):
    points = [(30 + (25 if i % 2 == 0 else 11) * math.sin(i * math.pi / 5), 32 - (25 if i % 2 == 0 else 11) * math.cos(i * math.pi / 5))
              for i in range(10)]
    d = 'M' + 'L'.join(f'{x:.1f} {y:.1f}' for x, y in points) + 'Z'
    return path(d, fill=tone[4], opacity=.5, filter=blur(3, .3)) + solid(d, tone, 60, 3, 2) + gleam(22, 22, 5)


def orb(tone):
    return (ground_shadow(15, 54) + circle(30, 30, 22, fill=radial(tone[6], tone[5], tone[4], tone[3], tone[1], x=.36, y=.3, r=.75),
                                            stroke=tone[0], stroke_width=2)
            + use(cloud(26, tone[6], 1.6), 29, 34, opacity=.6) + ellipse(22, 18, 7, 4, fill='#fff', opacity=.7,
                                                                          transform='rotate(-30 22 18)'))
