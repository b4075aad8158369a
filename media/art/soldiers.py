"""Animated soldiers. Each consists of a few parts on a skeleton and is drawn separately for every frame.

    troop(4, 'spear')   # the packet of character 4, with R_Idle, R_Run, R_Attack, R_Hurt, R_Die and the same for L_

The origin is between the feet. Soldiers that face right wear red, those that face left blue.
"""
from types import SimpleNamespace

from album import ANIMATIONS, picture
from style import *

LINE, SKIN, SHAFT = '#1a0f0a', '#e8b98a', '#8a5a2b'
IRON, GILT = tones('#8995a1'), tones('#e2ad3e')
SIDES = {'R': tones('#c8321f'), 'L': tones('#2f6fc4')}


def shape(d, fill, width=1.3):
    return path(d, fill=fill, stroke=LINE, stroke_width=width, stroke_linejoin='round')


def limb(points, colour, width):
    d = 'M' + 'L'.join(f'{x:.1f} {y:.1f}' for x, y in points)
    return ''.join(
        path(d, fill='none', stroke=paint, stroke_width=thick, stroke_linecap='round', stroke_linejoin='round')
        for paint, thick in ((LINE, width + 2.4), (colour, width)))


def lit(tone):
    return linear(tone[5], tone[4], tone[2], angle=50)


# Weapons point to the right, with the origin at the hand.
def spear(cloth, _):
    return (limb([(-26, 0), (44, 0)], SHAFT, 2) + shape('M42 0L48 -3.6L62 0L48 3.6Z', lit(tones('#dbe4ea')), 1) +
            shape('M42 -2Q36 -4 33 5Q39 6 43 2Z', cloth[4], 0.8))


def sword(*_):
    return (limb([(-5, 0), (4, 0)], LINE, 2) + shape('M4 -2.4H26Q34 -3 39 -8Q37 3 26 3.4H4Z', lit(tones('#dbe4ea')), 1) +
            limb([(4, -4), (4, 4)], GILT[4], 1.6))


def bow(_, pull):
    nock = 2 - 15 * pull
    return (path(f'M2 -23L{nock:.1f} 0L2 23', fill='none', stroke='#f3e7c8', stroke_width=0.8) +
            ''.join(path('M2 -23Q4 -16 9 -12Q15 0 9 12Q4 16 2 23', fill='none', stroke=paint, stroke_width=thick,
                         stroke_linecap='round') for paint, thick in ((LINE, 4.6), ('#b67a34', 2.4))) +
            (limb([(nock, 0), (nock + 34, 0)], '#efe2bd', 0.6) if pull >= 0.2 else ''))


# For each weapon: position of the hand relative to the hip, and the weapon's angle at rest, drawn back, and at the
# strike.
ARMS = {
    'spear': (spear, (11, -10, -72), (-3, -12, -8), (23, -13, -2)),
    'sword': (sword, (9, -9, -50), (-4, -36, -135), (22, -12, 22)),
    'bow': (bow, (10, -10, 24), (17, -22, -6), (19, -22, -8)),
    'lance': (spear, (10, -10, -38), (-2, -12, -4), (22, -9, 14)),
}


def grip(hold, pose):
    """Returns the position of the hand and the angle of the weapon."""
    _, rest, back, blow = hold
    return (a + (b - a) * abs(pose.swing) for a, b in zip(rest, blow if pose.swing > 0 else back))


def face(skin, pose):
    eye = (path('M5 -38l4 3M9 -38l-4 3', stroke=LINE, stroke_width=1.1) if pose.pain else
           ellipse(7, -36, 1.2, 1.8, fill=LINE) + path('M4 -40L10.4 -38.4', stroke=LINE, stroke_width=1.3))
    fill = linear(mix(skin, '#fff4da', 0.5), skin, mix(skin, '#7a3a1c', 0.3), angle=60)
    return circle(2, -36, 10, fill=fill, stroke=LINE, stroke_width=1.3) + eye


def cuirass(metal):
    return (shape('M-9 -25Q0 -29 9 -25Q12 -14 8 -3H-8Q-11 -14 -9 -25Z', lit(metal)) +
            path('M-8 -19H9M-8 -14H9M-8 -9H8', stroke=metal[1], stroke_width=0.9, stroke_dasharray='2.4 1'))


def belt(cloth):
    """Draws the belt and the scarf above the clothes."""
    return (shape('M-9 -6H9V-2H-9Z', '#4a2a14', 1) + circle(4, -4, 2, fill=GILT[4]) +
            shape('M-8 -27Q1 -30 10 -27Q8 -20 2 -20Q-5 -21 -8 -27Z', cloth[4], 1))


def trunk(kind, cloth, pose):
    """The body above the hip."""
    (x, y, angle), wave = grip(ARMS[kind], pose), 3 * math.sin(pose.wind)
    quiver = (limb([(-11, -30), (-13, -38)], '#efe2bd', 2.6) + limb([(-6, -8), (-11, -29)], '#6b4020', 5)
              if kind == 'bow' else '')
    body = shape('M-9 -4H9L13 10Q0 14 -13 10Z', lit(cloth)) + cuirass(IRON) + belt(cloth)
    helmet = (shape(f'M0 -51Q-3 -60 -13 {-55 + wave:.1f}Q-7 -52 -6 {-46 + wave / 2:.1f}Z', cloth[4], 1) +
              shape('M-9 -40L-12 -28Q-6 -26 -2 -29L-1 -40Z', IRON[2], 1) +
              shape('M-10 -40Q-9 -51 2 -51Q12 -50 13 -41Z', lit(IRON)) + limb([(-9, -40.5), (14, -41.5)], IRON[5], 1.2))
    shield = (shape('M12 -26Q22 -28 25 -24Q27 -6 19 6Q10 -4 12 -26Z', lit(cloth), 1.6) +
              circle(19, -13, 3.4, fill=GILT[4], stroke=LINE) if kind == 'sword' else '')
    arm = limb([(-2, -22), ((x - 2) / 2 - 2, (y - 22) / 2 + 4), (x, y)], cloth[3], 5)
    held = use(ARMS[kind][0](cloth, max(0, -pose.swing)), x, y, angle=angle + pose.sway)
    shoulder = ellipse(-2, -22, 5.6, 4.6, fill=lit(IRON), stroke=LINE, stroke_width=1.1)
    hand = circle(round(x, 1), round(y, 1), 3, fill=SKIN, stroke=LINE)
    return use(quiver + body + face(SKIN, pose) + helmet + shield + held + arm + shoulder + hand, angle=pose.lean)


def on_foot(kind, cloth, pose):
    def leg(phase, spread, colour):
        reach = spread + 13 * pose.pace * math.sin(phase)
        lift = 7 * pose.pace * max(0, math.cos(phase))
        foot = (reach, -3 - lift)
        return (limb([(pose.shift, -24 + pose.bob), (reach * 0.6 + pose.shift / 2 + 3, -13 - lift), foot], colour, 6) +
                limb([foot, (reach + 5, -2.4 - lift)], '#2a1a12', 4.4))

    wide = 6 * (1 - pose.pace) + 7 * max(0, pose.swing)
    return (leg(pose.gait + math.pi, -wide, '#3a2c26') + leg(pose.gait, wide, '#54423a') +
            use(trunk(kind, cloth, pose), pose.shift, -26 + pose.bob))


def horse(coat, mane, cloth, pose, saddlecloth=''):
    """Stands with its hooves on the ground, its back 50 above. saddlecloth is drawn over its flank."""

    def leg(x, phase, colour):
        swing = pose.pace * math.sin(pose.gait + phase)
        bend = pose.pace * max(0, math.cos(pose.gait + phase)) + (0.8 * max(0, -pose.swing) if x > 0 else 0)
        hoof = (x + 15 * swing - 5 * bend, -3 - 10 * bend)
        return (limb([(x, -32), (x + 9 * swing + 6 * bend - (3 if x < 0 else 0), -17 - 4 * bend), hoof], colour, 5) +
                limb([hoof, (hoof[0] + 2, hoof[1] + 1)], LINE, 4))

    wave = 3 * math.sin(pose.wind)
    return ''.join((
        leg(-16, 0.8, coat[2]), leg(15, 3.6, coat[2]),
        shape(f'M-27 -44Q-42 {-48 + wave:.1f} {-44 - 8 * pose.pace + wave:.1f} {-20 - 12 * pose.pace:.1f}Q-33 -26 -28 -38Z', mane),
        leg(-21, 0, coat[3]), leg(20, 2.8, coat[3]),
        shape('M-29 -40Q-27 -51 -12 -49Q2 -46 12 -50Q20 -62 28 -70L29 -76L33 -71Q40 -66 48 -55Q49 -49 43 -49L34 -55'
              'Q31 -46 28 -36Q24 -25 10 -26H-12Q-29 -25 -29 -40Z', lit(coat)),
        shape(f'M10 -50Q{13 - wave:.1f} -68 29 -72Q21 -62 16 -50Z', mane, 1), circle(37, -63, 1.3, fill=LINE),
        path('M42 -60L39 -52M40 -54Q24 -50 12 -58', fill='none', stroke=cloth[2], stroke_width=1.4),
        shape('M-14 -49Q0 -45 11 -50L12 -31Q-1 -27 -14 -31Z', lit(cloth)),
        path('M-13 -33Q-1 -29 11 -33', fill='none', stroke=GILT[4], stroke_width=1.6), saddlecloth))


def mounted(steed, rider, pose, trousers='#3a2c26'):
    """A horse with its rider. It can rear and gallop."""
    seated = use(rider, -1, -58) + limb([(1, -50), (9, -41), (6, -30), (10, -29)], trousers, 5)
    rearing = 16 * min(0, pose.swing) + 3 * pose.pace * math.sin(pose.gait)
    return use(use(steed + seated, 20, 0), pose.shift - 20, pose.bob * 0.6, angle=rearing)


def pose(**changes):
    return SimpleNamespace(**dict(bob=0, lean=0, shift=0, sway=0, swing=0, pace=0, gait=0, wind=0, fall=0, pain=False) | changes)


def rounds(count):
    return [2 * math.pi * i / count for i in range(count)]


# name: frames per second, and the poses. The strike is in the middle of an attack animation.
MOVES = {
    'Idle': (5, [pose(bob=0.9 * math.sin(t), sway=1.6 * math.cos(t), wind=t) for t in rounds(4)]),
    'Run': (14, [pose(pace=1, gait=t, lean=9, bob=-1.8 * abs(math.cos(t)), sway=18, wind=t) for t in rounds(6)]),
    'Attack': (12, [pose(swing=swing, lean=12 * swing, shift=8 * swing, bob=2 * max(0, swing), wind=i)
                    for i, swing in enumerate((-0.5, -1, -0.9, 1, 0.9, 0.4))]),
    'Hurt': (8, [pose(lean=-22, shift=-6, sway=-16, pain=True), pose(lean=-11, shift=-3, sway=-8, pain=True, wind=2)]),
    'Die': (9, [pose(lean=-14, sway=-18 * fall, fall=fall, pain=True, wind=3 * fall) for fall in (0.1, 0.35, 0.7, 1)]),
}


def shade(reach):
    return ellipse(0, 0, reach, 6, fill=radial((0, '#000', 0.42), (0.6, '#000', 0.3), (1, '#000', 0)))


def sinking(body, pose):
    """The animation of a falling horse."""
    return shade(36) + group(use(body, angle=-24 * pose.fall), transform=f'scale(1 {1 - 0.55 * pose.fall:.2f})')


def soldier(kind, cloth, stance):
    if kind == 'lance':
        steed = horse(tones('#8a5330'), '#24150d', cloth, stance)
        return sinking(mounted(steed, trunk(kind, cloth, stance), stance), stance)
    return shade(18) + use(on_foot(kind, cloth, stance), -4 * stance.fall, -7 * stance.fall, angle=-80 * stance.fall)


def figure(identity, moves, half, tall, below):
    """Creates a packet with the animations of a figure. moves: name -> frames per second, and the drawings."""
    resource, described = f'character/{identity}', ''
    for move, (fps, drawings) in moves.items():
        frames = ''
        for index, drawing in enumerate(drawings):
            picture(resource, f'{move}{index}', 2 * half, tall + below, use(drawing, half, tall))
            frames += f'<Frame texture="{move}{index}" x="{-half}" y="{-tall}"/>'
        described += f'<Animation name="{move}" fps="{fps}">{frames}</Animation>'
    ANIMATIONS[resource] = f'<AnimationQuene id="{identity}" partMode="0">{described}</AnimationQuene>'


def fighters(identity, draw, size, sides=('R', 'L')):
    """Creates the packets of a figure for one or both sides. draw(cloth, pose) draws it."""
    moves = {f'{side}_{move}': (fps, [use(draw(SIDES[side], stance), scale=size, flip=side == 'L') for stance in poses])
             for side in sides for move, (fps, poses) in MOVES.items()}
    figure(identity, moves, *(round(size * length) for length in (124, 170, 22)))


def troop(identity, kind, size=1):
    fighters(identity, lambda cloth, stance: soldier(kind, cloth, stance), size)
