"""The wheel of a hero's destinies."""
from album import picture
from effects import GOLD as GLOW, glow
from emblems import shield, swords, tent, yin_yang
from features.heroes.hero.pictures import RED, framed
from features.heroes.jiangxing.pictures import halo_ring, night
from style import *
from things import GOLD, SILVER, STEEL


def medallion(size, hue, sign=''):
    half = size / 2
    return (circle(half, half, half - 4, fill=radial(mix(hue, '#ffffff', 0.55), hue, mix(hue, '#080504', 0.7), x=0.4, y=0.35, r=0.7), stroke=linear(BRONZE[6], BRONZE[2]), stroke_width=size / 22) +
            text(sign, half, half + size * 0.19, size * 0.52, fill='#fffbe0', font_weight='bold', filter=shadow()))


picture('destiny', 'destiny_wheel', 522, 506,
        framed(522, 506, night(522, 506, '#3a3a8a', 33), *(circle(261, 235, r, fill='none', stroke=GOLD[4], opacity=0.4, stroke_width=w) for r, w in ((146, 3), (160, 1), (60, 1))),
               use(glow(180, GLOW, 0.5), 171, 145), use(yin_yang(GOLD), 216, 190, 1.5)))
for index, (hue, sign) in enumerate(zip(('#3f7fd6', '#45a04a', '#d0902a', '#9a4ad0'), '天地人神'), 1):
    picture('destiny', f'destiny{index}', 120, 120, medallion(120, hue, sign))
picture('destiny', 'destinyselected', 140, 140, halo_ring(140))
picture('destiny', 'shenji', 56, 56, medallion(56, '#b83a2a', '技'))
for index, emblem in enumerate((swords(SILVER), shield(STEEL), tent(RED)), 1):
    picture('destiny', f'd{index}', 60, 60, emblem)
