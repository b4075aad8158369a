"""Night skies, and the stars on them."""
from album import picture
from effects import BLUE as ICE, FIRE, GOLD as GLOW, STAR, VIOLET, glow
from features.heroes.hero.pictures import framed
from landscape import *


def night(w, h, hue, seed, sign=''):
    """A starry sky over far ranges, with a great faint character in it."""
    dust = zip(scatter(seed, 160), scatter(seed + 1, 160), scatter(seed + 2, 160))
    return ''.join((rect(0, 0, w, h, fill=linear('#05060f', mix(hue, '#05060f', 0.7), mix(hue, '#05060f', 0.35))),
                    ellipse(w * 0.5, h * 0.42, w * 0.5, h * 0.26, fill=radial((0, hue, 0.45), (1, hue, 0))),
                    *(circle(x * w, y * h * 0.85, 0.4 + size * size * 1.3, fill='#fff', opacity=0.25 + size * 0.6) for x, y, size in dust),
                    text(sign, w / 2, h * 0.65, h * 0.6, fill='#fff', opacity=0.06) if sign else '',
                    range_(w, h * 1.02, h * 0.2, seed, '#070810', mix(hue, '#05060f', 0.75), 1.4)))


def twinkle(size, colours):
    half = size / 2
    return glow(size, colours, 1) + use(path(STAR, fill=colours[1]), half, half, size / 34, 45) + use(path(STAR, fill=colours[0]), half, half, size / 22)


def halo_ring(size):
    return ''.join(circle(size / 2, size / 2, size / 2 - 6, fill='none', stroke=colour, stroke_width=width, filter=soft)
                   for colour, width, soft in (('#ffb030', 6, blur(2.5)), ('#fff4c0', 2, None)))


for index, (hue, sign) in enumerate((('#2a7a8a', '龙'), ('#5a62a8', '虎'), ('#a8384a', '雀')), 1):
    picture('jiangxing', f'star_map_{index}', 785, 425, framed(785, 425, night(785, 425, hue, index * 7, sign)))
for index, colours in enumerate((GLOW, VIOLET), 1):
    picture('jiangxing', f'star_point_{index}', 84, 84, twinkle(84, colours))
picture('jiangxing', 'star_ring', 84, 84, halo_ring(84))
picture('jiangxing', 'star_line', 256, 4, rect(0, 0, 256, 4, fill='#ffe9a8', opacity=0.8))
picture('tower', 'zhanxing_line', 256, 4, rect(0, 0, 256, 4, fill='#9cc4ff', opacity=0.6))
picture('tower', 'beidou_bg', 928, 536, framed(928, 536, night(928, 536, '#34489a', 40, '斗')))
picture('tower', 'zhanxing_light', 140, 140, twinkle(140, GLOW))
for index, colours in enumerate((ICE, ICE, ICE, VIOLET, VIOLET, FIRE, GLOW), 1):
    picture('beidou', index, 66, 66, twinkle(66, colours))
