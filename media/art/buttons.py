"""Buttons in all their states, tabs, check boxes and other touchable controls."""
from album import picture
from frames import cast, inner_shadow
from style import *

STONE = tones('#8c857c')
GOLD_LEAF = ['#3a1c05', '#8a5516', '#e0a840', '#f7d275', '#ffe9a6', '#fff6d2', '#fffdf2']
JADE_LEAF = ['#06201b', '#0f5a3d', '#2fae72', '#58d695', '#93f0bb', '#d2ffe4', '#ffffff']


def plaque(width, height, tone, state, cut=7, ornate=True, rim=BRONZE, ash='#6d6761'):
    """A lacquered plate in a cast frame. It is lowered when pressed and grey when disabled."""
    if state == 'disabled':
        tone, rim = tones(ash), STONE
    if state == 'selected':
        tone = [mix(colour, '#ffdf9e', 0.16) for colour in tone]
    down = state == 'down'
    top = 1.6 if down else 0
    w, h = width, height - 3.5
    face = (3.2, 3.2 + top, w - 6.4, h - 6.4)
    body = box_path(*face, cut - 2, 'hollow')
    colours = ((tone[2], tone[3], tone[3]) if down else
               (mix(tone[3], tone[4], 0.6), tone[3], mix(tone[2], tone[3], 0.5), tone[2]))
    clip = define('clipPath', path(body))
    curls = (group(use(cloud(h * 0.62, tone[5], 1.5), 22, h *
                       0.62), use(cloud(h * 0.62, tone[5], 1.5), w - 22, h *
                                  0.62, flip=True), opacity=0.4) if ornate else '')
    lights = ellipse(w / 2, h + 3, w * 0.42, h * 0.5, fill=radial(
        (0, tone[5], 0.6),
        (1, tone[5], 0))) + path(f'M0 0H{w}V{h * .44}Q{w / 2} {h * .56} 0 {h * .44}Z', fill=linear(
            (0, tone[5], 0.42), (1, tone[5], 0.1)))
    line = box_path(face[0] + 2.6, face[1] + 2.6, face[2] - 5.2, face[3] - 5.2, cut - 1.5, 'hollow')
    return ''.join(
        (path(box_path(1, 3.2, w - 2, h, cut, 'hollow'), fill='#000', opacity=0.55,
              filter=blur(1.1, 0.1)), path(box_path(0.4, top, w - 0.8, h, cut, 'hollow'), fill='#120806'),
         path(body, fill=linear(*colours),
              filter=grain(0.7, 0.13)), group('' if down else lights, curls, clip_path=clip),
         inner_shadow(*face, 6 if down else 4, cut - 2, 0.85 if down else 0.55, 'hollow'),
         path(line, fill='none', stroke=mix(rim[4], tone[5], 0.4), stroke_width=0.8, opacity=0.6) if ornate
         else '', cast(ring(1.2, 0.8 + top, w - 2.4, h - 1.6, 2.5, cut, 'hollow', cut - 1.2), rim, 1.7)))


FOOT, SHADE = 5, 6  # height of the base, and space for the shadow beside and below


def slab(width, height, tone, state, **options):
    """A plate on a metal base, lit from the upper left. The centre of the plate, and so of the label, is a little left
    of and above the picture's centre."""
    metal = STONE if state == 'disabled' else BRONZE
    w, h = width - SHADE, height - SHADE / 2
    foot = box_path(0.5, FOOT, w - 1, h - FOOT, 7, 'hollow')
    sunk = 2 if state == 'down' else 0
    return (path(foot, fill='#000', opacity=0.6, filter=blur(2, 0.1), transform='translate(2.5 1.5)') +
            path(foot, fill=linear((0, metal[1]), (0.86, metal[1]), (0.9, metal[3]), (0.95, metal[2]), (1, metal[0]))) +
            use(plaque(w, h - FOOT + 3.5, tone, state, **options), 0, sunk))


def button(name, width, height, tone, states=('up', 'down', 'selected', 'disabled'), draw=slab, **options):
    for state in states:
        picture('global', f'{name}_{state}', width, height, draw(width, height, tone, state, **options),
                grid=(44, 0, width - 88, height) if draw is slab else None)  # the ends are not stretched


GILT = ['#3a1d06', '#8a5410', '#e39a1e', '#fbc93e', '#ffe27a', '#fff2b8', '#fffbe6']
AMBER = ['#3a1d06', '#70400f', '#d08a22', '#efb540', '#f9d068', '#ffe79c', '#fff6d0']
VERMILION = ['#1f0805', '#45110b', '#7d1a0e', '#b02a16', '#d24522', '#ff9a5e', '#ffd9b0']
UMBER = ['#1c0d07', '#33140b', '#562414', '#7d3c20', '#9c5630', '#d99a5e', '#ffe3b8']
VIOLET = ['#140a22', '#24113c', '#3d1d60', '#5a2f86', '#7a4aa8', '#b98ae0', '#f0dcff']

button('button_brown', 168, 54, UMBER)
button('button_white', 168, 54, GILT)  # the main button: the brightest thing in its window
button('baodianBtn', 168, 54, AMBER, ash='#c3bbae')  # its label stays brown
button('button_purple', 168, 54, VIOLET)
button('button_flat_red', 178, 58, VERMILION)
button('button_flat_purple', 178, 58, VIOLET)
button('pubBtn', 152, 50, JADE)
button('dfbutton', 80, 30, UMBER, draw=plaque, cut=5, ornate=False)

for state in ('up', 'down'):  # recharge: a plus sign beside the amount of gold
    picture(
        'global', f'charge_{state}', 56, 30, plaque(56, 30, AMBER, state, 5, False),
        path('M25.6 6H30.4V11H35.4V15.8H30.4V20.8H25.6V15.8H20.6V11H25.6Z', fill='#7a2418',
             transform=f'translate(0 {int(state == "down")})'))

# ---- round buttons

CROSS = 'M-7 -9.4L0 -2.4L7 -9.4L9.4 -7L2.4 0L9.4 7L7 9.4L0 2.4L-7 9.4L-9.4 7L-2.4 0L-9.4 -7Z'


def medallion(size, tone, state, sign):
    """A round lacquer boss in a cast ring; sign is drawn about the middle, for a boss 40 wide."""
    r, c = size / 2 - 1.5, size / 2
    down = state == 'down'
    if state == 'disabled':
        tone = STONE
    ring_path = ''.join(
        f'M{c - q} {c}A{q} {q} 0 1 1 {c + q} {c}A{q} {q} 0 1 1 {c - q} {c}Z' for q in (r, r * 0.84))
    face = (tone[2], tone[2], tone[3]) if down else (tone[4], tone[3], tone[2])
    return (circle(c, c + 1, r, fill='#000', opacity=0.6, filter=blur(1, 0.1)) +
            circle(c, c, r, fill='#150906') + circle(c, c, r * 0.9, fill=linear(*face)) +
            ('' if down else ellipse(c, c - r * 0.4, r * 0.7, r * 0.42, fill=linear(
                (0, tone[6], 0.5),
                (1, tone[6], 0)))) + cast(ring_path, STONE if state == 'disabled' else BRONZE, 2) +
            use(sign, c, c + (1 if down else 0), size / 40))


def round_button(name, size, tone, sign, states=('up', 'down')):
    for state in states:
        picture('global', f'{name}_{state}', size, size, medallion(size, tone, state, sign))


cross = cast(CROSS, GOLD_LEAF, 1.2, 0.7)
round_button('dialog_closeBtn', 31, VERMILION, cross)
round_button('close', 60, VERMILION, cross)
round_button('close_button', 44, VERMILION, cross)
round_button('btn_close', 44, VERMILION, cross)
round_button('politics_btn_close', 44, VERMILION, cross)
round_button('button_flat_close', 44, VERMILION, cross)

QUESTION = ('M-6 -5C-6 -13 7 -13 7 -5C7 0 2 .5 2 5H-2C-2 -1 3 -1 3 -5C3 -8.6 -2 -8.6 -2 -5Z'
            'M0 7.2A2.5 2.5 0 1 1 0 12.2A2.5 2.5 0 1 1 0 7.2Z')
for name, size in (('btn_help', 40), ('btn_helpHD', 34)):
    round_button(name, size, JADE, use(cast(QUESTION, GOLD_LEAF, 1.2, 0.7), 0, 0.8))


def arrow_button(angle):
    return group(cast('M-7 -10L3 0L-7 10L-2 10L8 0L-2 -10Z', GOLD_LEAF, 1.2, 0.7),
                 transform=f'rotate({angle})')


round_button('btn_less', 46, UMBER, cast('M-9 -2.6H9V2.6H-9Z', GOLD_LEAF, 1.2, 0.7), ('up', 'down', 'disabled'))
round_button('btn_more', 46, UMBER, cast('M-2.6 -9H2.6V-2.6H9V2.6H2.6V9H-2.6V2.6H-9V-2.6H-2.6Z', GOLD_LEAF, 1.2, 0.7),
             ('up', 'down', 'disabled'))
for name, angle in (('arrow_right', 0), ('arrow_down', 90), ('arrow_left', 180), ('arrow_up', 270),
                    ('btn_rightArrow', 0), ('btn_leftArrow', 180)):
    round_button(name, 46, UMBER, arrow_button(angle))

# The corner of a full-screen window's title bar: a wing that ends in the close button.
for state in ('up', 'down'):
    wing = 'M124 0H26C38 8 30 44 58 54H124Z'
    picture('global', f'btn_closeHD_{state}', 124, 65,
            path(wing, fill=linear('#8f2c1c', '#5a1a12') if state == 'up' else linear('#4d150e', '#7a2418')),
            cast('M26 0H22C35 10 26 49 57 58.5H124V54H59C33 46 42 8 29 0Z'),
            use(cast(CROSS, GOLD_LEAF, 1.6, 1), 82, 27 if state == 'up' else 28.5, 1.3))

# ---- check boxes, pickers and tabs


def check(selected):
    tick = 'M7.5 17L12.5 12.8L16.8 18L27.5 5.5L31.5 9.5L17.5 27.5Z'
    return (path(box_path(1.5, 2.5, 30, 30, 4), fill='#100705') +
            path(box_path(4, 5, 25, 25, 2), fill='#2a1611') + inner_shadow(4, 5, 25, 25, 5, 2, 0.9) +
            cast(ring(2, 3, 29, 29, 2.4, 4)) + (cast(tick, JADE_LEAF, 2, 1.2) if selected else ''))


picture('global', 'check_up', 34, 34, check(False))
picture('global', 'check_selected', 34, 34, check(True))

for state, angle in (('up', 0), ('selected', 180)):
    picture(
        'global', f'picker_{state}', 40, 40,
        medallion(40, UMBER, 'up',
                  group(cast('M-9 -5H9L0 7Z', GOLD_LEAF, 1.2, 0.6), transform=f'rotate({angle})')))


TAB = tones('#8a5230')  # colour of a tab that is not selected: warm, so that it does not look disabled


def top_tab(width, height, state):
    """A tab above a frame. The selected one is brighter and connected to the frame."""
    chosen = state == 'selected'
    tone = VERMILION if chosen else TAB
    d = f'M2 {height}V12Q2 2 12 2H{width - 12}Q{width - 2} 2 {width - 2} 12V{height}Z'
    rim = (
        d +
        f'M4.6 {height}V12.6Q4.6 4.6 12.6 4.6H{width - 12.6}Q{width - 4.6} 4.6 {width - 4.6} 12.6V{height}Z')
    return (path(d, fill=linear(tone[4], tone[3], tone[2]) if state != 'down' else linear(tone[1], tone[2])) +
            path(f'M4 14Q4 4 14 4H{width - 14}Q{width - 4} 4 {width - 4} 14V{height * .45}H4Z', fill=linear(
                (0, tone[6], 0.26 if chosen else 0.12),
                (1, tone[6], 0))) + (ellipse(width / 2, height, width * 0.4, height * 0.5, fill=radial(
                    (0, '#ffb060', 0.55), (1, '#ffb060', 0))) if chosen else '') +
            cast(rim, BRONZE, 1.5))


for name, width, height in (('tab', 132, 56), ('flatTab', 180, 58), ('tab_btn', 140, 50)):
    for state in ('up', 'down', 'selected'):
        picture('global', f'{name}_{state}', width, height, top_tab(width, height, state))
