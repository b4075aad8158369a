"""Small marks on other pictures, frames of portraits, and short animations."""
from album import picture
from buttons import GOLD_LEAF
from frames import cast, corners, inner_shadow
from style import *

# The colours of the qualities 0 to 12, as used for texts.
QUALITIES = [
    '#a89f92', '#d6d3cd', '#4fc9f1', '#48b54b', '#ffc128', '#ff4242', '#df6ff0', '#b9b9b9', '#7a83ff',
    '#fb850d', '#e8e2d8', '#d48dff', '#f9dd72', '#04e100'
]
FITTING = tones('#c9973a')


def head_border(colour, rank):
    """The frame of a portrait. Its corners have more ornaments at higher qualities."""
    tone = tones(mix(colour, '#1a0c08', 0.12))
    size = 108
    fitting = 'M0 4Q0 0 4 0H20L14 5H9L5 9V14L0 20Z' if rank >= 3 else 'M0 4Q0 0 4 0H14L10 5H5V10L0 14Z'
    glow = path(box_path(6, 6, 96, 96, 2), fill='none', stroke=colour, stroke_width=5, opacity=0.55,
                filter=blur(2.5, 0.1))
    return (
        glow + path(ring(0, 0, size, size, 6.5, 5), fill='#0c0605', fill_rule='evenodd') +
        cast(ring(0.8, 0.8, size - 1.6, size - 1.6, 4.6, 4), tone, 2) + path(
            box_path(6.4, 6.4, 95.2, 95.2, 1.5), fill='none', stroke=tone[5], stroke_width=0.8, opacity=0.8) +
        (corners(cast(fitting, FITTING if rank >= 5 else tone, 1.6, 0.5), size, size) if rank >= 2 else ''))


for grade, colour in enumerate(QUALITIES):
    picture('global', f'hero_head_border_{grade}', 108, 108, head_border(colour, grade), grid=(6, 6, 96, 96))


def bust(colour, **more):
    """The silhouette for an empty place."""
    return path(
        'M41 18C50 18 54 25 53 33C52 41 47 47 41 47C35 47 30 41 29 33C28 25 32 18 41 18ZM41 50C58 50 68 58 70 74H12'
        'C14 58 24 50 41 50Z', fill=colour, **more)


def slot(*content):
    return (path(box_path(0, 0, 82, 82, 4), fill='#0b0605') +
            rect(2, 2, 78, 78, 3, fill=radial('#3a2620', '#1c100d', r=0.7)) + ''.join(content) +
            inner_shadow(2, 2, 78, 78, 10, 3, 0.8) +
            cast(ring(0.6, 0.6, 80.8, 80.8, 2, 4), tones('#8c6a42'), 1.2))


LOCK = 'M26 38H56V62Q56 65 53 65H29Q26 65 26 62Z'
lock = (path('M31 38V30Q31 20 41 20Q51 20 51 30V38', fill='none', stroke=BRONZE[1], stroke_width=7) +
        path('M31 38V30Q31 20 41 20Q51 20 51 30V38', fill='none', stroke=BRONZE[4], stroke_width=4) +
        cast(LOCK, BRONZE, 2.4, 1.4) +
        path('M41 46A4 4 0 0 1 43 53L44 59H38L39 53A4 4 0 0 1 41 46Z', fill=BRONZE[0]))
picture('global', 'hero_icon_empty', 82, 82, slot(bust('#0e0706', opacity=0.65)))
picture('global', 'hero_head_null_1', 82, 82, slot(bust('#0e0706', opacity=0.4), lock), grid=(0, 0, 82, 82))
picture('global', 'lockImg', 40, 48, use(lock, -21, -18, 1))

bag = tones('#a4653a')
picture('global', 'xl_cangku', 74, 74, rect(0, 0, 74, 74, fill=radial('#4a3226', '#1c100d', r=0.7)),
        ellipse(37, 64, 26, 5, fill='#000', opacity=0.5, filter=blur(2, 0.5)),
        cast('M24 26C8 38 8 64 20 66H54C66 64 66 38 50 26Z', bag, 3),
        cast('M22 12C28 18 30 12 37 17C44 12 46 18 52 12C50 20 49 23 48 27H26C25 23 24 20 22 12Z', bag, 2.4),
        path('M23 27H51', stroke='#c23a24', stroke_width=5, stroke_linecap='round'),
        cast('M37 38A10 10 0 1 1 37 58A10 10 0 1 1 37 38ZM34 45V51H40V45Z', GOLD_LEAF, 1.6))

# What a hero is doing, in a corner of his portrait. At this size only plain shapes can be told apart.
sword = path('M0 -13L2 -10V2H-2V-10Z', fill='#ffffff') + path('M-4.6 2H4.6V4.4H1.4V9H-1.4V4.4H-4.6Z',
                                                              fill='#ffcf5a')
banner_ = path('M-6 -9H-3.6V9H-6Z', fill='#ffcf5a') + path('M-3 -8H8L4.6 -3.4L8 1.2H-3Z', fill='#ffffff')
for name, sign, colour in (('hero_fights', use(sword, 0, 1, angle=38) + use(sword, 0, 1, angle=-38),
                            '#a81c12'), ('hero_marches', banner_, '#24508a')):
    picture('global', name, 24, 24, circle(12, 12, 11.4, fill='#120806'), circle(12, 12, 10.2, fill=colour),
            use(sign, 12, 12, 0.86))

# ---- what calls for attention

RED_DOT = radial('#ff9a7a', '#f2452e', '#b01a10', x=0.38, y=0.3, r=0.72)


def dot(size, sign=''):
    c = size / 2
    return (circle(c, c, c - 0.6, fill='#3a0603') + circle(c, c, c - 1.4, fill='#ffe2b8') +
            circle(c, c, c - 2.8, fill=RED_DOT) +
            ellipse(c, c - size * 0.2, size * 0.24, size * 0.12, fill='#fff', opacity=0.55) + sign)


picture('global', 'red', 22, 22, dot(22))
picture('global', 'gy_red_dot', 22, 22, dot(22))
picture('global', 'gy-shuzi', 26, 26, dot(26))
picture('global', 'gy-tipflag', 26, 30, path('M13 29L9 23H17Z', fill='#ffe2b8'), dot(26),
        path('M11 6H15L14.2 15H11.8ZM11.4 17.2H14.6V20.2H11.4Z', fill='#fff'))
picture(
    'global', 'icon_fragment', 30, 30,
    path('M1 1H29L1 29Z', fill=linear('#6a3b98', '#3d1d60', angle=45), stroke=GOLD_LEAF[2], stroke_width=1.2),
    cast('M5 5H11C9 8 13 9 15 7V5H19L5 19V14C8 14 8 11 5 11Z', GOLD_LEAF, 1, 0.4))


def clock_face():
    return (circle(17, 17, 15, fill='#120806') + circle(17, 17, 13, fill=radial(
        PAPER[5], PAPER[4], PAPER[2]
    )) + cast(
        'M1 17A16 16 0 1 1 33 17A16 16 0 1 1 1 17ZM4.4 17A12.6 12.6 0 1 1 29.6 17A12.6 12.6 0 1 1 4.4 17Z',
        BRONZE, 1.4) + path('M17 17V8M17 17L23 20', stroke=INK[1], stroke_width=2.2, stroke_linecap='round'))


picture('global', 'icon_time', 34, 34, clock_face())

# ---- animations: frames numbered in their order

FRAMES = 12
for frame in range(FRAMES):
    turn = frame / FRAMES
    # A light that moves around a portrait's frame.
    sparks = ''
    for part in range(26):
        place = ((turn + part * 0.009) % 1) * 4
        side, along = int(place), (place % 1) * 74
        x, y = ((4 + along, 4), (78, 4 + along), (78 - along, 78), (4, 78 - along))[side]
        for angle in (0, 1):
            px, py = (x, y) if angle == 0 else (82 - x, 82 - y)
            sparks += circle(round(px, 1), round(py, 1), round(1 + part * 0.11, 2), fill='#ffe6a0',
                             opacity=round(0.05 + part * 0.028, 2))
    picture(
        'global', f'flashlight_small{frame:02}', 82, 82, group(sparks, filter=blur(1.2, 0.1)),
        path(box_path(2.5, 2.5, 77, 77, 3), fill='none', stroke='#ffd070', stroke_width=1.6, opacity=0.55))

    # A turning wheel of rays behind a menu entry.
    rays = ''.join(
        path(
            'M0 0L-8 -44Q0 -50 8 -44Z', transform=f'rotate({ray * 45 + turn * 45:.1f})', fill=radial((
                0, '#fff2b0', 0.95), (0.55, '#ffc040', 0.6), (0.88, '#ff9020', 0), circle=(0, 0, 50)))
        for ray in range(8))
    picture('global', f'effect_shine{frame:02}', 112, 112, use(rays, 56, 56, filter=blur(1.4, 0.1)),
            circle(56, 56, 34, fill=radial((0, '#ffe9a0', 0.8), (0.6, '#ffc24a', 0.35), (1, '#ffc24a', 0))))

    # The ripple animation of a touch.
    grow = (frame + 1) / FRAMES
    picture(
        'global', f'EffectWave{frame:02}', 44, 44,
        *(circle(22, 22, round(4 + 17 * size, 1), fill='none', stroke=colour,
                 stroke_width=round(3.2 * (1 - grow) + 0.5, 2), opacity=round((1 - grow)**0.8 * strength,
                                                                              2), filter=blur(0.5, 0.3))
          for size, colour, strength in ((grow, '#fff0c0', 0.95), (max(grow - 0.25, 0), '#ffc55a', 0.7))),
        circle(22, 22, round(7 * (1 - grow) + 0.5, 1), fill='#fff3cf', opacity=round(0.6 * (1 - grow), 2)))

    # Brush strokes in a ring, drying behind the one just made.
    strokes = ''.join(
        path('M-3.5 -28C-1 -31 4 -30 4.5 -27C3 -21 0 -18 -2.6 -19C-4.4 -21 -5 -25 -3.5 -28Z',
             fill=GOLD_LEAF[3], opacity=round(max(0.12, 1 - (
                 (frame - part) % FRAMES) / 9), 2), transform=f'rotate({part * 360 / FRAMES:.0f})')
        for part in range(FRAMES))
    picture('global', f'Loading{frame:02}', 76, 76, use(strokes, 38, 38))

picture('global', 'loadingMovieBg', 120, 120,
        circle(60, 60, 56, fill=radial((0, '#0c0605', 0.88), (0.8, '#0c0605', 0.8), (1, '#0c0605', 0))),
        circle(60, 60, 43, fill='none', stroke=BRONZE[3], stroke_width=1, opacity=0.7),
        use(cloud(30, BRONZE[4], 2), 58, 62, opacity=0.9))
