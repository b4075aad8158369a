"""Eggs, and the hammer that breaks them."""
from album import picture
from emblems import hammer
from effects import burst
from features.bag.weapon.pictures import boss
from features.events.festive import stage
from frames import cast
from style import *
from things import GOLD, SILVER, crystal, gleam, ground_shadow, solid

CRACK = '0 31L9 36L16 27L23 37L30 28L37 38L44 27L51 35L60 30'


def egg(tone):
    return (ground_shadow(16, 54) + solid('M30 5C42 5 49 26 49 37C49 48 40 54 30 54C20 54 11 48 11 37C11 26 18 5 30 5Z', tone, 60, 3, 3) +
            use(cloud(13, tone[2], 1), 30, 39) + gleam(23, 17, 6))


def half(tone, isTop):
    clip = define('clipPath', path(f'M{CRACK}V{0 if isTop else 60}H0Z'))
    return (group(egg(tone), clip_path=clip) + path('M' + CRACK, fill='none', stroke=tone[6], stroke_width=1.4, clip_path=define('clipPath', ellipse(30, 30, 18, 24))))


picture('bombEgg', 'egg_bg', 1120, 680, stage(1120, 680, '#f0b040', (600, 290), 6))
for name, tone in (('egg_golden', GOLD), ('egg_silver', SILVER)):
    picture('bombEgg', name, 170, 170, use(egg(tone), 0, 0, 170 / 60))
    for part in ('top', 'foot'):
        picture('bombEgg', f'{name}_{part}', 170, 170, use(half(tone, part == 'top'), 0, 0, 170 / 60))
picture('bombEgg', 'egg_stand', 210, 70, ellipse(105, 26, 96, 22, fill=linear('#8a2016', '#4a0f0a')),
        cast('M9 26A96 22 0 0 0 201 26V38A96 22 0 0 1 9 38Z', BRONZE, 2), ellipse(105, 24, 80, 15, fill=radial('#ffd27a', '#8a2a16'), opacity=0.55))
picture('bombEgg', 'egg_glow', 300, 300, use(burst(300, ('#fffbe0', '#ffc850', '#f08020'), 12)(0.4), 0, 0))
picture('bombEgg', 'egg_hammer', 110, 110, use(hammer(GOLD), 0, 0, 110 / 60))
picture('bombEgg', 'hammerIcon', 32, 32, use(hammer(GOLD), 0, 0, 32 / 60))
picture('bombEgg', 'fragIcon', 32, 32, use(crystal(GOLD), 0, 0, 32 / 60))
boss('bombEgg', 'btn_frag_entrance', 76, crystal(GOLD))
