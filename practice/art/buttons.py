"""Buttons in all their states, tabs, check boxes and the other things that a finger presses."""
from album import picture
from frames import cast, inner_shadow
from style import *

STONE = tones('#8c857c')


def plaque(width, height, tone, state, cut=7, ornate=True, rim=BRONZE):
    """A lacquered plaque in a cast rim. Pressed, it sinks into its bed; disabled, colour leaves it."""
    if state == 'disabled':
        tone, rim = tones('#6d6761'), STONE
    if state == 'selected':
        tone = [mix(colour, '#ffdf9e', .16) for colour in tone]
    down = state == 'down'
    top = 1.6 if down else 0
    w, h = width, height - 3.5
    face = (3.2, 3.2 + top, w - 6.4, h - 6.4)
    body = box_path(*face, cut - 2, 'hollow')
    colours = (tone[2], tone[3], tone[3]) if down else (mix(tone[3], tone[4], .6), tone[3], mix(tone[2], tone[3], .5), tone[2])
    clip = define('clipPath', path(body))
    curls = group(use(cloud(h * .62, tone[5], 1.5), 22, h * .62), use(cloud(h * .62, tone[5], 1.5), w - 22, h * .62,
                  flip=True), opacity=.4) if ornate else ''
    lights = (ellipse(w / 2, h + 3, w * .42, h * .5, fill=radial((0, tone[5], .6), (1, tone[5], 0)))
              + path(f'M0 0H{w}V{h * .44}Q{w / 2} {h * .56} 0 {h * .44}Z',
                     fill=linear((0, tone[5], .42), (1, tone[5], .1))))
    line = box_path(face[0] + 2.6, face[1] + 2.6, face[2] - 5.2, face[3] - 5.2, cut - 1.5, 'hollow')
    return ''.join((
        path(box_path(1, 3.2, w - 2, h, cut, 'hollow'), fill='#000', opacity=.55, filter=blur(1.1, .1)),
        path(box_path(.4, top, w - .8, h, cut, 'hollow'), fill='#120806'),
        path(body, fill=linear(*colours), filter=grain(.7, .13)),
        group('' if down else lights, curls, clip_path=clip),
        inner_shadow(*face, 6 if down else 4, cut - 2, .85 if down else .55, 'hollow'),
        path(line, fill='none', stroke=mix(rim[4], tone[5], .4), stroke_width=.8, opacity=.6) if ornate else '',
        cast(ring(1.2, .8 + top, w - 2.4, h - 1.6, 2.5, cut, 'hollow', cut - 1.2), rim, 1.7),
    ))


def button(name, width, height, tone, states=('up', 'down', 'selected', 'disabled'), **options):
    for state in states:
        picture('global', f'{name}_{state}', width, height, plaque(width, height, tone, state, **options))


IVORY = ['#3c2a19', '#6d5233', '#c0a473', '#e3cfa3', '#f2e4c2', '#fbf3da', '#fffaf0']
AMBER = ['#3a1d06', '#70400f', '#d08a22', '#efb540', '#f9d068', '#ffe79c', '#fff6d0']
VERMILION = ['#1f0805', '#45110b', '#7d1a0e', '#b02a16', '#d24522', '#ff9a5e', '#ffd9b0']
UMBER = ['#1c0d07', '#33140b', '#562414', '#7d3c20', '#9c5630', '#d99a5e', '#ffe3b8']
VIOLET = ['#140a22', '#24113c', '#3d1d60', '#5a2f86', '#7a4aa8', '#b98ae0', '#f0dcff']

button('button_brown', 168, 54, UMBER)
button('button_white', 168, 54, IVORY)
button('baodianBtn', 168, 54, AMBER)
button('button_purple', 168, 54, VIOLET)
button('button_flat_red', 178, 58, VERMILION)
button('button_flat_purple', 178, 58, VIOLET)
button('pubBtn', 152, 50, JADE)
button('dfbutton', 80, 30, UMBER, cut=5, ornate=False)
button('charge', 56, 30, AMBER, states=('up', 'down'), cut=5, ornate=False)
