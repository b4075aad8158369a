"""Short animations for views: light, fire, stars and petals. Each is a separate packet."""
import math

from album import effect
from style import blur, circle, ellipse, path, radial, scatter, use

GOLD = ('#fffbe0', '#ffd860', '#ff9a20')
BLUE = ('#f0fcff', '#8fd8ff', '#3a7bff')
VIOLET = ('#fff0ff', '#dba0ff', '#8040ff')
GREEN = ('#f4ffe0', '#b0f080', '#30a050')
FIRE = ('#fff4c0', '#ffb030', '#e03008')


def swell(turn):
    """0 at both ends, 1 in the middle."""
    return math.sin(math.pi * turn)


def glow(size, colours, strength, reach=1.0):
    light, middle, rim = colours
    half = size / 2
    return circle(half, half, round(half * reach, 1), fill=radial((0, light, round(0.95 * strength, 3)),
                                                                 (0.35, middle, round(0.6 * strength, 3)),
                                                                 (1, rim, 0)))


def burst(size, colours, rays=10):
    """A burst of light that fades."""

    def frame(turn):
        half, strength = size / 2, round(swell(turn ** 0.7), 3)
        reach = half * (0.35 + 0.62 * turn)
        ray = f'M0 0L{-size / 34:.1f} {-reach:.1f}L0 {-reach * 1.04:.1f}L{size / 34:.1f} {-reach:.1f}Z'
        fill = radial((0, colours[0], 0.9), (0.6, colours[1], 0.5), (1, colours[2], 0), circle=(0, 0, round(reach, 1)))
        fan = ''.join(path(ray, fill=fill, transform=f'rotate({360 * i / rays + 20 * turn:.1f})') for i in range(rays))
        return glow(size, colours, strength, 0.4 + 0.5 * turn) + use(fan, half, half, opacity=strength)

    return frame


def halo(size, colours, rays=8):
    """An endless rotation of rays. The last frame continues with the first."""

    def frame(turn):
        half = size / 2
        ray = f'M0 0L{-size / 14:.1f} {-half * 0.9:.1f}Q0 {-half:.1f} {size / 14:.1f} {-half * 0.9:.1f}Z'
        fill = radial((0, colours[0], 0.8), (0.5, colours[1], 0.45), (0.95, colours[2], 0), circle=(0, 0, half))
        fan = ''.join(path(ray, fill=fill, transform=f'rotate({360 * (i + turn) / rays:.1f})') for i in range(rays))
        return use(fan, half, half) + glow(size, colours, 0.65 + 0.2 * math.sin(2 * math.pi * turn), 0.7)

    return frame


def ripple(size, colours):
    """Rings that spread and fade, for what is renewed or opened."""

    def frame(turn):
        half, drawn = size / 2, glow(size, colours, round((1 - turn)**1.5, 3), 0.5)
        for start in (0, 0.18, 0.36):
            age = (turn - start) / 0.62
            if 0 <= age < 1:
                reach, fades = half * (0.12 + 0.84 * age**0.6), (1 - age)**0.7
                drawn += ''.join(
                    circle(half, half, round(reach, 1), fill='none', stroke=colour, stroke_width=round(
                        size * width * fades, 2), opacity=round(opacity * fades, 2))
                    for colour, width, opacity in ((colours[2], 0.09, 0.35), (colours[1], 0.045, 0.8),
                                                   (colours[0], 0.014, 1)))
        return drawn

    return frame


def sparks(size, colours, count=24, endless=False):
    """Sparks that rise from a pool of light: a prayer, good luck, a harvest."""

    def frame(turn):
        pool = radial((0, colours[0], 0.9), (0.4, colours[1], 0.5), (1, colours[2], 0))
        drawn = ellipse(size / 2, size * 0.84, size * 0.42, size * 0.13, fill=pool)
        for place, start, grade in zip(scatter(11, count), scatter(12, count), scatter(13, count)):
            age = (turn + start) % 1
            spread = (place - 0.5) * (0.5 + 0.35 * age)
            drawn += use(path('M0 -13Q2.6 -1 0 4Q-2.6 -1 0 -13Z',
                              fill=colours[int(grade * 1.99)]), round(size * (0.5 + spread), 1),
                         round(size * (0.84 - (0.45 + 0.33 * grade) * age),
                               1), scale=round(size / 130 * (0.6 + grade), 2), angle=round(spread * 30),
                         opacity=round(swell(age)**0.7, 2))
        return use(drawn, opacity=1 if endless else round(swell(turn**0.7), 3))

    return frame


def flame(size, colours=FIRE):
    """Flames with different phases, repeated endlessly."""

    def frame(turn):
        half, tongues = size / 2, ''
        for i, chance in enumerate(scatter(5, 7)):
            age = (turn + chance) % 1
            width, height = size * (0.2 - 0.1 * age), size * (0.3 + 0.4 * age)
            x, sway = half + (i - 3) * size * 0.07, math.sin(2 * math.pi * (turn + chance)) * size * 0.05
            foot = size * 0.92
            tongues += path(
                f'M{x:.1f} {foot:.1f}C{x - 1.7 * width:.1f} {foot:.1f} {x - width:.1f} {foot - height / 2:.1f} '
                f'{x + sway:.1f} {foot - height:.1f}C{x + width:.1f} {foot - height / 2:.1f} '
                f'{x + 1.7 * width:.1f} {foot:.1f} {x:.1f} {foot:.1f}Z', fill=colours[1 + i % 2],
                opacity=round(0.75 * swell(age), 2), filter=blur(size / 60, 0.4))
        heart = circle(half, size * 0.8, size * 0.16, fill=radial((0, colours[0], 0.95), (1, colours[1], 0)))
        return tongues + heart

    return frame


def blaze(size):
    """A fire in the middle that flares up under rolling smoke and goes out."""
    fire = flame(size * 0.62)

    def frame(turn):
        strength, smoke = swell(turn**0.8)**0.5, ''
        for i, start in enumerate(scatter(21, 15)):
            age = (turn + start) % 1
            smoke += circle(round(size * (0.46 + (i % 5 - 2) * 0.09 + 0.12 * age), 1),
                            round(size * (0.5 - 0.34 * age), 1), round(size * (0.09 + 0.1 * age), 1),
                            fill=radial((0, '#302a27', 0.9), (0.6, '#443d38', 0.7),
                                        (1, '#5c534d', 0)), opacity=round(swell(age), 2))
        return use(smoke + use(fire(turn), round(size * 0.19, 1), round(size * 0.12, 1)), opacity=round(strength, 2))

    return frame


STAR = 'M0 -10L2 -2L10 0L2 2L0 10L-2 2L-10 0L-2 -2Z'


def drift(size, shape, colours, count=14, rise=1.0):
    """Small rotating objects that rise, or fall when rise is negative, in an endless animation."""

    def frame(turn):
        places, starts, grades = scatter(1, count), scatter(2, count), scatter(3, count)
        drawn = ''
        for place, start, grade in zip(places, starts, grades):
            age = (turn + start) % 1
            y = size * (0.95 - 0.9 * age if rise > 0 else 0.05 + 0.9 * age)
            x = size * (0.12 + 0.76 * place) + math.sin(2 * math.pi * (age + grade)) * size * 0.05
            drawn += use(path(shape, fill=colours[int(grade * 2.99)]), round(x, 1), round(y, 1),
                         scale=round(size / 220 * (0.5 + grade), 2), angle=round(360 * (age + start)),
                         opacity=round(swell(age), 2))
        return drawn

    return frame


for name, animation, size, frame in (
    ('washEffect', 'washEffect', 160, ripple(160, BLUE)),
    ('jiesuoEffect', 'jiesuoEffect', 320, ripple(320, GOLD)),
    ('prayerEffect', 'prayerEffect', 240, sparks(240, VIOLET)),
    ('prayLightEffect', 'prayLightEffect', 240, sparks(240, GOLD)),
    ('callGodHeroAction', 'L', 320, burst(320, VIOLET, 16)),
    ('superiorweaponTable_2', 'L', 320, burst(320, GOLD, 14)),
    ('lanxing', 'L', 200, sparks(200, BLUE)),
    ('goldshine', 'L', 160, burst(160, GOLD, 8)),
    ('callGodHeroBg', 'L', 320, halo(320, VIOLET, 12)),
    ('tupoEff', '2', 200, sparks(200, GREEN, endless=True)),
    ('stove', 'L', 120, flame(120)),
    ('flame', 'flame', 48, flame(48)),
    ('stars', 'stars', 320, drift(320, STAR, GOLD, 24)),
):
    effect(name, {animation: (size, frame)})
effect('guoyun', {
    'Guoyun1': (120, halo(120, FIRE)),
    'Guoyun2': (120, halo(120, GOLD)),
    'Guoyun3': (240, halo(240, GOLD, 12))
})
