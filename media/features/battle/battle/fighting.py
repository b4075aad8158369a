"""Animations of the battlefield: the four types of soldiers, their leaders, strikes and skills."""
from album import effect, particles
from effects import BLUE, FIRE, GOLD, STAR, VIOLET, burst, flame, glow, halo, swell
from leaders import LOOKS, leader
from soldiers import troop
from style import *

for identity, kind in enumerate(('sword', 'lance', 'bow', 'spear'), 1):
    troop(identity, kind, 0.9 if kind == 'lance' else 1)
troop(102011, 'spear')  # the training soldier in the home city
for kind in LOOKS:
    leader(kind)

SIZE = 220  # size of a skill's picture. The rank that is hit is at three quarters of its height


def clash(turn):
    """The spark of a strike with a sword."""
    reach = 14 + 34 * turn
    sparks = ''.join(
        path(f'M{reach * 0.5:.1f} 0L{reach * (0.7 + 0.3 * chance):.1f} -1.6L{reach * (0.9 + 0.4 * chance):.1f} 0Z',
             fill=GOLD[i % 2], transform=f'rotate({i * 40 + chance * 30:.0f})') for i, chance in enumerate(scatter(4, 9)))
    return glow(128, GOLD, round(1 - turn, 2), 0.4) + use(
        sparks + use(path(STAR, fill='#fff'), scale=3.2 * (1 - turn), angle=20), 64, 64, opacity=round(1 - turn**2, 2))


def inferno(turn):
    return glow(SIZE, FIRE, round(swell(turn), 2)) + ''.join(
        use(flame(size)((turn * 2 + x / 90) % 1), x, SIZE - 20 - size * 0.92 * swell(turn)**0.4,
            max(0.01, swell(turn)**0.4)) for x, size in ((10, 120), (90, 120), (25, 180)))


def thunder(turn):
    steps = scatter(int(turn * 6) + 1, 8)
    bolt = 'M110 0' + ''.join(f'L{110 + (step - 0.5) * 60:.0f} {20 * (i + 1)}' for i, step in enumerate(steps[:7])) + 'L110 168'
    return use(glow(140, BLUE, round(swell(turn), 2)), 40, 80) + group(
        *(path(bolt, fill='none', stroke=colour, stroke_width=width, stroke_linejoin='bevel', opacity=opacity)
          for colour, width, opacity in ((BLUE[2], 16, 0.35), (BLUE[1], 8, 0.8), ('#fff', 3, 1))),
        ellipse(110, 170, 10 + 90 * turn, 4 + 26 * turn, fill='none', stroke=BLUE[1], stroke_width=4),
        opacity=round(min(1, 2.4 * (1 - turn)), 2))


def volley(turn):
    arrow = (path('M0 -46V0', stroke='#f6e6b8', stroke_width=2) + path('M-3 -2L0 9L3 -2Z', fill='#fff') +
             path('M0 -40L-4 -50M0 -40L4 -50', stroke='#c8321f', stroke_width=2) +
             ellipse(0, -6, 6, 18, fill=radial((0, FIRE[1], 0.9), (1, FIRE[2], 0))))
    drawn = ''
    for place, start in zip(scatter(7, 16), scatter(8, 16)):
        age = (turn - start * 0.55) / 0.25
        if 0 < age < 1.8:
            fallen = min(age, 1)
            drawn += use(arrow, 30 + 160 * place, 46 + (100 + 50 * start) * fallen, opacity=round(min(1, 1.8 - age), 2))
            if age > 1:
                drawn += use(glow(50, FIRE, round(1.8 - age, 2)), 5 + 160 * place, 125 + 50 * start)
    return drawn


def blades(turn):
    cut = path('M-96 0Q0 -46 96 0Q0 -22 -96 0Z', fill=linear(VIOLET[2], '#fff', VIOLET[1], angle=0))
    return glow(SIZE, VIOLET, round(0.8 * swell(turn), 2), 0.8) + ''.join(
        use(cut, 110, 124, 0.6 + 0.45 * age, angle + 24 * age, opacity=round(swell(age), 2))
        for angle, start in ((-38, 0), (210, 0.16), (84, 0.32), (-10, 0.46)) if 0 < (age := (turn - start) / 0.5) < 1)


effect('clash', {'L': (128, clash)}, count=6, fps=20, folder='skill')
effect('aura', {'L': (SIZE, burst(SIZE, GOLD, 14))}, count=10, fps=14, folder='skill')
for identity, frame in enumerate((inferno, thunder, volley, blades), 1):
    effect(identity, {'L': (SIZE, frame)}, count=14, fps=16, folder='skill')
effect('fiefProduct3', {'L': (280, halo(280, GOLD, 12))})


def blown(count, across, down, seed):
    """Small objects that are blown across the whole battlefield."""

    def frame(turn):
        for i, (x, y, start) in enumerate(zip(*(scatter(seed + k, count) for k in range(3)))):
            age = (turn + start) % 1
            yield (i % 2, 1500 * (x - 0.5) + across * (age - 0.5) + 14 * math.sin(9 * age + i), 620 * (y - 0.5) + down * (age - 0.5),
                   0.6 + 0.7 * start, 7 * age + i, swell(age))

    return frame


def mote(colour):
    return circle(12, 12, 12, fill=radial((0, '#fffbe0'), (0.2, colour), (0.45, colour, 0.3), (1, colour, 0)))


def leaf(colour):
    return path('M4 12Q12 3 21 11Q13 20 4 12Z', fill=colour)


for identity, frame, drawings in ((1, blown(16, 260, -30, 1), (mote('#fff2b0'), leaf('#b9c86a'))),
                                  (2, blown(16, 120, -60, 4), (mote('#bfe8ff'), mote('#ffffff'))),
                                  (3, blown(18, 420, 20, 7), (mote('#e6c894'), leaf('#b0783a'))),
                                  (4, blown(24, 90, -240, 10), (mote('#ff9a2c'), mote('#ffd060'))),
                                  (5, blown(18, 160, 220, 13), (leaf('#7fae4a'), leaf('#d8a43a')))):
    particles(f'around{identity}', 'L', 24, frame, drawings, seconds=6, fps=20)
