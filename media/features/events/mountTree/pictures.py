"""The tree of the immortals and its golden fruits."""
from album import picture
from buttons import JADE_LEAF
from features.quests.quest.pictures import plate, pressable
from frames import cast
from landscape import mist, range_, sun
from style import *
from things import GOLD, gleam


def garden(w, h):
    """Clouds below a terrace in the light of the morning."""
    return (rect(0, 0, w, h, fill=linear('#2f5a78', '#8fb8b0', '#f6dfa8')) + sun(w * 0.2, h * 0.24, 26) +
            range_(w, h * 0.72, h * 0.3, 12, '#6f9a9a', '#d8d8b0') + mist(w, h * 0.55, h * 0.3, '#fff6dc', 0.7, 6) +
            range_(w, h * 0.98, h * 0.14, 31, '#3f6a4a', '#28482f') + rect(0, h - 34, w, 34, fill=linear('#35583a', '#16281b')) +
            rect(0, 0, w, h, fill=radial((0, '#000', 0), (0.75, '#000', 0.05), (1, '#000', 0.5), r=0.75)))


def crown():
    """Leaves in four layers, as wide as the fruits that hang in them."""
    bark = tones('#7a5230')
    trunk = cast('M196 370Q214 300 204 236L176 190L188 184L212 214L222 150H236L238 214L266 180L276 188L246 240Q240 300 262 370Z', bark, 3, 2)
    leaves, chances = '', scatter(9, 720)
    # Dark clusters first, then smaller and lighter ones a little higher.
    for count, size, lift, tones_ in ((70, 34, 0, ('#2c6234', '#143a22')), (90, 21, 9, ('#5c9a44', '#2c6a34')),
                                      (80, 11, 17, ('#b4d874', '#6aa84c'))):
        for index in range(count):
            across, up, swell = (chances.pop() for _ in range(3))
            half, y = ((96, 46), (142, 98), (172, 146), (186, 192))[index % 4]
            x, radius = 220 + half * (2 * across - 1), size * (0.8 + 0.4 * swell)
            leaves += ellipse(round(x), round(y - lift + 24 * (2 * up - 1)), round(radius * 1.2), round(radius),
                              fill=radial(*tones_, x=0.38, y=0.25, r=0.75))
    return trunk + group(leaves, filter=rough(7, 0.06, margin=0.05))


def fruit(tone):
    return cast('M24 12Q40 8 42 24Q42 42 24 44Q6 42 6 24Q8 8 24 12Z', tone, 3, 2) + cast('M24 12Q26 2 38 4Q34 12 24 12Z', JADE_LEAF, 1) + gleam(16, 20, 4)


picture('mountTree', 'mounttree_bg', 586, 400, garden(586, 400))
picture('mountTree', 'mounttree_tree', 460, 392, use(crown(), 12, 20))
for number, tone in enumerate((GOLD, tones('#e8803a'), tones('#d8483a')), 1):
    picture('mountTree', f'mounttree_gold{number}', 48, 48, fruit(tone))
pressable('mountTree', 'mounttree_getbtn', 150, 48, plate(150, 48, linear('#d9a03a', '#8a5a1c')) + use(fruit(GOLD), 51, 0))
