"""An old tomb: its gate, a hall with boxes on pedestals, and its guards."""
import math

from album import effect, picture
from effects import GOLD as LIGHT, flame, sparks
from features.quests.quest.pictures import pressable
from frames import cast, inner_shadow
from heroes import character, half_picture
from style import *
from things import GOLD, WOOD, chest, token

STONE = tones('#6f7a78')


def blocks(w, h, row, seed, light='#3a4646', dark='#1a2224'):
    """A wall of hewn stone."""
    wall, chances = rect(0, 0, w, h, fill=dark), scatter(seed, 4 * (h // row + 1) * (w // 60 + 2))
    for y in range(0, h, row):
        x = -40 * ((y // row) % 2)
        while x < w:
            width = 70 + round(46 * chances.pop())
            wall += rect(x + 1.5, y + 1.5, width - 3, row - 3, 3, fill=mix(light, dark, 0.7 * chances.pop()))
            x += width
    return group(wall, filter=relief(1.2, 1.4, 0.15))


def torch(x, y):
    return (circle(x, y - 6, 70, fill=radial((0, '#ffb04a', 0.5), (1, '#ff7a2c', 0))) + use(flame(56)(0.3), x - 28, y - 48) +
            cast(f'M{x - 8} {y}H{x + 8}L{x + 4} {y + 34}H{x - 4}Z', BRONZE, 1.6))


def hall(w, h):
    return (blocks(w, h - 110, 44, 7) + path(f'M0 {h - 110}H{w}V{h}H0Z', fill=linear('#2c3434', '#0c1011')) +
            ''.join(path(f'M{w / 2 + (x - w / 2) * 0.8:.0f} {h - 110}L{x} {h}', stroke='#0a0d0e', stroke_width=2) for x in range(-200, w + 300, 110)) +
            torch(12, 190) + torch(w - 12, 190) + rect(0, 0, w, h, fill=radial((0, '#000', 0), (0.6, '#000', 0.2), (1, '#000', 0.7), r=0.75)))


def gate():
    """The entrance of the tomb, 520 x 320."""
    steps = ''.join(path(f'M{150 - 12 * i} {236 + 20 * i}H{370 + 12 * i}L{374 + 12 * i} {256 + 20 * i}H{146 - 12 * i}Z',
                         fill=linear(STONE[5 - i], STONE[3]), stroke=STONE[1], stroke_width=1.5) for i in range(4))
    posts = ''.join(cast(f'M{x} 74H{x + 46}V242H{x}Z', STONE, 3, 3) + cast(f'M{x - 6} 64H{x + 52}V80H{x - 6}Z', STONE, 2, 2) for x in (104, 370))
    beam = cast('M78 34H442L456 66H64Z', STONE, 3, 3) + cast('M180 12H340L352 36H168Z', STONE, 3, 2)
    dark = rect(150, 76, 220, 166, fill=radial('#0a1414', '#040707', '#020303')) + inner_shadow(150, 76, 220, 166, 20, 0, 0.9)
    eyes = ''.join(ellipse(x, 150, 5, 3, fill='#8affc0') + circle(x, 150, 14, fill=radial((0, '#60ffb0', 0.5), (1, '#60ffb0', 0))) for x in (246, 274))
    return dark + eyes + steps + posts + beam + text('地宫', 260, 60, 26, 'WenQuanYi Micro Hei', fill='#d9b165') + torch(127, 130) + torch(393, 130)


def zombie():
    """The ghost of a general, 220 x 210."""
    return group(use(half_picture(character(20032)), 0, 2, 0.44), filter=filter_(
        tag('feColorMatrix', values='.25 .35 .1 0 0 .35 .55 .15 0 .03 .25 .4 .2 0 .02 0 0 0 1 0')))


def stays(turn):
    sway = math.sin(2 * math.pi * turn)
    return (circle(130, 130, 128, fill=radial((0, '#4affa0', round(0.3 + 0.08 * sway, 3)), (1, '#4affa0', 0))) +
            use(zombie(), 20, 28 + 4 * sway, 1, 2 * sway))


def falls(turn):
    cut = min(turn * 3, 1)
    slash = path(f'M40 40L{40 + 190 * cut:.0f} {40 + 180 * cut:.0f}', stroke='#fffbe0', stroke_width=round(9 * (1 - turn), 1) + 0.1, filter=blur(1.2, 0.5))
    return use(zombie(), 20 + 10 * turn, 28 + 70 * turn * turn, 1, 20 * turn, opacity=round(1 - turn, 2)) + slash


def lifted(tone):
    """An open chest, 60 x 60."""
    return (cast('M9 28L13 8H47L51 28Z', tone, 2) + path('M12 28H48V34H12Z', fill='#1a0c06') +
            circle(30, 30, 18, fill=radial((0, '#ffd860', 0.7), (1, '#ffd860', 0))) + cast('M8 32H52V52H8Z', tone, 2.4, 1) +
            cast('M17 32H22V52H17Z', GOLD, 1) + cast('M38 32H43V52H38Z', GOLD, 1))


picture('mojin', 'dgbg', 936, 544, hall(936, 544))
picture('mojin', 'digong', 520, 320, gate())
picture('mojin', 'mojinfu', 40, 40, use(token(GOLD, '金'), 2, 2, 0.6))
picture('mojin', 'mojin_pedestal', 210, 174, ellipse(105, 156, 100, 16, fill=radial((0, '#000', 0.7), (1, '#000', 0))),
        cast('M28 128H182L194 158H16Z', STONE, 3, 2), cast('M18 116H192V130H18Z', STONE, 2.4, 2))
pressable('mojin', 'mojin_box', 130, 100, use(chest(WOOD), 5, -10, 2))
picture('mojin', 'mojin_boxOpen', 130, 100, use(lifted(tones('#8a431e')), 5, -10, 2))
picture('mojin', 'mojin_zombie', 124, 118, use(zombie(), 0, 0, 0.56))
effect('gostStay', {'gostStay': (260, stays)})
effect('Gost_zhansha', {'Gost_zhansha': (260, falls)})
effect('mojinFound', {'mojinFound': (160, sparks(160, LIGHT))})
