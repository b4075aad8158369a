"""The common style of all pictures: colours, materials and ornaments.

A picture is SVG text. Gradients and filters are made where they are used, `fill=linear(...)`, and shared by
content: only what a picture refers to is written into it.
"""
import hashlib
import math
import random
import re

# Bronze, paper, ink and jade, from the deepest tone to the lightest.
BRONZE = ['#21140a', '#4a2f16', '#7c5427', '#b08240', '#d9b165', '#f3d998', '#fff6d6']
PAPER = ['#5b452b', '#8d7148', '#bda070', '#d9c396', '#eadbb5', '#f6edd2']
INK = ['#0a0908', '#151210', '#231d19', '#382f28', '#574a3e', '#83725f']
JADE = ['#06201b', '#0b332a', '#124b3d', '#1e6d55', '#338f70', '#8fd8b4', '#e6fff2']

DEFS = {}


def tag(name, body='', **attributes):
    """Returns an SVG element. '_' in attribute names becomes '-'. Attributes with the value None are omitted."""
    text = ''.join(f' {key.rstrip("_").replace("_", "-")}="{number(value)}"'
                   for key, value in attributes.items() if value is not None)
    return f'<{name}{text}>{body}</{name}>' if body else f'<{name}{text}/>'


def number(value):
    return f'{value:.2f}'.rstrip('0').rstrip('.') if isinstance(value, float) else str(value)


def define(kind, body, **attributes):
    identity = 'd' + hashlib.md5((kind + body + repr(attributes)).encode()).hexdigest()[:8]
    DEFS[identity] = tag(kind, body, id=identity, **attributes)
    return f'url(#{identity})'


def document(width, height, body):
    """Returns a complete SVG picture, including the definitions that it refers to directly or indirectly."""
    used, queue = {}, re.findall(r'#(d[0-9a-f]{8})\b', body)
    while queue:
        name = queue.pop()
        if name in DEFS and name not in used:
            used[name] = DEFS[name]
            queue += re.findall(r'#(d[0-9a-f]{8})\b', DEFS[name])
    return (
        f'<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" '
        f'width="{number(width)}" height="{number(height)}" viewBox="0 0 {number(width)} {number(height)}">'
        f'<defs>{"".join(used.values())}</defs>{body}</svg>')


# ---- paint


def stops(colours):
    """Colours at equal distances, or at given offsets: (offset, colour[, opacity])."""
    last = max(len(colours) - 1, 1)
    text = ''
    for index, colour in enumerate(colours):
        offset, colour, *opacity = colour if isinstance(colour, tuple) else (index / last, colour)
        text += tag('stop', offset=round(offset, 4), stop_color=colour,
                    stop_opacity=opacity[0] if opacity else None)
    return text


def linear(*colours, angle=90, box=None):
    """A linear gradient in the direction of angle (0: right, 90: down) over the shape, or over box (x1, y1, x2, y2)."""
    if box:
        x1, y1, x2, y2 = box
        return define('linearGradient', stops(colours), gradientUnits='userSpaceOnUse', x1=x1, y1=y1, x2=x2,
                      y2=y2)
    dx, dy = math.cos(math.radians(angle)) / 2, math.sin(math.radians(angle)) / 2
    return define('linearGradient', stops(colours), x1=round(0.5 - dx, 3), y1=round(0.5 - dy, 3),
                  x2=round(0.5 + dx, 3), y2=round(0.5 + dy, 3))


def radial(*colours, x=0.5, y=0.5, r=0.5, circle=None):
    """A radial gradient over the shape, or over circle (x, y, r)."""
    if circle:
        return define('radialGradient', stops(colours), gradientUnits='userSpaceOnUse', cx=circle[0],
                      cy=circle[1], r=circle[2])
    return define('radialGradient', stops(colours), cx=x, cy=y, r=r)


def mix(a, b, t):
    """Returns the colour between a and b."""
    a, b = ([int(colour[i:i + 2], 16) for i in (1, 3, 5)] for colour in (a, b))
    return '#' + ''.join(f'{round(x + (y - x) * t):02x}' for x, y in zip(a, b))


def tones(colour):
    """Returns seven tones of a colour, like the tables above."""
    return [
        mix(colour, '#080504', 0.86),
        mix(colour, '#0c0706', 0.7),
        mix(colour, '#100a08', 0.48),
        mix(colour, '#150d0a', 0.22), colour,
        mix(colour, '#fff4da', 0.3),
        mix(colour, '#fffbee', 0.76)
    ]


# ---- filters


def filter_(*steps, margin=0.2, region=None):
    box = (dict(zip(
        ('x', 'y', 'width', 'height'), region)) if region else dict(x=-margin, y=-margin, width=1 +
                                                                    2 * margin, height=1 + 2 * margin))
    units = 'userSpaceOnUse' if region else None
    return define('filter', ''.join(steps), filterUnits=units, color_interpolation_filters='sRGB', **box)


def blur(deviation, margin=0.5):
    return filter_(tag('feGaussianBlur', stdDeviation=deviation), margin=margin)


def shadow(dx=0, dy=1, deviation=1, colour='#000', opacity=0.7, margin=0.3):
    return filter_(tag('feGaussianBlur', in_='SourceAlpha', stdDeviation=deviation),
                   tag('feOffset', dx=dx, dy=dy, result='fall'),
                   tag('feFlood', flood_color=colour, flood_opacity=opacity),
                   tag('feComposite', in2='fall', operator='in', result='dark'),
                   tag('feMerge',
                       tag('feMergeNode', in_='dark') + tag('feMergeNode', in_='SourceGraphic')),
                   margin=margin)


def relief(height=2, soft=0.7, shine=0.8, gloss=14, light='#fff3cf', azimuth=245, elevation=48, drop=0,
           margin=0.2):
    """Makes a shape look raised, like cast metal or carved stone, with an optional shadow."""
    steps = [
        tag('feGaussianBlur', in_='SourceAlpha', stdDeviation=soft, result='height'),
        tag('feDiffuseLighting', tag('feDistantLight', azimuth=azimuth, elevation=elevation), in_='height',
            surfaceScale=height, diffuseConstant=round(1 / math.sin(math.radians(elevation)),
                                                       3), lighting_color='#fff', result='shade'),
        tag('feComposite', in_='SourceGraphic', in2='shade', operator='arithmetic', k1=1, result='shaded'),
        tag('feSpecularLighting', tag('feDistantLight', azimuth=azimuth,
                                      elevation=elevation), in_='height', surfaceScale=height,
            specularConstant=shine, specularExponent=gloss, lighting_color=light, result='shine'),
        tag('feComposite', in_='shaded', in2='shine', operator='arithmetic', k2=1, k3=1, result='lit'),
        tag('feComposite', in_='lit', in2='SourceAlpha', operator='in', result='body')
    ]
    if drop:
        steps += [
            tag('feGaussianBlur', in_='SourceAlpha', stdDeviation=drop, result='soft'),
            tag('feOffset', in_='soft', dy=drop, result='low'),
            tag(
                'feComponentTransfer',
                tag('feFuncA', type='linear', slope=0.8) +
                ''.join(tag(f'feFunc{c}', type='linear', slope=0) for c in 'RGB'), in_='low', result='fall'),
            tag('feMerge',
                tag('feMergeNode', in_='fall') + tag('feMergeNode', in_='body'))
        ]
    return filter_(*steps, margin=margin)


def grain(frequency=0.9, amount=0.12, octaves=2, seed=3, margin=0):
    """Adds light and dark specks to a surface."""
    frequency = frequency if isinstance(frequency, str) else number(float(frequency))
    return filter_(
        tag('feTurbulence', type='fractalNoise', baseFrequency=frequency, numOctaves=octaves, seed=seed),
        tag('feColorMatrix', type='matrix', values='1 0 0 0 0 1 0 0 0 0 1 0 0 0 0 0 0 0 0 1', result='noise'),
        tag('feComposite', in_='SourceGraphic', in2='noise', operator='arithmetic',
            k1=2 * amount, k2=1 - amount, result='mixed'),
        tag('feComposite', in_='mixed', in2='SourceAlpha', operator='in'), margin=margin)


def rough(scale=4, frequency=0.06, octaves=2, seed=2, soften=0, margin=0.2):
    """Makes an outline rough, like that of a dry brush."""
    steps = [
        tag('feTurbulence', type='fractalNoise', baseFrequency=frequency, numOctaves=octaves, seed=seed,
            result='noise'),
        tag('feDisplacementMap', in_='SourceGraphic', in2='noise', scale=scale, xChannelSelector='R',
            yChannelSelector='G')
    ]
    if soften:
        steps.append(tag('feGaussianBlur', stdDeviation=soften))
    return filter_(*steps, margin=margin)


# ---- shapes


def path(d, **attributes):
    return tag('path', d=d, **attributes)


def group(*parts, **attributes):
    return tag('g', ''.join(parts), **attributes)


def rect(x, y, width, height, r=0, **attributes):
    return tag('rect', x=x, y=y, width=width, height=height, rx=r or None, **attributes)


def circle(x, y, r, **attributes):
    return tag('circle', cx=x, cy=y, r=r, **attributes)


def ellipse(x, y, rx, ry, **attributes):
    return tag('ellipse', cx=x, cy=y, rx=rx, ry=ry, **attributes)


def use(body, x=0, y=0, scale=1, angle=0, flip=False, **attributes):
    """Draws body translated, rotated and scaled. flip mirrors it horizontally."""
    move = f'translate({number(float(x))} {number(float(y))})'
    if angle:
        move += f' rotate({number(float(angle))})'
    if scale != 1 or flip:
        move += f' scale({number(float(-scale if flip else scale))} {number(float(scale))})'
    return group(body, transform=move, **attributes)


def text(value, x, y, size, font='Droid Sans Fallback', anchor='middle', **attributes):
    return tag('text', value, x=x, y=y, font_size=size, font_family=font, text_anchor=anchor, **attributes)


def box_path(x, y, width, height, cut=0, kind='round'):
    """A box whose corners are round, hollow (concave), stepped, or cut."""
    r, b = x + width, y + height
    c = cut
    if not c:
        return f'M{x} {y}H{r}V{b}H{x}Z'
    if kind == 'round':
        return (f'M{x + c} {y}H{r - c}A{c} {c} 0 0 1 {r} {y + c}V{b - c}A{c} {c} 0 0 1 {r - c} {b}H{x + c}'
                f'A{c} {c} 0 0 1 {x} {b - c}V{y + c}A{c} {c} 0 0 1 {x + c} {y}Z')
    if kind == 'hollow':
        return (f'M{x + c} {y}H{r - c}A{c} {c} 0 0 0 {r} {y + c}V{b - c}A{c} {c} 0 0 0 {r - c} {b}H{x + c}'
                f'A{c} {c} 0 0 0 {x} {b - c}V{y + c}A{c} {c} 0 0 0 {x + c} {y}Z')
    if kind == 'cut':
        return f'M{x + c} {y}H{r - c}L{r} {y + c}V{b - c}L{r - c} {b}H{x + c}L{x} {b - c}V{y + c}Z'
    h = c / 2
    return (
        f'M{x + c} {y}H{r - c}V{y + h}H{r - h}V{y + c}H{r}V{b - c}H{r - h}V{b - h}H{r - c}V{b}H{x + c}V{b - h}'
        f'H{x + h}V{b - c}H{x}V{y + c}H{x + h}V{y + h}H{x + c}Z')


def ring(x, y, width, height, thick, cut=0, kind='round', inner=None):
    """The border of a box as a shape."""
    inner = max(cut - thick * 0.6, 0) if inner is None else inner
    return box_path(x, y, width, height, cut, kind) + box_path(x + thick, y + thick, width - 2 * thick,
                                                               height - 2 * thick, inner, kind)


# ---- ornaments, each about its own origin


def cloud(size=20, colour=BRONZE[4], width=None, **attributes):
    """A cloud ornament: a spiral with a tail to the right."""
    s = size / 20
    d = (
        f'M{-9 * s:.2f} {4 * s:.2f}C{-11 * s:.2f} {-3 * s:.2f} {-2 * s:.2f} {-7 * s:.2f} {1 * s:.2f} {-2 * s:.2f}'
        f'C{3 * s:.2f} {2 * s:.2f} {-2 * s:.2f} {5 * s:.2f} {-4 * s:.2f} {2 * s:.2f}'
        f'C{-5 * s:.2f} {0:.2f} {-3 * s:.2f} {-2 * s:.2f} {-1.6 * s:.2f} {-.8 * s:.2f}'
        f'M{1 * s:.2f} {-2 * s:.2f}C{4 * s:.2f} {-6 * s:.2f} {10 * s:.2f} {-4 * s:.2f} {9 * s:.2f} {0:.2f}'
        f'C{8.4 * s:.2f} {3 * s:.2f} {5 * s:.2f} {2.4 * s:.2f} {5.6 * s:.2f} {.4 * s:.2f}'
        f'M{-9 * s:.2f} {4 * s:.2f}C{-4 * s:.2f} {7 * s:.2f} {6 * s:.2f} {6 * s:.2f} {13 * s:.2f} {4 * s:.2f}'
    )
    return path(d, fill='none', stroke=colour, stroke_width=width or 1.5 * s, stroke_linecap='round',
                **attributes)


def scatter(seed, count):
    """Returns count pseudo-random numbers from 0 to 1. They are the same on every machine."""
    source = random.Random(seed)
    return [source.random() for _ in range(count)]
