"""The five battlefields, drawn at 1280 x 720. The armies are between 330 and 560 from the top."""
from album import picture
from city import tree
from landscape import *

W, H, HORIZON = 1280, 720, 262


def sky(top, low, clouds):
    return rect(0, 0, W, HORIZON + 30, fill=linear(top, low)) + sky_clouds(W, 230, clouds, 9, opacity=0.6)


def ground(far, near, worn, seed):
    """Grass or dust, trodden bare where the armies meet."""
    land = rect(0, HORIZON, W, H - HORIZON, fill=linear(far, near, mix(near, '#0c1008', 0.45)))
    patches = rect(0, HORIZON, W, H - HORIZON, fill=mix(near, '#0c1008', 0.5), opacity=0.4, filter=wash('.006 .035', 4, seed, 3, -1.35))
    trodden = ellipse(W / 2, 455, 720, 150, fill=radial((0, worn, 0.9), (0.7, worn, 0.7), (1, worn, 0)))
    scuffs = ellipse(W / 2, 455, 700, 140, fill=mix(worn, '#2a1a0c', 0.5), opacity=0.3, filter=wash('.015 .11', 3, seed + 1, 3.4, -1.7))
    return land + patches + trodden + scuffs


def tufts(colour, seed, count=170):
    d = ''
    for x, y in zip(scatter(seed, count), scatter(seed + 1, count)):
        if not 0.2 < y < 0.66:
            size = 3 + 12 * y
            d += ''.join(f'M{x * W:.0f} {HORIZON + 12 + y * 450:.0f}q{lean * size * .2:.1f} {-size * .6:.1f} {lean * size * .6:.1f} {-size:.1f}'
                         for lean in (-1, 0.1, 1))
    return path(d, fill='none', stroke=colour, stroke_width=1.5, stroke_linecap='round', opacity=0.8)


def stones(colour, seed, count=16):
    tone = tones(colour)
    rock = (ellipse(0, 1, 15, 4, fill='#000', opacity=0.3) +
            path('M-13 0L-9 -9L1 -13L10 -8L14 0Z', fill=linear(tone[5], tone[3], tone[2], angle=50), stroke=tone[1], stroke_width=0.8))
    return ''.join(use(rock, x * W, HORIZON + 20 + y * 440, 0.4 + 1.3 * y)
                   for x, y in zip(scatter(seed, count), scatter(seed + 1, count)) if not 0.16 < y < 0.7)


def woods(y, size, seed, haze, amount, count=22):
    return group(*(tree(round((i + chance) * W / count), round(y + 10 * chance), size * (0.8 + 0.4 * chance), seed + i)
                   for i, chance in enumerate(scatter(seed, count))), filter=tint(haze, amount))


def camps():
    """Banners in the colours of both armies, behind their lines."""
    return ''.join(banner(x, y, 84, colour) for x, y, colour in (
        (60, 318, '#b8321f'), (170, 306, '#b8321f'), (280, 298, '#b8321f'),
        (980, 298, '#2f5fa8'), (1090, 306, '#2f5fa8'), (1200, 318, '#2f5fa8')))


def plain():
    return (sky('#6fa3c4', '#f1e6c2', '#ffffff'), sun(930, 110, 26, glow='#ffe0a0'),
            range_(W, 268, 130, 5, '#7f9aa8', '#d6dcc4', 1.4), range_(W, 280, 60, 15, '#6f9070', '#b5c48e'),
            ground('#a9ba70', '#6f9444', '#c2ac74', 3), woods(268, 34, 2, '#c8d6b0', 0.35, 13), tufts('#3f6428', 5), stones('#9a9484', 8))


def river():
    water = (path(f'M-9 222H{W + 9}V300Q960 322 640 304T-9 312Z', fill=linear('#b7d8d8', '#4f9aa8', '#3a7f92'), stroke='#d9cf9f', stroke_width=6) +
             rect(0, 226, W, 72, fill='#fff', opacity=0.55, filter=wash('.012 .3', 2, 4, 4, -2.2)))
    junk = (path('M-34 0H38L28 11H-24Z', fill='#3a2416') + path('M0 0V-52', stroke='#2a1a10', stroke_width=2) +
            path('M2 -50Q30 -34 26 -6H2Z', fill='#c9a46a', stroke='#6a4a28') + path('M-2 -40Q-22 -26 -20 -6H-2Z', fill='#b8905a', stroke='#6a4a28'))
    return (sky('#7fa8bc', '#e9eedd', '#ffffff'), range_(W, 232, 170, 31, '#5f8490', '#cfe0da', 2.2), mist(W, 180, 70, '#eef4ea', 0.6, 6),
            ground('#a3b47c', '#5f8a52', '#cbbd8e', 13), water,
            *(use(junk, x, y, size) for x, y, size in ((430, 252, 0.6), (560, 276, 0.9), (800, 262, 0.75))), tufts('#355c34', 15), stones('#8f9a98', 18))


def hill():
    return (sky('#7d93ab', '#f2d8a8', '#fff2dc'), range_(W, 250, 230, 41, '#8a8290', '#e2c9a2', 1.8), mist(W, 190, 80, '#f2dfb8', 0.5, 3),
            range_(W, 290, 150, 47, '#6d5f52', '#b9a070', 1.5), ground('#b9a26c', '#8f7c48', '#cdb07c', 23),
            crag([(-30, 300), (-30, 70), (50, 100), (110, 190), (200, 236), (250, 296)], '#6a5644', '#8f7850', 4, '#c9a870'),
            crag([(1020, 294), (1090, 220), (1170, 180), (1230, 80), (1310, 50), (1310, 300)], '#6a5644', '#8f7850', 6, '#c9a870'),
            pine(96, 190, 110, '#2a3a22', 2), pine(1170, 196, 120, '#2a3a22', 5), tufts('#5f5a28', 25, 90), stones('#9a8468', 28, 44))


def city():
    return (sky('#3d4660', '#f0a868', '#5a3238'), sun(250, 130, 30), range_(W, 220, 130, 7, '#8a5a52', '#e7a468', 1.5),
            ground('#a08a60', '#7a6a44', '#b89c6c', 33),
            group(use(wall(W + 20, 84, 56), W / 2, 284), *(use(hall(110, 2, 'clay', 3, 0, 24, 1), x, 200) for x in (150, 1130)),
                  use(gate(300, lit=1), W / 2, 288), filter=tint('#b0613a', 0.22)),
            rect(0, 284, W, 40, fill=linear((0, '#000', 0.35), (1, '#000', 0))), tufts('#4f4a24', 35, 60), stones('#8c857c', 38, 30))


def forest():
    beams = ''.join(path(f'M{x} 0h{width}L{x + width - 210} 470h{-width * 2}Z', fill=linear((0, '#fff6c0', 0.3), (1, '#fff6c0', 0)))
                    for x, width in ((520, 40), (700, 22), (860, 54)))
    return (sky('#6a9a94', '#d6e2b0', '#f4fbe0'), range_(W, 230, 150, 61, '#4f7a6c', '#b4cc9c', 1.5), ground('#6f9450', '#456e34', '#9a8c58', 43),
            woods(232, 90, 3, '#a8c49a', 0.5), woods(262, 120, 30, '#6f9a70', 0.25, 15), woods(286, 160, 60, '#10240f', 0.12, 7),
            beams, tufts('#24461c', 45, 240), stones('#74826a', 48))


SHADE = rect(0, 0, W, H, fill=radial((0, '#000', 0), (0.62, '#000', 0), (1, '#000', 0.5), r=0.78))
for terrain, field in enumerate((plain, river, hill, city, forest), 1):
    picture('warBackgroundImage', terrain, 1920, 1080, use(''.join((*field(), camps(), SHADE)), scale=1.5))
# Partly transparent, so that the battlefield is visible behind the line-up.
picture('backgrounds', 'battle_BG', 320, 180, rect(0, 0, 320, 180, fill=radial((0, '#120806', 0.3), (1, '#0a0403', 0.86), r=0.7)))
