"""The pictures of the login screens and of the server selection."""
from album import picture
from buttons import AMBER, GOLD_LEAF, UMBER, VERMILION, medallion, plaque
from effects import GOLD, flame, halo
from entrance import great_button
from frames import cast, inner_shadow
from landscape import *

# ---- the state of a server, as a lamp beside its name and as a badge

STAR = 'M0 -13L3.6 -4.4L13 -4L5.6 1.8L8.2 11L0 5.8L-8.2 11L-5.6 1.8L-13 -4L-3.6 -4.4Z'
SPROUT = 'M-1.6 12V2C-9 2 -12 -3 -12 -9C-5 -9 -1 -6 0 0C1 -6 5 -9 12 -9C12 -3 9 2 1.6 2V12Z'
FLAME = 'M0 -14C8 -7 10 -1 9 4C8 10 4 13 0 13C-4 13 -8 10 -9 4C-9 0 -7 -2 -6 -4C-4 -1 -3 -1 -2 -2C-4 -7 -2 -11 0 -14Z'
WRENCH = 'M-3 12V0C-9 -3 -9 -11 -3 -13V-6H3V-13C9 -11 9 -3 3 0V12Q0 15 -3 12Z'
PENNANT = 'M-9 -12H-6V13H-9ZM-5 -11L10 -5L-5 1Z'
STATES = {  # badge, symbol, colour; the lamp of a closed server is grey
    0: (None, '', '#8c8c8c'),
    1: ('recommend', STAR, '#48c24f'),
    2: ('new', SPROUT, '#3f9be0'),
    3: ('normal', PENNANT, '#b9a14a'),
    4: ('busy', FLAME, '#e0432a'),
    5: ('maintain', WRENCH, '#8c8c8c')
}


def lamp(colour, size=16):
    tone, c = tones(colour), size / 2
    return circle(c, c, c * 0.94, fill='#120806') + circle(
        c, c, c * 0.76, fill=radial(tone[6], tone[4], tone[2], x=0.36, y=0.32, r=0.75))


for state, (badge, sign, colour) in STATES.items():
    if state < 5:
        picture('quickLogin', f'server_state_icon_{state}', 16, 16, lamp(colour))
    if not badge:
        continue
    picture(
        'quickLogin', f'server_selector_icon_{badge}', 48, 48,
        path('M24 2L43 13V35L24 46L5 35V13Z', fill=linear(tones(colour)[5], colour,
                                                        tones(colour)[2]), stroke='#120806', stroke_width=1.5),
        path('M24 6L39.5 15V33L24 42L8.5 33V15Z', fill='none', stroke='#fff6d6', stroke_width=1, opacity=0.5),
        use(path(sign, fill='#fff6d6', stroke='#120806', stroke_width=0.8), 24, 24.5))

# ---- the choice of a server


def header(w=640, h=138):
    """Hills at dusk behind the title. The right half is a mirror image of the left one."""
    hills = ''.join(
        path(ridge(w, base, height, seed, 1.4, 16), fill=colour)
        for base, height, seed, colour in ((120, 90, 5, '#5a2c20'), (140, 80, 17, '#3d1d17'), (156, 70, 33, '#26110e')))
    return (rect(0, 0, w, h, fill=linear('#2a1512', '#7d3c2a', '#c9743f')) + hills +
            use(cloud(60, BRONZE[4], 3), 150, 40, opacity=0.35) +
            rect(0, 0, w, h, fill=linear((0, '#000', 0.5), (0.3, '#000', 0), (0.55, '#000', 0.2), (0.72, '#000', 0.7), (1, '#000', 0.8))) +
            rect(0, h - 3, w, 3, fill=linear(BRONZE[4], BRONZE[1])))


picture('quickLogin', 'server_selector_bg_left', 640, 138, header())
picture('quickLogin', 'server_selector_bg_right', 640, 138, use(header(), 640, 0, flip=True))
picture('quickLogin', 'server_selector_title_bg', 120, 56, rect(0, 0, 120, 56, fill=linear(
    '#6e2317', '#4a1710', '#2a0f0b')), rect(0, 52, 120, 4, fill=linear(BRONZE[5], BRONZE[2])), grid=(40, 0, 40, 56))
picture('quickLogin', 'server_selector_list_bg', 60, 60, rect(0, 0, 60, 60, fill='#1a0c0a'), grid=(20, 20, 20, 20))
picture('quickLogin', 'server_selector_group_bg', 236, 60, rect(0, 0, 236, 60, fill='#2a1410'),
        rect(232, 0, 4, 60, fill=linear(BRONZE[1], BRONZE[4], BRONZE[1], angle=0)), grid=(20, 20, 20, 20))
picture('quickLogin', 'server_selector_recent_bg', 60, 100, rect(0, 0, 60, 100, fill='#2a1410'),
        rect(0, 0, 60, 40, fill=linear('#6e2317', '#3a140e')), rect(0, 38, 60, 2, fill=BRONZE[3]),
        rect(0, 98, 60, 2, fill=BRONZE[2]), grid=(20, 50, 20, 40))
for state in ('up', 'down', 'selected'):
    chosen = state == 'selected'
    picture(
        'quickLogin', f'server_selector_btn_group_{state}', 236, 68,
        rect(0, 0, 232, 67, fill=linear('#b0402a', '#6e2317') if chosen else linear('#4a241a', '#341812')),
        rect(0, 66, 232, 2, fill='#120806'),
        rect(0, 0, 6, 67, fill=linear(BRONZE[5], BRONZE[3])) if chosen else '',
        rect(0, 0, 232, 67, fill='#000', opacity=0.3) if state == 'down' else '')
for state in ('up', 'down'):
    picture('quickLogin', f'server_selector_btn_server_{state}', 331, 84, plaque(331, 84, UMBER, state, 9, False),
            use(cloud(44, GOLD_LEAF[3], 2), 286, 50, opacity=0.35))

# ---- third-party accounts


def badge_button(name, colour, sign):
    for state in ('up', 'down'):
        picture('quickLogin', f'{name}_{state}', 88, 88, medallion(88, tones(colour), state, sign))


def word(value, size=16):
    return text(value, 0, size * 0.36, size, 'Liberation Sans', fill='#fffaf0', font_weight='bold')


badge_button('btn_taptap_login', '#12b5a6', word('TAP', 13))
badge_button('btn_qq_login', '#2f7fd0', word('QQ'))
TALKING = group(
    path('M-4 -13C-13 -13 -18 -8 -18 -2C-18 2 -16 5 -12 7L-13 12L-7 9H-4C5 9 10 4 10 -2C10 -8 5 -13 -4 -13Z', fill='#fffaf0'),
    path('M9 1C2 1 -2 5 -2 9C-2 14 3 17 9 17H11L16 20L15 16C18 14 20 12 20 9C20 5 16 1 9 1Z', fill='#fffaf0',
         stroke='#2a8a3c', stroke_width=2.4), transform='translate(-1 -2) scale(0.72)')
badge_button('btn_weixin_login', '#35a548', TALKING)
for state in ('up', 'down'):
    picture('quickLogin', f'btn_kakao_login_{state}', 330, 96, great_button('Kakao', 330, 96, state, AMBER))

# ---- the form of the zh_TW edition


def worded(value, width, height, tone, state, size):
    shift = 1.6 if state == 'down' else 0
    style = dict(font_weight='bold', letter_spacing=size * 0.12)
    return plaque(width, height, tone, state, 10) + text(
        value, width / 2, height / 2 + size * 0.34 + shift, size, fill='#2a0e08', stroke='#2a0e08', stroke_width=4,
        stroke_linejoin='round', **style) + text(value, width / 2, height / 2 + size * 0.34 + shift, size,
                                                 fill=linear('#fffbe6', '#ffe08a', '#e0a23a'), **style)


for state in ('up', 'down'):
    picture('quickLogin', f'quickResgter_{state}', 245, 86, worded('快速註冊', 245, 86, VERMILION, state, 34))
    picture('quickLogin', f'registerBtn_{state}', 187, 66, worded('註冊帳號', 187, 66, UMBER, state, 25))
    picture('quickLogin', f'changePassBtn_{state}', 187, 66, worded('修改密碼', 187, 66, UMBER, state, 25))
picture('quickLogin', 'dl_userBarBg', 120, 71, path(box_path(0, 0, 120, 71, 10), fill='#0c0605', opacity=0.9),
        inner_shadow(3, 3, 114, 65, 10, 8, 0.7), cast(ring(1, 1, 118, 69, 2.4, 9), BRONZE, 1.6), grid=(30, 20, 60, 31))

# ---- animations above the background

FRAMES = 10
for number, size in ((1, 60), (2, 48), (3, 60)):
    burn = flame(size)
    for frame in range(FRAMES):
        picture('quickLogin', f'fire{number}{frame:02}', size, size, burn((frame / FRAMES + number / 3) % 1))
for frame in range(FRAMES):
    turn = frame / FRAMES
    picture('quickLogin', f'glow{frame:02}', 96, 96,
            use(halo(96, GOLD)(turn), 0, 0, opacity=round(math.sin(math.pi * turn), 3)))
    drift = 13 * math.sin(2 * math.pi * turn)
    picture(  # small, because it is far away and shown enlarged
        'quickLogin', f'cloud{frame:02}', 160, 20, ''.join(
            ellipse(x + drift * pace, y, rx, ry, fill=radial((0, '#ffd9b0', 0.22), (1, '#ffd9b0', 0)))
            for x, y, rx, ry, pace in ((37, 11, 30, 6, 0.5), (80, 9, 43, 7, 1), (127, 13, 27, 5, 0.7))))
