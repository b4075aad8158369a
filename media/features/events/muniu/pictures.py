"""The wooden oxen that carry supplies by themselves, and the pass that they come over."""
from album import effect, picture
from buttons import VERMILION
from effects import GOLD as LIGHT, halo
from emblems import swords
from features.quests.quest.pictures import aglow, pressable
from frames import cast
from landscape import mist, pine, range_, sun
from scenes import gilded
from style import *
from things import GOLD, STEEL, chest, scroll, grain_sack

TIMBER, DARK = tones('#a8713a'), tones('#6e4522')


def ox():
    """Planks on wheels with the head of an ox, 240 x 210."""
    wheel = lambda x, y, r: (circle(x, y, r, fill=DARK[2], stroke=DARK[0], stroke_width=2) + cast(ring(x - r, y - r, 2 * r, 2 * r, 7, r), DARK, 1.6) +
                             ''.join(use(rect(-2.4, -r + 4, 4.8, 2 * r - 8, fill=DARK[4]), x, y, 1, angle) for angle in (0, 60, 120)) +
                             cast(f'M{x - 6} {y}A6 6 0 1 0 {x + 6} {y}A6 6 0 1 0 {x - 6} {y}Z', BRONZE, 1.4))
    sacks = use(grain_sack(tones('#c8a468')), 92, 8, 1.15) + use(grain_sack(tones('#b8905a')), 136, 14, 1.05)
    body = cast('M56 76H214Q226 78 226 92V134Q224 146 212 148H70Q54 146 52 130Z', TIMBER, 3, 2)
    planks = ''.join(path(f'M58 {y}H222', stroke=TIMBER[1], stroke_width=1.6, opacity=0.7) for y in (95, 113, 131))
    bands = ''.join(cast(f'M{x} 74H{x + 9}V150H{x}Z', BRONZE, 1.4) for x in (92, 146, 200))
    legs = ''.join(cast(f'M{x} 146H{x + 15}L{x + 12} 192H{x + 2}Z', DARK, 2) for x in (72, 98))
    head = (cast('M8 74Q14 58 34 58L66 66L70 104L46 116Q18 118 10 100Z', TIMBER, 3, 2) +
            cast('M22 60Q8 52 8 30Q18 46 34 50Z', PAPER + ['#ffffff'], 2) + cast('M44 58Q54 44 50 24Q66 40 58 62Z', PAPER + ['#ffffff'], 2) +
            cast('M54 66L76 58L70 78Z', DARK, 1.4) + circle(30, 78, 4.6, fill='#1a0c06') + circle(28.6, 76.6, 1.4, fill='#fff') +
            ellipse(16, 102, 3, 2.2, fill='#3a1c0c') + cast('M40 112L52 108L58 118L48 124Z', VERMILION, 1.4))
    return (ellipse(130, 196, 106, 10, fill=radial((0, '#000', 0.5), (1, '#000', 0))) + sacks + legs + wheel(182, 168, 30) + body + planks + bands + head)


def pass_(w, h, sky, seed):
    return (rect(0, 0, w, h, fill=linear(*sky)) + sun(w * 0.7, h * 0.33, 24) +
            range_(w, h * 0.56, h * 0.34, seed, '#8a6248', sky[-1]) + mist(w, h * 0.44, h * 0.2, sky[-1], 0.5, seed) +
            range_(w, h * 0.78, h * 0.2, seed + 9, '#543626', '#7a5238') + rect(0, h * 0.78, w, h * 0.22, fill=linear('#4a3020', '#1a0e08')) +
            pine(20, h, 200, '#140b07', seed) + rect(0, 0, w, h, fill=radial((0, '#000', 0), (0.7, '#000', 0.15), (1, '#000', 0.6), r=0.75)))


picture('muniu', 'mn_bg', 936, 544, pass_(936, 544, ('#2c2236', '#94523c', '#e8a860'), 14))
picture('muniu', 'mn_bg2', 936, 544, pass_(936, 544, ('#0f1626', '#24364a', '#5a6a6e'), 33))
pressable('muniu', 'muniu', 240, 210, ox())
picture('muniu', 'muniu_small', 70, 62, use(ox(), 0, 0, 0.29))
exploits = scroll(PAPER + ['#ffffff'], '') + use(swords(STEEL), 15, 15, 0.5)
picture('muniu', 'gongxun', 56, 56, use(exploits, 0, 0, 0.93))
for step, thing in ((1, use(exploits, 15, 15, 2)), (2, use(ox(), 3, 12, 0.6)), (3, use(chest(GOLD), 15, 12, 2))):
    picture('muniu', f'mn_rule{step}', 150, 150, aglow(150, ''), thing)
effect('muniuEffect', {'muniuEffect': (130, halo(130, LIGHT, 10))})
for times in (2, 3, 4, 5, 10):
    picture('global', f'js-crit-{times}', 150, 84, gilded(f'×{times}', 75, 64, 66, font='Liberation Serif'))
picture('global', 'js-crit-any', 150, 84, gilded('× !', 75, 64, 66, font='Liberation Serif'))
