"""Symbols of items, currencies and prizes. Each is drawn in a box of 60 x 60, with the given tones."""
from style import *

GOLD = ['#3a1c05', '#7a430d', '#c07a1c', '#e9ac35', '#fbd05e', '#ffe995', '#fffbe0']
SILVER = ['#1c2228', '#3f4a54', '#76858f', '#a9b6bd', '#d0dade', '#eef4f5', '#ffffff']
STEEL = ['#10161c', '#27333d', '#47596a', '#6c8194', '#93a8b8', '#c3d3dd', '#f2f9fc']
WOOD = ['#1e0f06', '#46260f', '#754318', '#a06428', '#c58a45', '#e8bd7c', '#fff0cf']
RICE = ['#3a2b12', '#6d5524', '#a8863e', '#d3b366', '#ecd796', '#faefc6', '#fffdf0']


def solid(d, tone, angle=70, depth=2.2, soft=1.1, shine=0.55, **more):
    """Draws a shape with volume, lit from the upper left. The dark outline keeps it readable at small sizes."""
    return path(d, fill=tone[0], stroke=tone[0], stroke_width=2.4, stroke_linejoin='round',
                fill_rule='evenodd') + path(d, fill_rule='evenodd', fill=linear(
                    tone[5], tone[4], tone[3], tone[2], angle=angle), filter=relief(
                        depth, soft, shine, 18, margin=0.05), **more)


def gleam(x, y, r=5, opacity=0.95):
    """The four-pointed flash of polished metal."""
    q = r * 0.14
    return path(
        f'M{x} {y - r}L{x + q} {y - q}L{x + r} {y}L{x + q} {y + q}L{x} {y + r}L{x - q} {y + q}L{x - r} {y}'
        f'L{x - q} {y - q}Z', fill='#fff', opacity=opacity)


def ground_shadow(rx=22, y=52):
    return ellipse(30, y, rx, 4.5, fill='#000', opacity=0.45, filter=blur(1.6, 0.6))


def ingot(tone):
    """The boat-shaped shoe of gold."""
    hull = 'M4 24C9 27 14 29 17 29H43C46 29 51 27 56 24C57 37 50 49 43 50H17C10 49 3 37 4 24Z'
    dome = 'M16 30C17 17 24 12 30 12C36 12 43 17 44 30C40 35 20 35 16 30Z'
    return (ground_shadow() + solid(hull, tone, 90) + solid(dome, tone, 80, 3, 2) +
            path('M8 30C18 38 42 38 52 30', fill='none', stroke=tone[5], stroke_width=1.4, opacity=0.8) +
            path('M13 42C22 46 38 46 47 42', fill='none', stroke=tone[1], stroke_width=1.2, opacity=0.5) +
            gleam(24, 19, 6) + gleam(49, 30, 4))


def coin(tone, x=30, y=30, r=22, squash=1):
    """A cast coin with its square hole."""
    hole = r * 0.27
    d = (f'M{x - r} {y}A{r} {r * squash} 0 1 1 {x + r} {y}A{r} {r * squash} 0 1 1 {x - r} {y}Z'
         f'M{x - hole} {y - hole * squash}V{y + hole * squash}H{x + hole}V{y - hole * squash}Z')
    rim = f'M{x - r * .8} {y}A{r * .8} {r * .8 * squash} 0 1 1 {x + r * .8} {y}A{r * .8} {r * .8 * squash} 0 1 1 {x - r * .8} {y}Z'
    return path(d, fill=tone[0], stroke=tone[0], stroke_width=2.2, fill_rule='evenodd') + group(
        path(d, fill=linear(tone[5], tone[4], tone[2], angle=60), fill_rule='evenodd'),
        path(rim, fill='none', stroke=tone[5], stroke_width=r * 0.09), filter=relief(
            2, 0.8, 0.6, 16, margin=0.05))


def coins(tone):
    return (ground_shadow() + coin(tone, 36, 42, 16, 0.62) + coin(tone, 35, 35, 16, 0.62) +
            coin(tone, 36, 28, 16, 0.62) + coin(tone, 21, 36, 16) + gleam(14, 26, 5))


def silver_ingots(tone):
    return use(ingot(tone), 13, 1, 0.72) + use(ingot(tone), 1, 17, 0.72) + gleam(16, 27, 5)


def logs(tone):

    def log(x, y):
        bark = f'M{x} {y - 8}L{x + 27} {y - 14}A7 8 0 0 1 {x + 27} {y + 2}L{x} {y + 8}Z'
        return (solid(bark, [mix(c, '#3a1d0a', 0.35) for c in tone], 80) +
                path(f'M{x + 9} {y - 5}L{x + 29} {y - 9.5}M{x + 8} {y + 1}L{x + 27} {y - 3}', stroke=tone[0],
                     stroke_width=1.1, opacity=0.6) + ellipse(x, y, 7, 8, fill=radial(
                         tone[5], tone[4], tone[3]), stroke=tone[1], stroke_width=1.6) +
                ellipse(x, y, 4.2, 5, fill='none', stroke=tone[2], stroke_width=1) +
                ellipse(x, y, 1.7, 2, fill='none', stroke=tone[2], stroke_width=1))

    return ground_shadow(24, 50) + use(log(13, 45) + log(28, 43) + log(20, 29), 0, 3, 0.92)


def grain_sack(tone):
    sack = 'M14 26C6 36 7 52 17 53H43C53 52 54 36 46 26C42 22 18 22 14 26Z'
    seeds = ''.join(
        ellipse(17 + 26 * a, 19 + 6 * b +
                5 * abs(a - 0.5), 2.8, 1.7, fill=mix('#fffdf0', '#e6c677', c), stroke='#8a6a2a',
                stroke_width=0.5, transform=f'rotate({round(90 * b)} {17 + 26 * a:.1f} {21 + 6 * b:.1f})')
        for a, b, c in zip(scatter(3, 34), scatter(4, 34), scatter(5, 34)))
    cloth = tones('#b98f58')
    return (ground_shadow(24, 53) + solid(sack, cloth, 80, 2.4, 2) + path(
        'M13 26C16 14 44 14 47 26C42 30 18 30 13 26Z', fill='#d8b568', stroke=cloth[0], stroke_width=1.6) +
            seeds + path('M13 26C18 31 42 31 47 26', fill='none', stroke=cloth[1], stroke_width=2.4) +
            inscribed('ear', 30, 42, 15, cloth[1]))


def bars(tone):
    """Forged bars, stacked."""

    def bar(x, y):
        return solid(f'M{x} {y}L{x + 5} {y - 7}H{x + 23}L{x + 28} {y}L{x + 25} {y + 9}H{x + 3}Z', tone, 90,
                     1.4) + path(f'M{x} {y}L{x + 5} {y - 7}H{x + 23}L{x + 28} {y}Z', fill=linear(
                         tone[6], tone[4]), opacity=0.85)

    return ground_shadow(25, 50) + bar(3, 40) + bar(29, 40) + bar(16, 25) + gleam(24, 20, 5)


def crystal(tone):
    left, right, base = '30 4', '47 22', '30 56'
    return (ground_shadow(14, 54) + path(f'M{left}L{right}L42 40L{base}L18 40L13 22Z', fill=tone[3],
                                         stroke=tone[0], stroke_width=2.6, stroke_linejoin='round') +
            path('M30 4L13 22L24 24Z', fill=tone[6]) + path('M30 4L24 24L36 24Z', fill=tone[5]) +
            path('M30 4L36 24L47 22Z', fill=tone[4]) + path('M13 22L24 24L18 40Z', fill=tone[4]) +
            path('M24 24H36L30 56Z', fill=linear(tone[4], tone[2])) +
            path('M24 24L18 40L30 56Z', fill=linear(tone[3], tone[1])) +
            path('M36 24L42 40L30 56Z', fill=tone[2]) + path('M47 22L36 24L42 40Z', fill=tone[3]) +
            gleam(22, 15, 6))


def flame(tone):
    """A spirit: what is left of heroes and weapons."""
    outer = 'M30 3C33 13 49 20 48 37C47 49 39 56 30 56C20 56 12 49 12 37C12 29 17 25 19 17C22 20 23 23 23 26C28 20 31 12 30 3Z'
    return (
        path(outer, fill=tone[4], opacity=0.55, filter=blur(3, 0.3)) +
        path(outer, fill=linear(tone[3], tone[4], tone[2]), stroke=tone[0], stroke_width=1.6) +
        path('M31 18C33 26 42 29 41 40C40 47 35 51 30 51C24 51 19 47 19 40C20 33 27 30 31 18Z', fill=linear(
            tone[5], tone[4])) +
        path('M30 33C32 37 36 39 35 44C34 48 32 49 30 49C27 49 25 47 25 44C25 40 29 38 30 33Z', fill=tone[6]))


def crossed(*half):
    """Two crossed weapons, given by one half of the outline from the tip to the butt."""
    corners = [*half, *((-x, y) for x, y in reversed(half))]
    return ''.join('M' + 'L'.join(f'{(x - side * y) * 0.7:.1f} {(side * x + y) * 0.7:.1f}'
                                  for x, y in corners) + 'Z' for side in (1, -1))


# Symbols without text, centred in a box 20 wide.
SIGNS = {
    'swords':
        crossed((0, -14), (1.8, -10.5), (1.8, 6), (4.4, 6), (4.4, 8.4), (1.4, 8.4), (1.4, 13)),
    'star':
        'M0 -10L3 -3.4L9.6 -3L4.5 1.4L6 8.4L0 4.8L-6 8.4L-4.5 1.4L-9.6 -3L-3 -3.4Z',
    'banner':
        'M-7 -10H-4.6V10H-7ZM-3.6 -9H9L5 -3.5L9 2H-3.6Z',
    'flame':
        'M0 -10C2 -5 8 -2 8 4C8 8 4 10 0 10C-4 10 -8 8 -8 4C-8 0 -5 -1 -4 -5C-2 -4 -1 -3 -1 -1C0 -3 0 -7 0 -10Z',
    'rise':
        'M0 -10L8 -2H3.4V3H-3.4V-2H-8ZM-3.4 5H3.4V9H-3.4Z',
    'crown':
        'M-9 -7L-4 -1L0 -9L4 -1L9 -7L7 8H-7Z',
    'coin':
        'M0 -9A9 9 0 1 1 0 9A9 9 0 1 1 0 -9ZM-3 -3V3H3V-3Z',
    'drop':
        'M0 -10C4 -3 8 1 8 4A8 8 0 0 1 -8 4C-8 1 -4 -3 0 -10Z',
    'writing':
        'M-8 -9H8V-6.4H-8ZM-8 -4H6V-1.4H-8ZM-8 1H8V3.6H-8ZM-8 6H1V8.6H-8Z',
    'ear':
        'M-1 10V-4H1V10ZM0 -11Q3.4 -7 0 -3Q-3.4 -7 0 -11ZM1.4 -2Q6 -8 8 -3Q6 1 1.4 2ZM-1.4 -2Q-6 -8 -8 -3Q-6 1 -1.4 2Z'
        'M1.4 4Q6 -2 8 3Q6 7 1.4 8ZM-1.4 4Q-6 -2 -8 3Q-6 7 -1.4 8Z',
}


def inscribed(sign, x, y, size, fill, **attributes):
    """A symbol of SIGNS, or a character, centred at (x, y)."""
    if sign in SIGNS:
        return path(SIGNS[sign], fill=fill, transform=f'translate({x} {y}) scale({size / 20:.3f})')
    return text(sign, x, round(y + 0.36 * size, 1), size, fill=fill, **attributes)


def token(tone, sign='banner'):
    """A commander's tally with its cord."""
    plate = 'M20 12Q30 5 40 12L45 18V50Q30 59 15 50V18Z'
    return (ground_shadow(16, 55) +
            path('M30 12V2M26 4Q30 0 34 4', fill='none', stroke='#b3261e', stroke_width=2.6) +
            solid(plate, tone, 75, 2.4, 1.4) +
            path('M20 20H40V47Q30 52 20 47Z', fill=tone[1], stroke=tone[5], stroke_width=1, opacity=0.85) +
            inscribed(sign, 30, 34, 18, tone[5], font_weight='bold'))


def seal(tone, sign='crown'):
    """A square seal with a beast for a handle."""
    return (ground_shadow(20, 54) +
            solid('M19 30C15 22 19 12 26 11C27 7 33 6 36 10C42 10 46 20 41 30Z', tone, 70, 3, 1.6) +
            path('M26 20Q30 16 34 20M24 26H37', fill='none', stroke=tone[1], stroke_width=1.6) +
            solid('M10 30H50V44H10Z', tone, 90, 2) + solid('M10 45H50V53H10Z', tones('#b3261e'), 90, 1.4) +
            inscribed(sign, 30, 37.5, 12, tone[0]))


def scroll(tone, sign='writing'):
    roll = tones('#8a2a1c')
    return (ground_shadow(22, 53) + solid('M14 10H46V50H14Z', PAPER[:1] + PAPER[1:] + ['#fffaf0'], 90, 1) +
            path('M17 12H43V48H17Z', fill='none', stroke=tone[3], stroke_width=1.2) +
            inscribed(sign, 30, 30, 19, tone[1]) + ''.join(
                solid(f'M9 {y}H51V{y + 7}H9Z', roll, 90, 2.4, 1.4) +
                solid(f'M5 {y + 1.5}H9V{y + 5.5}H5Z', GOLD, 90) +
                solid(f'M51 {y + 1.5}H55V{y + 5.5}H51Z', GOLD, 90) for y in (6, 47)))


def ticket(tone, sign='coin'):
    d = 'M5 16H55V25A5 5 0 0 0 55 35V44H5V35A5 5 0 0 0 5 25Z'
    return group(path(d, fill='#000', opacity=0.4, transform='translate(1 3)', filter=blur(1.4, 0.2)),
                 solid(d, tone, 70, 1.4),
                 path('M10 20H50V40H10Z', fill='none', stroke=tone[6], stroke_width=1, opacity=0.8),
                 path('M17 20V40', stroke=tone[1], stroke_width=1, stroke_dasharray='2 2'),
                 inscribed(sign, 34, 30, 18, tone[0]), transform='rotate(-12 30 30)')


def ore(tone):
    d = 'M8 40L13 24L25 12L40 10L51 24L54 40L43 52H18Z'
    return (ground_shadow(24, 52) + solid(d, [mix(c, '#201a18', 0.4) for c in tone], 60, 2.6, 1) + path(
        'M13 24L25 12L30 26L20 38ZM30 26L40 10L51 24L42 34ZM20 38L30 26L42 34L36 50Z', fill=tone[4],
        opacity=0.28) + ''.join(
            path(f'M{x} {y}l4 -5l4 4l-3 6z', fill=linear(tone[6], tone[4]), stroke=tone[1], stroke_width=0.6)
            for x, y in ((18, 30), (33, 22), (40, 40), (25, 46))) + gleam(37, 19, 4))


def star(tone):
    points = [(30 + (25 if i % 2 == 0 else 11) * math.sin(i * math.pi / 5),
               32 - (25 if i % 2 == 0 else 11) * math.cos(i * math.pi / 5)) for i in range(10)]
    d = 'M' + 'L'.join(f'{x:.1f} {y:.1f}' for x, y in points) + 'Z'
    return (path(d, fill=tone[4], opacity=0.5, filter=blur(3, 0.3)) + solid(d, tone, 60, 3, 2) +
            gleam(22, 22, 5))


def orb(tone):
    return (ground_shadow(15, 54) +
            circle(30, 30, 22, fill=radial(tone[6], tone[5], tone[4], tone[3], tone[1], x=0.36, y=0.3,
                                           r=0.75), stroke=tone[0], stroke_width=2) +
            use(cloud(26, tone[6], 1.6), 29, 34, opacity=0.6) +
            ellipse(22, 18, 7, 4, fill='#fff', opacity=0.7, transform='rotate(-30 22 18)'))


# ---- what heroes carry


def blade(tone, hilt=GOLD):
    return group(solid('M26 2L30 -6L34 2L33.4 38H26.6Z', tone, 0, 1.6),
                 path('M30 -2V38', stroke=tone[1], stroke_width=1.2, opacity=0.7),
                 solid('M18 37Q30 33 42 37L40 42Q30 39 20 42Z', hilt, 90),
                 solid('M27.4 42H32.6V56H27.4Z', tones('#7a2318'), 0),
                 solid('M30 55A4 4 0 1 1 30 63A4 4 0 1 1 30 55Z', hilt),
                 path('M33 60Q40 62 38 70', fill='none', stroke='#c4301f', stroke_width=2.4),
                 transform='rotate(38 30 30)') + gleam(46, 13, 5)


def sabre(tone, hilt=GOLD):
    """Broad and curved, with seven stars in its blade."""
    return group(solid('M27 38C27 26 22 14 23 2C24 -5 29 -9 37 -12C41 4 39 22 35 38Z', tone, 0, 1.8),
                 path('M36 -6C38 8 36 24 33 37', fill='none', stroke=tone[1], stroke_width=1.2, opacity=0.7),
                 *(circle(28.4 + 0.5 * (i % 2), 33 - 5.4 * i, 1.5, fill=hilt[6], stroke=hilt[1], stroke_width=0.6)
                   for i in range(7)),
                 solid('M19 37H43V42H19Z', hilt, 90),
                 solid('M28 42H34V55H28Z', tones('#23304a'), 0),
                 path('M31 54.5A4.6 4.6 0 1 1 30.9 54.5', fill='none', stroke=hilt[1], stroke_width=4),
                 path('M31 54.5A4.6 4.6 0 1 1 30.9 54.5', fill='none', stroke=hilt[4], stroke_width=2.2),
                 transform='rotate(38 30 30)') + gleam(51, 8, 5)


def polearm(head, tone):
    return group(
        solid('M28.6 12H31.4V72H28.6Z', tones('#6b3a1e'), 0, 1.2), head,
        path('M25 17Q30 26 35 17Q38 27 33 31Q30 27 27 31Q22 27 25 17Z', fill='#c4301f', stroke='#4a0f0a',
             stroke_width=0.8), transform='rotate(40 30 30) translate(3 2) scale(.9)') + gleam(47, 14, 4.4)


def spear(tone):
    return polearm(solid('M30 -14L36 4L32 17H28L24 4Z', tone, 0, 2), tone)


def serpent(tone):
    """A spear whose blade winds and ends in two points."""
    return polearm(
        solid(
            'M34 17Q39 12 35.4 7Q31.6 2 35.4 -3Q38.6 -7 36.4 -11L39 -17L31.6 -12.4L25 -16L28 -9Q30.6 -6 27.6 -2'
            'Q23 3 27 8Q30 12 26.6 17Z', tone, 0, 2), tone)


def halberd(tone):
    return polearm(
        solid('M30 -16L34 -2L32 17H28L26 -2Z', tone, 0, 2) +
        solid('M33 -2Q50 -6 47 14Q44 8 33 10Z', tone, 30, 2), tone)


def glaive(tone):
    return polearm(solid('M28 17C26 4 30 -10 42 -18C50 -8 46 8 33 17Z', tone, 20, 2), tone)


def bow(tone):
    """A drawn bow whose tips bend forward, with an arrow that points up to the right."""
    limbs = (
        'M42 30C42.5 18 36 9 28.5 4.5C25.5 2 25 -1 28 -4.5L24.5 -6C19.5 -1.5 20 4 24 7.5C32 13.5 36.5 20 36 30'
        'C36.5 40 32 46.5 24 52.5C20 56 19.5 61.5 24.5 66L28 64.5C25 61 25.5 58 28.5 55.5C36 51 42.5 42 42 30Z'
    )
    return group(path('M23.5 0L9 30L23.5 60', fill='none', stroke='#fff4d8', stroke_width=1.5),
                 solid(limbs, tone, 20, 2), solid('M35 24.5H42.6V35.5H35Z', tones('#8a2a1c'), 0, 1.4),
                 solid('M7 28.9H53V31.1H7Z', tones('#a06a34'), 90, 1),
                 solid('M51 24.6L64 30L51 35.4L53.6 30Z', STEEL, 90, 1.6),
                 path('M9 30L3 24H13L18 30L13 36H3Z', fill='#c4301f', stroke='#3a0d08', stroke_width=1),
                 transform='rotate(-45 30 30)')


def cuirass(tone):
    """A coat of plates: breast with its mirror, guards on the shoulders, a belt and a skirt."""
    guards = ''.join(
        solid(
            f'M{30 - side * 13} {y}Q{30 - side * 24} {y} {30 - side * (27 + i)} {y + 11}L{30 - side * 16} {y + 12}Z',
            tone, 70, 1.8) for i, y in ((2, 22), (1, 16), (0, 9)) for side in (1, -1))
    skirt = ''.join(
        solid(f'M{x} 41H{x + 8.4}L{x + 8.4 + lean} {low}H{x + lean - 0.6}Z', tone, 90, 1.8)
        for x, lean, low in ((12, -4, 55), (39.6, 4, 55), (21.2, -1.2, 58), (30.4, 1.2, 58)))
    return (ground_shadow(20, 57) + skirt + guards +
            solid('M17 9L23 6Q30 15 37 6L43 9Q41 24 44 40Q30 44 16 40Q19 24 17 9Z', tone, 70, 2.6, 1.6) +
            path('M18.6 28Q30 33 41.4 28M17.6 34Q30 39 42.4 34', fill='none', stroke=tone[1],
                 stroke_width=1.2, opacity=0.7) +
            solid('M30 15.4A6.6 6.6 0 1 1 30 28.6A6.6 6.6 0 1 1 30 15.4Z', GOLD, 60, 2) +
            solid('M14.6 37.4Q30 42 45.4 37.4V42.4Q30 47 14.6 42.4Z', tones('#b3261e'), 90, 1.4) +
            solid('M27 39.4H33V45.4H27Z', GOLD, 60, 1.4))


def war_helmet(tone):
    return (ground_shadow(18, 54) + path(
        'M30 10C34 0 48 -2 54 6C46 6 42 10 44 16Z', fill='#c4301f', stroke='#4a0f0a', stroke_width=1) + solid(
            'M11 36C11 18 20 9 30 9C40 9 49 18 49 36L52 50L44 54L42 40H18L16 54L8 50Z', tone, 60, 2.8, 1.8) +
            solid('M9 33Q30 24 51 33V40Q30 31 9 40Z', GOLD, 90, 2) + solid('M30 20L35 30L30 38L25 30Z', GOLD))


def boots(tone):
    one = (solid('M4 6H20L19 30Q34 32 35 42V46H4Z', tone, 60, 2.4, 1.4) +
           path('M4 43H35V47H4Z', fill='#1a0f0a') + path('M5 12H20', stroke=GOLD[4], stroke_width=3))
    return ground_shadow(22, 53) + use(one, 22, 3) + use(one, 4, 8)


def pendant(tone):
    disc = 'M12 33A18 18 0 1 1 48 33A18 18 0 1 1 12 33ZM24 33A6 6 0 1 1 36 33A6 6 0 1 1 24 33Z'
    return (path('M30 15C24 6 28 0 30 0C32 0 36 6 30 15', fill='none', stroke='#c4301f', stroke_width=2) +
            solid(disc, tone, 60, 2.4, 1.6) +
            path('M27 51L24 60M30 51V62M33 51L36 60', stroke='#c4301f', stroke_width=2.2) +
            path('M17 30A14 14 0 0 1 28 20', fill='none', stroke='#fff', stroke_width=2, opacity=0.8,
                 stroke_linecap='round'))


def book(tone, sign='兵'):
    return group(solid('M12 6H48V54H12Z', tone, 60, 1.6),
                 path('M48 8H51V56H15V54', fill='#efe2c4', stroke='#5b452b', stroke_width=1),
                 path('M17 6V54M12 12H17M12 24H17M12 36H17M12 48H17', stroke=tone[6], stroke_width=1.2),
                 path('M26 11H42V40H26Z', fill='#f6edd2', stroke=tone[1], stroke_width=1),
                 inscribed(sign, 34, 26.5, 15, '#231d19', font_weight='bold'), transform='rotate(-6 30 30)')


def elixir(tone):
    return (
        ground_shadow(15, 55) +
        solid('M25 14H35V24C46 28 48 52 38 55H22C12 52 14 28 25 24Z',
              ['#2c3a40', '#4b5f66', '#7f989e', '#a9c2c6', '#cfe2e3', '#eff8f8', '#ffffff'], 60, 2.4, 1.6) +
        path('M17 38C24 34 36 42 43 37C44 47 42 52 37 53H23C18 52 16 47 17 38Z', fill=linear(
            tone[5], tone[3], tone[2])) + solid('M23 8H37V16H23Z', tones('#b3261e')) +
        ellipse(23, 36, 2.4, 7, fill='#fff', opacity=0.7))


def chest(tone):
    return (ground_shadow(25, 53) + solid('M6 30H54V52H6Z', tones('#7a3a1c'), 90, 2) +
            solid('M6 28C6 14 14 10 30 10C46 10 54 14 54 28Z', tones('#94491f'), 90, 3, 2) +
            ''.join(solid(f'M{x} 11H{x + 6}V52H{x}Z', tone, 0, 1.6) for x in (12, 42)) +
            solid('M5 27H55V32H5Z', tone, 90, 1.6) + solid('M25 24H35V38Q30 41 25 38Z', tone, 60, 2.2) +
            circle(30, 31, 2.2, fill='#2a0f06') + gleam(48, 17, 5))


def steed(tone):
    """A horse's head with its bridle."""
    d = 'M20 58C18 40 24 30 22 26L10 36Q4 36 4 29L18 12Q22 6 30 6L32 0L37 7C50 14 56 34 54 58Z'
    mane = 'M32 0L37 7C50 14 58 34 56 58H46C50 40 44 22 32 10Z'
    return (solid(d, tone, 60, 3, 2) +
            path(mane, fill=linear(tone[1], tone[0]), stroke=tone[0], stroke_width=1) +
            circle(23, 17, 2.2, fill='#120806') + circle(22.4, 16.4, 0.8, fill='#fff') +
            path('M13 18L21 28M22 26Q32 22 33 8M21 27Q32 34 46 32', fill='none', stroke='#b3261e',
                 stroke_width=2.6) + circle(21.6, 26.6, 2.6, fill=GOLD[4], stroke=GOLD[1], stroke_width=1) +
            circle(8, 30, 1, fill='#120806'))


def peach(tone):
    return (ground_shadow(17, 54) + solid(
        'M30 14C40 4 56 14 52 32C49 46 38 54 30 55C22 54 11 46 8 32C4 14 20 4 30 14Z', tone, 60, 3, 3) +
            path('M30 14C27 28 28 42 30 55', fill='none', stroke=tone[2], stroke_width=1.6, opacity=0.6) +
            solid('M30 14C20 2 10 6 8 10C14 18 24 18 30 14ZM30 14C38 4 48 4 52 10C46 16 36 18 30 14Z',
                  tones('#5c9a3c'), 60, 1.4))
