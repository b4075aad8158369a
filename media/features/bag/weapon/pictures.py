"""Weapons, gems and weapon souls, and the pictures that all windows of the armoury share."""
from album import effect, picture
from buttons import GOLD_LEAF, JADE, UMBER, medallion
from effects import FIRE, sparks
from emblems import hammer
from frames import cast, inner_shadow
from items import SHADE, tray
from style import *
from things import GOLD, SILVER, STEEL, blade, bow, crystal, flame, glaive, halberd, spear, star


def hall(width, height, colour, middle=None):
    """A dark wall with rays and clouds around a pool of light."""
    x, y = middle or (width / 2, height * 0.44)
    reach = min(width, height) * 0.44
    rays = ''.join(use(path(f'M0 0L{-reach * 0.1} {-reach}H{reach * 0.1}Z', fill=colour), x, y, angle=angle, opacity=0.09)
                   for angle in range(0, 360, 20))
    clouds = ''.join(use(cloud(54, colour, 2), width * u, height * v, flip=u > 0.5, opacity=0.2)
                     for u, v in ((0.12, 0.7), (0.88, 0.7), (0.24, 0.42), (0.76, 0.42)))
    return (rect(0, 0, width, height, fill=linear('#120a08', '#24130d', '#0e0706')) +
            rect(0, 0, width, height, fill=radial((0, colour, 0.5), (0.5, colour, 0.14), (1, colour, 0), circle=(x, y, width * 0.45))) +
            rays + circle(x, y, reach * 0.9, fill='none', stroke=BRONZE[3], stroke_width=1.4, opacity=0.5) + clouds +
            inner_shadow(0, 0, width, height, 12))


def exhibit(thing, colour, size=168):
    """Draws a symbol of size 60 enlarged, with a glow behind it."""
    return (circle(size / 2, size / 2, size / 2, fill=radial((0, colour, 0.55), (0.7, colour, 0.14), (1, colour, 0))) +
            use(thing, size * 0.08, size * 0.1, size * 0.0135))


def boss(resource, name, size, thing, tone=UMBER, lit=None):
    """A round button with a symbol of size 60. lit is its colour while it is selected."""
    if lit:
        tone = tones('#3a2a22')
    for state in ('up', 'down') + (('selected',) if lit else ()):
        picture(resource, f'{name}_{state}', size, size, medallion(size, lit if state == 'selected' else tone, state, use(thing, -14, -14, 28 / 60)))


def sign(letter, size=44):
    return text(letter, 30, 30 + size * 0.36, size, fill=GOLD[5], font_weight='bold')


def seal_of(letter, tone):
    return (circle(20, 20, 19, fill=linear(tone[4], tone[2]), stroke=GOLD[4], stroke_width=2) +
            text(letter, 20, 28, 22, fill='#fff8e0', font_weight='bold'))


for resource in ('weapon', 'superiorWeapon', 'godEquip'):
    picture(resource, 'hechengjiantou', 52, 48, cast('M3 16H26V4L49 24L26 44V32H3Z', GOLD_LEAF, 1.8, 1))

picture('weapon', 'weaponBg', 448, 220, hall(448, 220, '#f08a30'))
for number, (thing, colour) in enumerate(((blade(STEEL), '#9fc4e0'), (spear(SILVER), '#7fd0a0'), (bow(SHADE[4]), '#e0b050'),
                                          (glaive(SILVER), '#60c090'), (halberd(GOLD), '#f07040'), (blade(GOLD), '#c090f0')), 1):
    picture('weaponIcon', number, 168, 168, exhibit(thing, colour))
for number, (letter, colour) in enumerate(zip('虎龟狼雀龙', ('#f0a030', '#40b090', '#90a8d0', '#f05030', '#50a0f0')), 1):
    picture('weaponSoulIcon', number, 168, 168, exhibit(flame(tones(colour)), colour),
            text(letter, 84, 126, 46, fill=mix(colour, '#1a0c08', 0.8), font_weight='bold'))

boss('weapon', 'wa_metalBtn', 72, hammer(GOLD))
boss('weapon', 'wa_socket', 72, crystal(tones('#35a878')), tones('#3a2a22'))
boss('weapon', 'gem_help', 44, sign('?', 56), JADE)
picture('weapon', 'ws_star', 36, 36, use(star(GOLD), 0, 0, 0.6))
for level in range(1, 11):
    picture('weapon', f'gemnew_{level}', 40, 40, seal_of(str(level), tones('#b03020')))
ground, rim = tray(1)
picture('itemImage', 20044, 78, 78, ground, use(crystal(SHADE[1]), 9, 9), rim)
effect('weaponSparks', {'L': (240, sparks(240, FIRE, 26))}, count=8, fps=20)
