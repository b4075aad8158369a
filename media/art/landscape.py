"""Mountains, mist, clouds and crowds for the large scenes."""
from buildings import *
from style import *


def ridge(width, base, height, seed, sharp=1.0, step=8, floor=None):
    """The outline of a range of hills. Sharp ones have steep peaks."""
    source = random.Random(seed)
    waves = [(source.uniform(0.7, 1.3) * 2**k / width * 5, source.uniform(0, 7), 0.52**k) for k in range(7)]
    points = []
    for i in range(int(width / step) + 2):
        x = i * step
        value = (sum((1 - abs(math.sin(x * f + p)) if k < 3 else math.sin(x * f * 2 + p) * 0.5) * a
                     for k, (f, p, a) in enumerate(waves)) / 1.9)
        points.append((x, base - height * max(value, 0)**sharp))
    floor = base + 400 if floor is None else floor
    return 'M' + number_pairs((0, floor), *points, (width, floor)) + 'Z'


def range_(width, base, height, seed, colour, foot, sharp=1.2, texture=0.5, step=8):
    """Mountains that sink into the mist at their feet, striped like wet ink running down the paper."""
    d = ridge(width, base, height, seed, sharp, step)
    top, low = base - height, base + 40
    body = path(d, fill=linear((0, colour), (1, foot), box=(0, top, 0, low)))
    # The strokes end where the mist hides them, because the noise filter is slow.
    strokes = path(
        ridge(width, base, height, seed, sharp, step, low),
        fill=linear((0, mix(colour, '#000000', 0.55), texture), (1, foot, 0), box=(0, top, 0, low)),
        filter=wash('.05 .007', 5, seed, 3.2, -1.45))
    return body + strokes


def wash(frequency, octaves, seed, contrast, offset, margin=0.02):
    """Masks a shape with cloudy noise."""
    return filter_(
        tag('feTurbulence', type='fractalNoise', baseFrequency=frequency, numOctaves=octaves, seed=seed),
        tag('feColorMatrix', type='matrix', result='noise',
            values=f'0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 {contrast} 0 0 0 {offset}'),
        tag('feComposite', in_='SourceGraphic', in2='noise', operator='in'), margin=margin)


def mist(width, y, height, colour, opacity=0.8, seed=1, frequency='.004 .02'):
    band = rect(0, y, width, height, fill=linear((0, colour, 0), (0.5, colour, opacity), (1, colour, 0)))
    return band + rect(0, y - height * 0.3, width, height * 1.6, fill=linear(
        (0, colour, 0), (0.5, colour, 1), (1, colour, 0)), filter=wash(frequency, 4, seed, 3.4, -1.6))


def sky_clouds(width, height, colour, seed=5, frequency='.003 .014', contrast=3.2, offset=-1.7, opacity=0.8):
    return rect(0, 0, width, height, fill=linear((0, colour, opacity), (1, colour, opacity * 0.5)),
                filter=wash(frequency, 5, seed, contrast, offset))


def soldier(x, y, size, seed, weapon=True):
    """Seen from behind against the light: helmet with its plume, shoulders and a spear."""
    a, b, c = scatter(seed, 3)
    s = size
    d = (
        f'M{x - s * .5:.1f} {y + s}V{y + s * .35:.1f}Q{x - s * .5:.1f} {y + s * .02:.1f} {x - s * .2:.1f} {y}'
        f'V{y - s * .1:.1f}Q{x - s * .3:.1f} {y - s * .5:.1f} {x - s * .04:.1f} {y - s * .6:.1f}L{x:.1f} {y - s * .86:.1f}'
        f'L{x + s * .04:.1f} {y - s * .6:.1f}Q{x + s * .3:.1f} {y - s * .5:.1f} {x + s * .2:.1f} {y - s * .1:.1f}V{y}'
        f'Q{x + s * .5:.1f} {y + s * .02:.1f} {x + s * .5:.1f} {y + s * .35:.1f}V{y + s}Z')
    spear = ''
    if weapon:
        lean, tall = (a - 0.5) * s * 0.3, s * (1.7 + b * 0.5)
        sx = x + s * (0.55 if c > 0.5 else -0.55)
        spear = (
            f'M{sx - .9:.1f} {y + s:.1f}L{sx + lean - .7:.1f} {y - tall:.1f}l{-s * .07:.1f} {-s * .12:.1f}l{s * .1:.1f} {-s * .3:.1f}'
            f'l{s * .1:.1f} {s * .3:.1f}l{-s * .07:.1f} {s * .12:.1f}L{sx + .9:.1f} {y + s:.1f}Z')
    return d + spear


def army(width, y, size, seed, colour, spacing=1.05, light=None, **more):
    count = int(width / (size * spacing)) + 2
    jitter = scatter(seed, count * 2)
    d = ''.join(
        soldier((i + jitter[i] * 0.5 - 0.5) * size * spacing, y +
                (jitter[count + i] - 0.5) * size * 0.3, size, seed * 99 + i, jitter[i] > 0.35)
        for i in range(count))
    ranks = path(d, fill=colour, **more)
    return (path(d, fill=light, transform='translate(-1 -1.2)') if light else '') + ranks


def embers(width, height, seed, count=70, colour='#ffb35c'):
    values = scatter(seed, count * 4)
    return ''.join(
        circle(round(values[i * 4] *
                     width, 1), round(height * values[i * 4 + 1], 1), round(0.7 +
                                                                            values[i * 4 + 2]**3 * 3, 2),
               fill=colour, opacity=round(0.35 + values[i * 4 + 3] * 0.6, 2)) for i in range(count))


def sun(x, y, r, colour='#ffe2a8', glow='#ff8a3c'):
    return circle(x, y, r * 5, fill=radial(
        (0, glow, 0.75), (0.3, glow, 0.35),
        (1, glow, 0))) + circle(x, y, r, fill=radial('#fff6dc', colour, mix(colour, glow, 0.5)))


def pine(x, y, size, colour, seed=1):
    """A leaning pine with its flat clouds of needles."""
    a = scatter(seed, 12)
    trunk = f'M{x - size * .03:.1f} {y}Q{x + size * .12:.1f} {y - size * .4:.1f} {x - size * .04:.1f} {y - size * .9:.1f}L{x + size * .02:.1f} {y - size * .88:.1f}Q{x + size * .2:.1f} {y - size * .4:.1f} {x + size * .06:.1f} {y}Z'
    needles = ''.join(
        ellipse(round(x + size * ((a[i] - 0.5) * 0.55 + 0.04), 1), round(y - size * (0.42 + i * 0.115), 1),
                round(size * (0.32 - i * 0.035), 1), round(size * 0.062, 1)) for i in range(5))
    return group(path(trunk), group(needles, filter=rough(size * 0.07, 0.09, 2, seed)), fill=colour)


def tint(colour, amount, margin=0.05):
    """Haze between an object and the viewer."""
    return filter_(tag('feFlood', flood_color=colour, flood_opacity=amount, result='air'),
                   tag('feComposite', in_='air', in2='SourceAlpha', operator='in', result='veil'),
                   tag('feMerge',
                       tag('feMergeNode', in_='SourceGraphic') + tag('feMergeNode', in_='veil')),
                   margin=margin)


def crag(points, colour, foot, seed=3, light=None):
    """A near rock face given by its corners, fissured downwards."""
    d = 'M' + 'L'.join(f'{x} {y}' for x, y in points) + 'Z'
    top, low = min(y for _, y in points), max(y for _, y in points)
    fray = rough(16, 0.035, 4, seed, margin=0.1)
    return group(
        path(d, fill=linear((0, colour), (1, foot), box=(0, top, 0, low)), stroke=light,
             stroke_width=3 if light else None), filter=fray) + group(
                 path(d, fill='#000', opacity=0.55, filter=wash('.06 .012', 4, seed, 3, -1.4)), filter=fray)
