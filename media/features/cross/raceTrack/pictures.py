"""A race: five horses with their riders, and the course with its stands."""
import emblems
from album import picture
from features.quests.quest.pictures import band, flanks
from landscape import *
from scenes import gilded
from soldiers import ARMS, GILT, LINE, figure, horse, limb, lit, pose, rounds, shape, trunk
from things import GOLD, STEEL


def race(name, *more, **options):
    picture('horseRace', name, *more, **options)


# ---- the horses, in the colours of their portraits

ARMS['reins'] = (lambda *_: '', (15, -4, 0), (15, -4, 0), (15, -4, 0))


def racer(coat, mane, cloth, stance):
    """A rider, leaning over the horse's neck."""
    rider = use(trunk('reins', cloth, pose(lean=26, wind=stance.wind)), 0, -56) + limb([(0, -50), (10, -42), (4, -33)], '#3a2c26', 5)
    bound = 7 * math.sin(stance.gait)
    return (ellipse(4, 0, 46, 6, fill=radial((0, '#000', 0.4), (1, '#000', 0))) +
            use(horse(coat, mane, cloth, stance) + rider, 0, -2 - 6 * stance.pace * max(0, math.sin(stance.gait + 0.6)), angle=0.5 * bound * stance.pace))


for number_, (coat, mane, cloth) in enumerate((('#d0a05a', '#6a4020', '#2f6fc4'), ('#4a4448', '#201c20', '#8a52b8'),
                                              ('#ece4d8', '#9a9088', '#2f8a52'), ('#a83a22', '#2a1410', '#d9a030'), ('#7a5636', '#1c120c', '#c8321f')), 1):
    coats, silk = tones(coat), tones(cloth)
    figure(f'racer{number_}', {'R_Idle': (5, [racer(coats, mane, silk, pose(wind=t, bob=0)) for t in rounds(4)]),
                              'R_Run': (14, [racer(coats, mane, silk, pose(pace=1.5, gait=t, wind=2 * t)) for t in rounds(8)])}, 96, 132, 14)

# ---- the course


def sky():
    return (rect(0, 0, 1280, 720, fill=linear('#5fa0c8', '#a8d0dc', '#f2dfb0', '#8a9a58', '#5f7a3c')) + sun(940, 90, 30, '#fff6dc', '#ffd890') +
            sky_clouds(1280, 240, '#ffffff', 5, opacity=0.9) + range_(1280, 250, 130, 3, '#7f9fae', '#e8dcb4') + range_(1280, 290, 90, 8, '#6f8f6a', '#c8cc90') +
            rect(0, 280, 1280, 440, fill=linear('#7f9a4c', '#4f6a30')))


picture('racetrack', 'sky', 1280, 720, sky())

PEOPLE = ('#c23a24', '#3f74c0', '#3f9a52', '#d9a030', '#8a52b8', '#e8dcc0', '#5f6a74')


def crowd(width, y, seed):
    dice, out = random.Random(seed), ''
    for i in range(int(width / 15)):
        x, up, colour = i * 15 + dice.uniform(1, 7), dice.uniform(-4, 3), dice.choice(PEOPLE)
        arm = f'M{x:.0f} {y + up + 4:.0f}l{dice.choice((-5, 5))} -15' if dice.random() < 0.3 else ''
        out += (path(arm, stroke='#e8b98a', stroke_width=2.6) if arm else '') + path(f'M{x - 7:.0f} {y + 22}Q{x - 7:.0f} {y + up + 4:.0f} {x:.0f} {y + up + 3:.0f}Q{x + 7:.0f} {y + up + 4:.0f} {x + 7:.0f} {y + 22}Z', fill=colour) + circle(round(x), round(y + up - 3), 5.4, fill='#e8b98a') + path(f'M{x - 5.6:.0f} {y + up - 4:.0f}a5.6 5.6 0 0 1 11.2 0Z', fill='#1c1410')
    return out


def stand():
    """640 wide. It can be repeated horizontally."""
    posts = ''.join(rect(x - 5, 40, 10, 168, fill=linear('#5a1810', '#b8402a', '#5a1810', angle=0)) for x in (0, 160, 320, 480, 640))
    pennants = ''.join(use(banner(0, 0, 92, colour), x, 78) for x, colour in ((80, '#2f6fc4'), (240, '#c23a24'), (400, '#2f8a52'), (560, '#d9a030')))
    tiers = ''.join(rect(0, 84 + 36 * row, 640, 36, fill=mix('#7a5a38', '#2a1a10', 0.2 * row)) + crowd(640, 92 + 36 * row, row) for row in range(3))
    return (rect(0, 44, 640, 166, fill='#3a2418') + tiers + posts + rect(0, 194, 640, 28, fill=linear('#c8a868', '#7a5a30')) +
            path(''.join(f'M{x} 194v28' for x in range(20, 640, 40)), stroke='#5a3c1c', stroke_width=2, opacity=0.6) +
            path('M-10 48L0 24H640L650 48Z', fill=linear(TILES['jade'][4] if isinstance(TILES['jade'], (list, tuple)) else '#3f7d6a', '#1f4a3c')) +
            path(''.join(f'M{x} 24v24' for x in range(0, 641, 16)), stroke='#12302a', stroke_width=2, opacity=0.6) + rect(0, 46, 640, 5, fill=BRONZE[4]) + pennants)


def turf():
    lanes = ''.join(rect(0, 36 + 54 * lane, 640, 54, fill='#8f7a4a' if lane % 2 else '#a08a56') for lane in range(6))
    ruts = path(''.join(f'M{x:.0f} {40 + 300 * y:.0f}h{20 + 40 * size:.0f}' for x, y, size in zip(*(scatter(k, 130) for k in (1, 2, 3))) for x in [x * 570]),
                stroke='#5f4c28', stroke_width=2, opacity=0.35)
    lines = path(''.join(f'M0 {36 + 54 * lane}H640' for lane in range(1, 6)), stroke='#f0e6c8', stroke_width=2, stroke_dasharray='40 24', opacity=0.5)
    return rect(0, 0, 640, 36, fill=linear('#7fa04c', '#5f8038')) + lanes + ruts + lines + rect(0, 340, 640, 60, fill=linear('#6f8f40', '#3f5a26'))


race('race_stand', 640, 222, stand())
race('race_turf', 640, 400, turf())
race('race_rail', 320, 46, *(rect(x, 8, 7, 38, 2, fill=linear('#ffffff', '#b8b0a0', angle=0)) for x in (36, 116, 196, 276)),
     rect(0, 6, 320, 8, fill=linear('#ffffff', '#c8c0b0')), rect(0, 24, 320, 5, fill=linear('#f0ece0', '#a8a090')))
race('race_line', 26, 330, rect(8, 62, 10, 268, fill='#f6f0dc', opacity=0.85))
race('race_finish', 120, 340, rect(20, 72, 22, 268, fill='#fff'), *(rect(20 + 11 * (row % 2), 72 + 11 * row, 11, 11, fill='#1a1410') for row in range(24)),
     rect(26, 0, 7, 84, 2, fill=linear('#ffe995', '#a8701c', angle=0)), path('M33 4Q70 -2 112 8Q100 24 110 44Q70 32 33 42Z', fill=linear('#e8503a', '#8a1c12'), stroke='#1a0c08'),
     text('终', 68, 32, 24, fill='#fff6dc', font_weight='bold'))
race('race_spurt', 110, 80, *(path(f'M{4 + 10 * i} {10 + 13 * i}H{92 - 8 * (i % 2)}', stroke=linear((0, '#fff', 0), (1, '#fff3cf', 0.9), angle=0, box=(0, 0, 100, 0)), stroke_width=4 - i % 2,
                              stroke_linecap='round') for i in range(5)))
race('race_dust', 110, 80, *(circle(20 + 17 * i, 62 - 8 * (i % 3), 11 + 3 * (i % 2), fill=radial((0, '#e0cfa0', 0.85), (1, '#e0cfa0', 0))) for i in range(5)))
race('title', 420, 76, band(420, 66, '#7a2418'), flanks(420, 66, 300))
race('timerbg', 220, 220, circle(110, 110, 108, fill=radial((0, '#140606', 0.85), (0.7, '#140606', 0.7), (1, '#140606', 0))),
     circle(110, 110, 84, fill='none', stroke=BRONZE[4], stroke_width=5), circle(110, 110, 76, fill='none', stroke=BRONZE[2], stroke_width=2))
for count in (3, 2, 1):
    race(f'timer{count}', 120, 130, gilded(str(count), 60, 108, 120))
race('timer0', 130, 130, use(emblems.pennant(tones('#2f9a52')), 5, 5, 2))
