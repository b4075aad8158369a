"""Halls, gates and towers. The origin is in the middle of the lower edge."""
from style import *

TILES = {  # roofs by rank: glazed gold for the palace, grey clay for ordinary houses
    'gold': ['#3b2408', '#6d4512', '#a36d1c', '#cf9632', '#e9bd58', '#f8df96', '#fff6cf'],
    'jade': ['#0a201c', '#143b33', '#22594b', '#347a66', '#52a087', '#8dccb3', '#d5f5e6'],
    'clay': ['#15171b', '#272b31', '#3d434b', '#575f68', '#79828b', '#a5adb4',
             '#dfe4e8'], 'red': ['#220b08', '#431610', '#6b2619', '#933a26', '#b95a3c', '#de9067', '#ffd9bb'],
    'blue': ['#0b1526', '#152742', '#223f66', '#335a8b', '#4f7cb0', '#86abd3', '#d3e5f7']
}
PILLAR = ['#1f0906', '#45130c', '#7a2214', '#a83621', '#cf5535', '#ef9068', '#ffd8bd']
STONE = ['#1f1d1b', '#3a3733', '#5c5750', '#80796f', '#a39b8e', '#c7bfb1', '#ebe5d9']
WINDOW = '#ffc766'


def number_pairs(*points):
    return ' '.join(f'{x:.1f} {y:.1f}' for x, y in points)


def roof(width, height, ridge, y, tone, lift=None):
    """The front slope of a hipped roof: its eave at y, its ridge above, its corners swung up."""
    lift = height * 0.3 if lift is None else lift
    e, r, top = width / 2, ridge / 2, y - height
    sag = (e - r) * 0.62

    def edge(t):  # down the right edge, from ridge to corner
        a, b, c = (r, top), (r + sag * 0.28, y - height * 0.16), (e, y - lift)
        return tuple((1 - t)**2 * p + 2 * t * (1 - t) * q + t * t * s for p, q, s in zip(a, b, c))

    def eave(x):  # the eave hangs level and swings up near its ends
        t = max(abs(x) / e - 0.55, 0) / 0.45
        return y - lift * t**2.2

    right = [edge(i / 8) for i in range(9)]
    foot = [(e * (1 - i / 12), eave(e * (1 - i / 12))) for i in range(25)]
    outline = 'M' + number_pairs(*right, *foot, *((-x, v) for x, v in reversed(right))) + 'Z'
    count = max(int(width / 5.5), 8)
    ribs = ''
    for i in range(1, count):
        t = i / count * 2 - 1
        x1, x2 = t * r, t * e * 0.985
        ribs += (
            f'M{x1:.1f} {top + 1:.1f}Q{x1 + (x2 - x1) * .3:.1f} {y - height * .2:.1f} {x2:.1f} {eave(x2):.1f}'
        )
    tips = ''.join(
        circle(round(i / count * e * 2 - e, 1), round(eave(i / count * e * 2 - e) + 0.6, 1), 1.5)
        for i in range(count + 1))
    fringe = ('M' + number_pairs(*foot) + ' ' +
              ' '.join(f'{x:.1f} {v + 3.2:.1f}' for x, v in reversed(foot)) + 'Z')
    horn = height * 0.2 + 3
    beast = f'M0 0V{-horn:.1f}Q{horn * .9:.1f} {-horn * 1.1:.1f} {horn * .75:.1f} {-horn * .35:.1f}L{horn * .95:.1f} 0Z'
    hips = f'M{number_pairs(*right)}M{number_pairs(*((-x, v) for x, v in right))}'
    return ''.join(
        (path(outline,
              fill=linear(tone[2], tone[3], tone[3],
                          tone[2])), path(ribs, fill='none', stroke=tone[1], stroke_width=1.9, opacity=0.8),
         path(ribs, fill='none', stroke=tone[5], stroke_width=0.8, opacity=0.55, transform='translate(-1 0)'),
         path(outline, fill=linear((0, tone[6], 0.28), (0.5, tone[6], 0),
                                   (1, '#000', 0.3))), path(fringe, fill=tone[1]), group(tips, fill=tone[4]),
         path(hips, fill='none', stroke=tone[1], stroke_width=4, stroke_linecap='round'),
         path(hips, fill='none', stroke=tone[4], stroke_width=2.2, stroke_linecap='round'),
         rect(-r - 2, top - 3.4, 2 * r + 4, 4.6, 1.5, fill=tone[4], stroke=tone[1], stroke_width=1),
         *(use(path(beast, fill=tone[4], stroke=tone[1], stroke_width=1), side * r, top - 2, 1, flip=side > 0)
           for side in (-1, 1))))


def storey(width, height, y, bays, door=False, lit=0.8):
    """Pillars with latticed screens between them, and the brackets that carry the eave."""
    left, top = -width / 2, y - height
    bay = width / bays
    parts = [rect(left, top, width, height, fill=linear('#1a0906', '#4b1a10', '#2e0f09'))]
    for i in range(bays):
        x = left + i * bay
        open_ = door and i == bays // 2
        inner = (x + bay * 0.16, top + height * 0.26, bay * 0.68, height * (0.74 if open_ else 0.5))
        glow = linear(WINDOW, '#e8862c') if not open_ else linear('#3a1608', '#ffb44d')
        parts.append(rect(*inner, fill='#1a0906'))
        parts.append(rect(*inner, fill=glow, opacity=lit))
        if not open_:
            grid = ''.join(
                f'M{inner[0] + inner[2] * k / 4:.1f} {inner[1]:.1f}v{inner[3]:.1f}' for k in (1, 2, 3))
            grid += ''.join(
                f'M{inner[0]:.1f} {inner[1] + inner[3] * k / 3:.1f}h{inner[2]:.1f}' for k in (1, 2))
            parts.append(path(grid, stroke='#3a120a', stroke_width=1))
    for i in range(bays + 1):
        x = left + i * bay
        parts.append(rect(x - 2.2, top, 4.4, height, fill=linear(PILLAR[2], PILLAR[4], PILLAR[1], angle=0)))
    beam = height * 0.17
    parts.append(rect(left - 4, top, width + 8, beam, fill=linear('#1f5a6a', '#123642')))
    parts.append(
        path(''.join(f'M{left - 2 + i * 7:.1f} {top + beam / 2:.1f}h3.5' for i in range(int(width / 7) + 1)),
             stroke='#e5b455', stroke_width=beam * 0.4))
    parts.append(rect(left - 4, top, width + 8, height * 0.3, fill=linear((0, '#000', 0.75), (1, '#000', 0))))
    return ''.join(parts)


def terrace(width, height, y, steps=0):
    """A stone platform with a balustrade and, perhaps, a flight of steps."""
    left, top = -width / 2, y - height
    parts = [
        rect(left, top, width, height, fill=linear(STONE[5], STONE[3], STONE[2]), filter=grain(0.4, 0.2)),
        path(''.join(f'M{left} {top + k * 7:.1f}h{width}'
                     for k in range(1,
                                    int(height / 7) + 1)), stroke=STONE[1], stroke_width=0.7, opacity=0.5),
        rect(left - 2, top - 2, width + 4, 4, fill=STONE[5]),
        rect(left - 2, top + 2, width + 4, 1.4, fill=STONE[1], opacity=0.6)
    ]
    if steps:
        s = steps / 2
        parts.append(path(f'M{-s} {top}H{s}L{s * 1.25} {y + 3}H{-s * 1.25}Z', fill=linear(STONE[6],
                                                                                          STONE[3])))
        count = max(int(height / 3.4), 2)
        parts.append(
            path(
                ''.join(f'M{-s * (1 + .25 * k / count):.1f} {top + (height + 3) * k / count:.1f}'
                        f'H{s * (1 + .25 * k / count):.1f}'
                        for k in range(1, count)), stroke=STONE[1], stroke_width=1, opacity=0.6))
    return ''.join(parts)


def hall(width, storeys=1, tone='gold', bays=5, platform=14, height=34, lit=0.8, steps=True):
    """A hall of one or more storeys on its platform, each roof smaller than the one below."""
    tone = TILES[tone]
    y = -platform
    parts = [
        ellipse(0, 0, width * 0.62, platform * 0.5 + 4, fill='#000', opacity=0.35, filter=blur(4, 0.4)),
        terrace(width * 1.12, platform, 0, width * 0.22 if steps else 0) if platform else ''
    ]
    size = width
    for level in range(storeys):
        last = level == storeys - 1
        parts.append(
            storey(size * 0.86, height, y, bays - (level if bays - level > 2 else 0), level == 0, lit))
        slope = size * (0.2 if last else 0.13) + 8
        y -= height * 0.86
        parts.append(
            roof(size * 1.18, slope, size * (0.62 if last else 0.84), y + 4, tone,
                 slope * (0.34 if last else 0.42)))
        y -= slope - 6
        size *= 0.76
        height *= 0.84
    return ''.join(parts)


def lantern(x, y, size=6):
    return (circle(x, y, size * 2.4, fill=radial(
        (0, '#ff9a3c', 0.55),
        (1, '#ff9a3c', 0))) + path(f'M{x} {y - size * 1.7}V{y - size}M{x} {y + size}V{y + size * 1.9}',
                                   stroke='#f2c15a', stroke_width=1) +
            ellipse(x, y, size, size * 0.86, fill=radial('#ffe08a', '#f25a2a', '#a81c10')))


def banner(x, y, height, colour, sign='', sway=6):
    """A war flag on its pole."""
    tone = tones(colour)
    w, h = height * 0.36, height * 0.58
    cloth = (
        f'M0 {-height}C{w * .35:.1f} {-height - sway * .5:.1f} {w * .6:.1f} {-height + sway:.1f} {w:.1f} {-height + sway * .3:.1f}'
        f'L{w * .9:.1f} {-height + h * .5:.1f}L{w * 1.04:.1f} {-height + h:.1f}'
        f'C{w * .6:.1f} {-height + h + sway:.1f} {w * .4:.1f} {-height + h - sway * .6:.1f} 0 {-height + h:.1f}Z'
    )
    return use(
        path(f'M0 4V{-height - 8}', stroke='#1a0e08', stroke_width=2.4) +
        path(cloth, fill=linear(tone[4], tone[3], tone[2], angle=0), stroke=BRONZE[4], stroke_width=1) +
        (text(sign, w * 0.5, -height + h * 0.66, h *
              0.5, fill='#ffe9b8', font_weight='bold') if sign else ''), x, y)


def wall(width, height, crenels=14, tone=STONE):
    """A stretch of city wall, its top edge toothed."""
    teeth = ''.join(
        f'M{-width / 2 + i * width / crenels + 2:.1f} {-height:.1f}v-8h{width / crenels * .6:.1f}v8Z'
        for i in range(crenels))
    rows = ''
    for row in range(int(height / 8)):
        y = -height + 8 + row * 8
        rows += f'M{-width / 2} {y:.1f}h{width}'
        rows += ''.join(
            f'M{-width / 2 + (i + .5 * (row % 2)) * 18:.1f} {y:.1f}v-8' for i in range(int(width / 18) + 1))
    return (path(teeth, fill=tone[4], stroke=tone[1], stroke_width=0.8) +
            rect(-width / 2, -height, width, height, fill=linear(tone[4], tone[3], tone[1]), filter=grain(
                '.05 .2', 0.35)) + path(rows, stroke=tone[1], stroke_width=0.7, opacity=0.5) +
            rect(-width / 2, -height, width, 3, fill=tone[5], opacity=0.8))


def gate(width=260, sign='', tone='clay', lit=0.85):
    """A city gate: a tower of two storeys over an arched passage in the wall."""
    h = width * 0.3
    arch = width * 0.11
    return (ellipse(0, 0, width * 0.62, 8, fill='#000', opacity=0.4, filter=blur(4, 0.4)) + wall(
        width, h, int(width / 18)
    ) + path(
        f'M{-arch * 1.25:.1f} 0V{-h * .42:.1f}A{arch * 1.25:.1f} {arch * 1.25:.1f} 0 0 1 {arch * 1.25:.1f} {-h * .42:.1f}V0Z',
        fill=STONE[5]) +
            path(f'M{-arch:.1f} 0V{-h * .42:.1f}A{arch:.1f} {arch:.1f} 0 0 1 {arch:.1f} {-h * .42:.1f}V0Z',
                 fill=radial((0, '#c86a24'), (0.5, '#4a1c0a'), (1, '#120704'), y=1, r=0.9)) +
            (rect(-width * 0.12, -h * 0.98, width * 0.24, h *
                  0.24, fill='#171f3a', stroke=BRONZE[4], stroke_width=2) +
             text(sign, 0, -h * 0.795, h * 0.19, fill='#f6d88a', font_weight='bold', letter_spacing=h * 0.04)
             if sign else '') + use(hall(width * 0.62, 2, tone, 5, 0, width * 0.11, lit, False), 0, -h))
