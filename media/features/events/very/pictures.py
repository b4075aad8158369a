"""The festival book, and pictures shared by all festivals: night skies over a city with lanterns."""
from album import picture
from effects import GOLD as LIGHT, halo
from emblems import paper_lantern, scales, shop, swords
from features.quests.quest.pictures import aglow, plate, roundel
from features.rewards.common.pictures import RED, PURPLE, BLUE, rays, rim
from frames import cast, inner_shadow
from landscape import mist, range_
from style import *
from things import GOLD, SILVER, book, chest, coin, gleam, scroll, seal, star, token

FESTIVE = ('#0d0a24', '#3a1838', '#8c3424', '#e08a3c')


def skyline(width, y, height, colour, seed):
    """The roofs of a city, larger in the foreground."""
    chance, x, roofs = iter(scatter(seed, 400)), -20.0, ''
    while x < width + 20:
        span, tall = height * (0.7 + 0.9 * next(chance)), height * (0.5 + 0.5 * next(chance))
        top = y - tall
        roofs += (f'M{x:.0f} {y}V{top + height * .28:.0f}L{x - height * .1:.0f} {top + height * .3:.0f}Q{x + span * .2:.0f} {top + height * .2:.0f} '
                  f'{x + span * .3:.0f} {top:.0f}H{x + span * .7:.0f}Q{x + span * .8:.0f} {top + height * .2:.0f} {x + span * 1.0 + height * .1:.0f} '
                  f'{top + height * .3:.0f}L{x + span:.0f} {top + height * .28:.0f}V{y}Z')
        x += span * 0.94
    return path(roofs, fill=colour) + rect(0, y - 1, width, height * 2, fill=colour)


def sky_lanterns(width, height, seed, count, tall=22, top=0):
    """Glowing paper lanterns in the night sky. top is the upper limit, as a fraction of the height."""
    drawn = ''
    chances = scatter(seed, 3 * count)
    for x, y, size in sorted(zip(chances[::3], chances[1::3], chances[2::3]), key=lambda lantern: lantern[2]):
        scale = tall / 30 * (0.35 + 0.9 * size ** 2)
        body = (circle(0, 0, 34, fill=radial((0, '#ffb050', 0.5), (1, '#ff7020', 0))) +
                path('M-10 -14Q0 -19 10 -14L13 12Q0 17 -13 12Z', fill=linear('#d8431c', '#ff9a3c', '#fff0a8')) +
                path('M-13 12Q0 17 13 12Q0 8 -13 12Z', fill='#fff6cc'))
        drawn += use(body, round(x * width, 1), round((top + (1 - top) * y) * height, 1), round(scale, 2), opacity=round(0.55 + 0.45 * size, 2))
    return drawn


def festive_night(width, height, seed=1, count=34, colours=FESTIVE):
    horizon = colours[-1]
    return (rect(0, 0, width, height, fill=linear(*colours)) +
            ''.join(circle(round(x * width), round(y * height * 0.4), 0.9, fill='#fff', opacity=0.7)
                    for x, y in zip(scatter(seed, 60), scatter(seed + 1, 60))) +
            range_(width, height * 0.86, height * 0.24, seed, mix('#2a1426', horizon, 0.4), mix('#2a1426', horizon, 0.6)) +
            mist(width, height * 0.7, height * 0.16, horizon, 0.4, seed) + skyline(width, height * 0.92, height * 0.1, '#34142a', seed) +
            skyline(width, height + 2, height * 0.13, '#180a18', seed + 3) + sky_lanterns(width, height * 0.84, seed, count, top=0.22) +  # titles stand above them
            inner_shadow(0, 0, width, height, 30, 0, 0.7))


def framed(width, height, ground, cut=8):
    """A panel for content. Its middle is stretched."""
    return plate(width, height, ground, 2, cut, opacity=0.9)


picture('backgrounds', 'baodian_bg', 1160, 644, festive_night(1160, 644), rect(290, 0, 870, 644, fill=linear((0, '#120608', 0), (0.1, '#120608', 0.55), (1, '#120608', 0.55), angle=0)),
        rim(1160, 644))
picture('baodian', 'diban_big', 100, 100, framed(100, 100, linear('#3a1410', '#1c0c0c')), grid=(30, 30, 40, 40))
picture('baodian', 'shopBgs', 100, 100, framed(100, 100, linear('#2c1014', '#180a0c')), grid=(40, 40, 20, 20))
picture('baodian', 'task_small', 100, 83, framed(100, 83, linear('#4a1c14', '#26100e'), 5), grid=(20, 20, 60, 43))
picture('baodian', 'taskIcon', 48, 48, use(token(GOLD, '福'), scale=0.8))
picture('baodian', 'expIcon', 48, 48, use(book(BLUE, '典'), scale=0.8))
picture('baodian', 'book_halo', 180, 270, use(halo(180, LIGHT, 12)(0), 0, 45))
picture('baodian', 'book_shop', 96, 84, use(shop(RED), 6, -2, 1.4))
picture('baodian', 'book_ordinary', 68, 68, roundel(68, token(SILVER, '乐'), BLUE))
picture('baodian', 'book_senior', 68, 68, roundel(68, seal(GOLD, '尊'), PURPLE))
picture('baodian', 'yijieshu', 420, 280, festive_night(420, 280, 5, 6, ('#0a0a14', '#14182a', '#2a2c40', '#4a4450')), use(paper_lantern(tones('#6a5a5a')), 150, 70, 2), rim(420, 280))
for number, ground, things in ((1, ('#240a10', '#8c2c1c', '#e07a3c'), use(swords(SILVER), 66, 30, 1.9)),
                               (2, ('#0c1430', '#2c4a80', '#a0b0d0'), use(scroll(PAPER + ['#ffffff'], '将'), 62, 24, 2)),
                               (3, ('#0c1c18', '#1e5a48', '#a0c890'), use(scales(GOLD), 62, 24, 2))):
    picture('baodian', f'tongle_{number}', 244, 176, rect(0, 0, 244, 176, 4, fill=linear(*ground)), rays(122, 84, 90, 0.5),
            sky_lanterns(244, 150, number, 7, 16), things, inner_shadow(0, 0, 244, 176, 12, 4, 0.6))
