"""The main quest, the novice handbook, the weekly and personal tasks, and pictures shared by the other quest
features."""
from album import picture
from buttons import VERMILION
from effects import GOLD as LIGHT, halo
from emblems import chart, hourglass, medal, pennant, slips, swords
from frames import DIM, cast, flourish, inner_shadow
from landscape import mist, pine, range_, sun
from style import *
from things import GOLD, SILVER, WOOD, chest, seal


def plate(width, height, ground, rim=2, cut=5, tone=BRONZE, opacity=None):
    """Lacquer in a cast rim."""
    return (path(box_path(0, 0, width, height, cut), fill='#080403', opacity=opacity) +
            path(box_path(1.5, 1.5, width - 3, height - 3, cut), fill=ground, opacity=opacity) +
            inner_shadow(2, 2, width - 4, height - 4, 8, cut, 0.45) +
            cast(ring(1, 1, width - 2, height - 2, rim, cut), tone, 1.2))


# ---- what stands dark in a landscape that is 100 high, to the right of the origin


def bamboo():
    leaf = 'M0 0Q6 -2 13 1Q6 2 0 0Z'
    drawn = ''
    for x, lean, tall in ((2, 3, 46), (7, 5, 58), (13, 4, 38), (18, 8, 50)):
        drawn += path(f'M{x} 0Q{x + lean * 0.2:.1f} {-tall * 0.6:.0f} {x + lean} {-tall}', fill='none', stroke_width=1.5, stroke_dasharray='8 .6')
        for step in range(5):
            share = 0.48 + step * 0.13
            for turn in (35, 62) if step % 2 else (145, 118):
                drawn += path(leaf, stroke='none', transform=f'translate({x + lean * share**2:.1f} {-tall * share:.1f}) rotate({turn})')
    return drawn


def pavilion():
    """On a rock, with its roof turned up at the corners."""
    return (path('M-6 1Q2 -13 12 -17L40 -18Q50 -11 60 1Z') + path('M16 -17V-32M36 -17V-32M22 -17V-32M30 -17V-32M14 -22H38', stroke_width=1.3) +
            path('M5 -34Q15 -34 21 -42H31Q37 -34 47 -34L43 -31H9ZM15 -42Q23 -43 26 -52Q29 -43 37 -42L34 -40H18Z'))


def geese():
    one = 'M0 0Q5 -6 11 -1Q17 -6 24 -3Q17 -3 12 2Q7 -1 0 0Z'
    return ''.join(path(one, transform=f'translate({x} {y}) scale({size})') for x, y, size in ((44, -66, 0.4), (54, -72, 0.34), (63, -69, 0.3), (57, -62, 0.3)))


def pagoda():
    """On a hill."""
    return path('M-44 24Q-22 6 -7 -1H7Q20 5 50 24Z') + ''.join(path(f'M{-w} {y}Q{-w * 0.7:.1f} {y - 1} {-w * 0.6:.1f} {y - 2.6}V{y - 6}H{w * 0.6:.1f}V{y - 2.6}Q{w * 0.7:.1f} {y - 1} {w} {y}Z')
                   for w, y in ((8 - k * 0.8, -6 - k * 5) for k in range(7))) + path('M-4.6 0V-7H4.6V0ZM-0.6 -40L0 -50L0.6 -40Z')


def blossoms(light):
    """A branch of plum that hangs in from above."""
    twigs = 'M-4 4Q14 6 24 16T44 22M12 8Q20 4 30 5M24 16Q26 26 34 32M33 20Q40 14 48 13'
    petals = ''.join(f'M{1.3 * math.sin(turn) - 1.1:.2f} {1.3 * math.cos(turn):.2f}a1.1 1.1 0 1 0 2.2 0a1.1 1.1 0 1 0 -2.2 0'
                     for turn in (math.tau * k / 5 for k in range(5)))
    flowers = ((20, 6), (30, 5, 0.6), (44, 22), (37, 21, 0.7), (26, 24, 0.8), (34, 32), (48, 13, 0.8), (39, 15), (13, 9, 0.7), (31, 14, 0.5))
    return path(twigs, fill='none', stroke_width=1.5, stroke_linecap='round') + ''.join(
        use(path(petals, fill=light), x, y, *size, angle=x * 9) for x, y, *size in flowers)


def vista(width, height, sky, hills, seed, has_sun=False, is_bare=False):
    """Three mountain ranges at dusk. sky contains the colours from the top to the horizon. The seed decides what stands before
    them, and on which side; nothing does when is_bare, for scenes whose own flags or houses would cover half of it."""
    horizon, dark = sky[-1], mix(hills, '#000000', 0.5)
    ranges = [range_(width, height * base, height * rise, seed + index, mix(hills, horizon, haze), mix(hills, horizon, haze + 0.2))
              for index, (base, rise, haze) in enumerate(((0.62, 0.3, 0.55), (0.8, 0.28, 0.3), (1, 0.24, 0.05)))]
    kind, is_right = seed // 2 % 6, seed % 2 == 1

    def stand(drawing, x, y, colour=dark):
        return use(group(drawing, transform=f'scale({height / 100:.3f})', fill=colour, stroke=colour, stroke_width=0),
                   width * (1 - x if is_right else x), y, flip=is_right)

    front = (lambda: stand(pine(0, 0, 38, dark, seed), 0.07, height), lambda: stand(bamboo(), 0.01, height), lambda: stand(pavilion(), 0.01, height),
             lambda: stand(pine(0, 0, 30, dark, seed) + pine(13, 0, 22, dark, seed + 3) + geese(), 0.05, height), lambda: '',
             lambda: stand(blossoms(mix(horizon, '#ffe8e0', 0.5)), 0, 0))[kind]()
    far = stand(pagoda(), 0.16, height * 0.8, mix(hills, horizon, 0.3)) if kind == 4 else ''
    if is_bare:
        front = far = ''
    return (rect(0, 0, width, height, fill=linear(*sky, horizon)) +
            (sun(width * (0.26 if is_right else 0.74), height * 0.2, height * 0.06) if has_sun else '') +
            ranges[0] + ranges[1] + far + ranges[2] + mist(width, height * 0.6, height * 0.2, horizon, 0.35, seed) + front +
            inner_shadow(0, 0, width, height, 24, 0, 0.7))


def aglow(size, thing):
    """A symbol of 60 x 60 with a soft glow."""
    return (circle(size / 2, size / 2, size / 2, fill=radial((0, '#ffb060', 0.4), (1, '#ffb060', 0))) +
            use(thing, size * 0.15, size * 0.15, size * 0.7 / 60))


def roundel(size, thing, tone=VERMILION):
    """A symbol of 60 x 60 on a lacquer disc."""
    half = size / 2
    rim = box_path(2, 2, size - 4, size - 4, half - 2) + box_path(6, 6, size - 12, size - 12, half - 6)
    return (circle(half, half, half, fill='#080403') + circle(half, half, half - 4, fill=radial(tone[3], tone[2], tone[0], y=0.4)) +
            cast(rim) + use(thing, size * 0.17, size * 0.17, size * 0.66 / 60))


def pressable(resource, name, width, height, body):
    picture(resource, name + '_up', width, height, body)
    picture(resource, name + '_down', width, height, use(body, width * 0.03, height * 0.03, 0.94, opacity=0.85))


def band(width, height, colour='#7a2418'):
    fade = lambda paint: linear((0, paint, 0), (0.2, paint, 0.95), (0.8, paint, 0.95), (1, paint, 0), angle=0)
    return rect(0, 1, width, height - 2, fill=fade(colour)) + ''.join(rect(0, y, width, 1.4, fill=fade(BRONZE[3])) for y in (0, height - 1.4))


def flanks(width, height, gap):
    """Clouds on both sides of a title. gap is the width of the title."""
    return use(flourish(), (width + gap) / 2 + 14, height / 2) + use(flourish(), (width - gap) / 2 - 14, height / 2, flip=True)


DUSK = ('#1c1424', '#5a2a2c', '#c8763c')
NIGHT = ('#120a0c', '#24120f', '#4a2418')

picture('quest', 'quest_scene', 380, 482, vista(380, 482, DUSK, '#24161a', 4, has_sun=True))
picture('quest', 'com_quests', 220, 220, aglow(220, seal(GOLD, '成')))
picture('quest', 'no_baojian', 220, 220, aglow(220, slips(WOOD)))
picture('global', 'quest_rewrdBg', 406, 100, band(406, 100, '#1a0c09'))
picture('quest', 'levelup_tips_background', 960, 324, vista(960, 324, NIGHT, '#140b0a', 9), cast(ring(1, 1, 958, 322, 4, 6)))
for name, thing in (('Mission', swords(SILVER)), ('FogBattle', chart(PAPER + ['#ffffff'])), ('CountryBattle', pennant(VERMILION))):
    pressable('quest', 'levelup_tips_btn' + name, 100, 100, roundel(100, thing, JADE if name == 'CountryBattle' else VERMILION))
pressable('quest', 'return', 52, 52, roundel(52, cast('M6 30L28 10V22H52V38H28V50Z', GOLD, 2)))

picture('backgrounds', 'na_bg', 940, 548, vista(940, 548, NIGHT, '#140b0a', 12))
picture('weekMission', 'wenbg', 458, 36, rect(0, 0, 458, 36, 4, fill=linear((0, '#000', 0.7), (1, '#000', 0), angle=0)))
picture('weekMission', 'scorebg', 130, 122, use(roundel(116, ''), 7, 0))
picture('weekMission', 'weekscore', 98, 26, plate(98, 26, VERMILION[2], 1.4, 4))
picture('weekMission', 'taskoverbg', 456, 182, plate(456, 182, '#1a0d0b', 1, 3, DIM, 0.8))
picture('weekMission', 'pleasewait', 180, 180, aglow(180, hourglass(GOLD)))

picture('backgrounds', 'task_bg', 940, 548, vista(940, 548, ('#0c1216', '#16242a', '#2e4440'), '#0a1210', 21))
picture('task', 'bgbig', 100, 100, plate(100, 100, '#1a0d0b', tone=DIM, opacity=0.8), grid=(20, 20, 60, 60))
picture('task', 'bxBg', 252, 478, plate(252, 478, linear('#5a1d14', '#2a110e', '#1a0d0b')),
        ellipse(126, 215, 110, 100, fill=radial((0, '#ffb060', 0.3), (1, '#ffb060', 0))))
picture('task', 'titleBg', 700, 52, band(700, 52))
picture('task', 'titles', 600, 52, flanks(600, 52, 340))
picture('task', 'comBgs', 360, 360, halo(360, LIGHT, 12)(0))
picture('task', 'comTask', 180, 180, use(medal(GOLD), 0, 0, 3))
for level, metal in (('bronze', tones('#c07a44')), ('silver', SILVER), ('gold', GOLD)):
    picture('task', 'level_' + level, 120, 120, use(medal(metal), 0, 0, 2))
    picture('task', 'bx_' + level, 150, 150, use(chest(metal), 0, 0, 2.5))
