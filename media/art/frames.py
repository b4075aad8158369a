"""Frames, panels and bars that are stretched to different sizes."""
from album import picture
from style import *

GROUND = '#331a14'  # the lacquer that texts and lists lie on
# The border of boxes and rows inside a window. Bright bronze is for the window itself, and for what is selected or can
# be claimed.
DIM = [BRONZE[0], BRONZE[0], BRONZE[1], BRONZE[1], BRONZE[2], BRONZE[3], BRONZE[4]]


def cast(d, tone=BRONZE, depth=1.6, drop=0, fill=None, margin=0.08, **more):
    """Ornaments of cast metal: darker at the foot, lit from the upper left."""
    return path(d, fill_rule='evenodd', fill=fill or linear(tone[4], tone[4], tone[3], tone[3], tone[2]),
                filter=relief(depth, 0.7, 0.5, 16, drop=drop, margin=margin), **more)


def inner_shadow(x, y, width, height, depth=5, cut=0, opacity=0.75, kind='round'):
    """The shadow of a raised border on the surface inside it."""
    outside = box_path(x - 20, y - 20, width + 40, height + 40) + box_path(x, y, width, height, cut, kind)
    clip = define('clipPath', path(box_path(x, y, width, height, cut, kind)))
    return group(
        path(outside, fill='#000', fill_rule='evenodd', opacity=opacity, filter=blur(depth / 2, 0.1)),
        clip_path=clip)


def corners(ornament, width, height, inset=0):
    """The same ornament in all four corners, mirrored to face inwards."""
    places = [(1, 1, inset, inset), (-1, 1, width - inset, inset), (1, -1, inset, height - inset),
              (-1, -1, width - inset, height - inset)]
    return ''.join(
        group(ornament, transform=f'translate({x} {y}) scale({sx} {sy})') for sx, sy, x, y in places)


BRACKET = (
    'M0 6Q0 0 6 0H28Q25.5 2.6 25.5 6.4H19C15.4 6.4 16 10.8 12.4 10.4Q11.2 10.4 10.8 10.8Q10.4 11.2 10.4 12.4'
    'C10.8 16 6.4 15.4 6.4 19V25.5Q2.6 25.5 0 28Z')


def bracket_corners(width, height, scale=1, tone=BRONZE):
    """Metal corners, as on lacquered chests. Each is drawn separately, because the lighting filter would otherwise
    include the area between them."""
    metal = linear(tone[4], tone[4], tone[3], tone[3], tone[2], box=(0, 0, 0, height))
    fittings = ''.join(
        cast(place(BRACKET, width, height, right, low, scale), tone, 2, 0.8, metal, margin=0.2)
        for right in (False, True) for low in (False, True))
    studs = corners(circle(6.2 * scale, 6.2 * scale, 1.5 * scale, fill=tone[1]), width, height)
    return fittings + studs


def place(d, width, height, right, low, scale):
    """Path text mirrored into a corner; d uses absolute M, H, V, Q, C, L and Z only."""
    out = ''
    for command, numbers in re.findall(r'([MHVQCLZ])([^MHVQCLZ]*)', d):
        values = [float(value) * scale for value in numbers.replace(',', ' ').split()]
        for index, value in enumerate(values):
            across = command == 'H' or (command != 'V' and index % 2 == 0)
            if across and right:
                value = width - value
            elif not across and low:
                value = height - value
            values[index] = round(value, 3)
        out += command + ' '.join(map(number, values))
    return out


def panel(name, size, grid, thick, cut, ground=GROUND, opacity=1, bracket=0, line=0, tone=BRONZE):
    shade = (grid[0] - thick) / 1.5  # the shadow ends before the stretched middle, where it would show steps
    inner = (thick, thick, size - 2 * thick, size - 2 * thick)
    picture(
        'global', name, size, size, path(box_path(0, 0, size, size, cut), fill='#070302', opacity=opacity),
        rect(*inner, cut / 2, fill=ground, opacity=opacity),
        inner_shadow(*inner, depth=shade, cut=cut / 2, opacity=0.75),
        inner_shadow(*inner, depth=5, cut=cut / 2, opacity=0.6),
        path(box_path(line, line, size - 2 * line, size - 2 * line, 2), fill='none', stroke=tone[3],
             stroke_width=0.7, opacity=0.55) if line else '',
        cast(ring(0.8, 0.8, size - 1.6, size - 1.6, thick - 0.8, cut), tone),
        bracket_corners(size, size, bracket, tone) if bracket else '', grid=grid)


panel('dialog_bg', 94, (30, 30, 33, 33), 4.4, 6, bracket=1, line=8)
panel('windowBox', 60, (10, 10, 40, 40), 1.6, 3, '#1a0d0b', tone=DIM)
panel('windowBox2', 60, (10, 10, 40, 40), 1.6, 3, '#38211a', tone=DIM)
panel('windowBox3', 70, (30, 30, 10, 10), 4.4, 6, bracket=0.88, line=8)
panel('tip_bg', 100, (13, 13, 74, 74), 2.4, 5, '#28130f', opacity=0.96, bracket=0.46)
# Also the border of what is typed into, so it is easier to see.
panel('itemBox', 78, (3, 3, 72, 72), 2, 2, '#1a0f0d', tone=BRONZE[:1] + BRONZE)

picture('global', 'dialog_topbar', 582, 49, path('M0 6Q0 0 6 0H576Q582 0 582 6V47H0Z', fill='#070302'),
        path('M4 5H578V43H4Z', fill=linear('#8b2c1d', '#6c2016', '#47140f', '#32100c')),
        path('M4 5H578V14H4Z', fill=linear((0, '#ffb38a', 0.3), (1, '#ffb38a', 0))),
        path('M4 36H578V43H4Z', fill=linear((0, '#000', 0), (1, '#000', 0.45))),
        cast('M0 6Q0 0 6 0H576Q582 0 582 6V47H0ZM4.4 6Q4.4 4.4 6 4.4H576Q577.6 4.4 577.6 6V42.2H4.4Z'),
        rect(4.4, 47, 573.2, 2, fill=linear((0, '#000', 0.6), (1, '#000', 0))), grid=(25, 0, 532, 49))


def flourish(colour=BRONZE[4]):
    """Clouds to the right of a title. They are mirrored for the left side."""
    return (cloud(24, colour, 1.7) + use(cloud(17, colour, 1.5), 27, 2) + use(cloud(11, colour, 1.3), 48, 4) +
            path('M20 6H92', stroke=linear((0, colour, 0.9),
                                           (1, colour, 0), angle=0, box=(20, 0, 92, 0)), stroke_width=1.2))


picture(
    'global', 'dialog_topbar2', 582, 49,
    ellipse(291, 24, 190, 19, fill=radial((0, '#ff8a4a', 0.38), (0.6, '#e0552c', 0.14), (1, '#e0552c', 0))))
picture('global', 'dialog_cloud', 116, 49, use(flourish(), 18, 24, 1.05))

# ---- the full-screen windows: title bar, side column and its tabs

picture(
    'global', 'background_titleHD', 1280, 65,
    rect(0, 0, 1280, 57, fill=linear('#3a1712', '#2a110e', '#180a08')),
    path('M0 0H330L300 57H0Z', fill=linear((0, '#a3331f', 1), (0.5, '#7a2418', 0.9), (1, '#5a1a13', 0),
                                           angle=0)),
    path('M0 0H330L318 22H0Z', fill=linear((0, '#ffb38a', 0.25), (1, '#ffb38a', 0))),
    path('M1280 0H1140L1160 57H1280Z', fill=linear((0, '#7a2418', 0), (1, '#7a2418', 0.8), angle=0)),
    rect(0, 40, 1280, 17, fill=linear((0, '#000', 0), (1, '#000', 0.5))),
    rect(0, 0, 1280, 1.5, fill=BRONZE[2]), cast('M0 54H1280V58.5H0Z'),
    rect(0, 58.5, 1280, 6.5, fill=linear((0, '#000', 0.65), (1, '#000', 0))), grid=(700, 25, 196, 6))

# Dark, so that the grey titles of unselected tabs are readable.
picture(
    'global', 'tab_bgHD', 140, 140,
    rect(0, 0, 136, 140, fill=linear((0, '#0a0504', 0.97), (0.85, '#0a0504', 0.97), (1, '#050201', 0.98),
                                     angle=0)), rect(132.5, 0, 1.2, 140, fill=BRONZE[2]),
    cast('M134.6 0H137.4V140H134.6Z', depth=1.2),
    rect(137.4, 0, 2.6, 140, fill=linear((0, '#000', 0.6), (1, '#000', 0), angle=0)), grid=(20, 20, 100, 100))


def side_tab(state):
    """A tab of the side column. On most screens its left 98 units are outside the visible area."""
    height = 70
    line = linear((0, BRONZE[3], 0), (0.5, BRONZE[3], 0.7), (0.85, BRONZE[3], 0.7), (1, BRONZE[3], 0),
                  angle=0, box=(90, 0, 236, 0))
    rule = rect(96, height - 1.4, 138, 1, fill=line)
    if state == 'up':
        return rule
    if state == 'down':
        return (rect(0, 0, 234, height - 2, fill=linear((0, '#7a2418', 0.5),
                                                        (1, '#7a2418', 0.15), angle=0)) + rule)
    body = f'M0 3H214L237 {height / 2 - 1}L214 {height - 5}H0Z'
    return (
        path(body, fill='#000', opacity=0.6, filter=blur(2.2, 0.2), transform='translate(0 2)') +
        path(body, fill=linear('#c4452a', '#9a2f1d', '#6f2015', '#541710')) +
        path('M0 3H214L222 15H0Z', fill=linear(
            (0, '#ffd0a0', 0.35),
            (1, '#ffd0a0', 0))) + use(cloud(26, '#ffcf8a', 1.5), 118, 52, opacity=0.16) +
        use(cloud(26, '#ffcf8a', 1.5), 196, 16, opacity=0.16, flip=True) + cast(
            f'M0 2H215L239 {height / 2 - 1}L215 {height - 4}H0V{height - 6.8}H213.6L235 {height / 2 - 1}L213.6 4.8H0Z'
        ))


for state in ('up', 'down', 'selected'):
    picture('global', 'tabHD_' + state, 240, 70, side_tab(state))

# ---- rows, strips and boxes within windows


def row(state):
    light = {'up': '#3d261d', 'down': '#1c0e0b', 'selected': '#5a2015', 'disabled': '#26211f'}[state]
    tone = tones('#8a8078') if state == 'disabled' else BRONZE if state == 'selected' else DIM
    glow = marks = ''
    if state == 'selected':
        glow = path(box_path(2, 2, 96, 96, 4), fill='none', stroke='#ffb45c', stroke_width=7, opacity=0.5,
                    filter=blur(3, 0.2))
        marks = corners(path('M5 13V5H13', fill='none', stroke=tone[4], stroke_width=1.4), 100, 100)
    clip = define('clipPath', path(box_path(1, 1, 98, 98, 4)))
    return (path(box_path(0, 0, 100, 100, 5), fill='#080403', opacity=0.9) +
            path(box_path(1.5, 1.5, 97, 97, 4), fill=light) + group(glow, clip_path=clip) +
            inner_shadow(2, 2, 96, 96, 12, 4, 0.4) +
            cast(ring(1, 1, 98, 98, 2.4 if state == 'selected' else 1.6, 4), tone, 1.2) + marks)


for state in ('up', 'down', 'selected', 'disabled'):
    picture('global', 'itemHD_' + state, 100, 100, row(state), grid=(20, 20, 60, 60))
picture('global', 'itemHD_light', 100, 100,
        path(box_path(4, 4, 92, 92, 4), fill='none', stroke='#ffb84d', stroke_width=6, filter=blur(2.6, 0.1)),
        path(box_path(3, 3, 94, 94, 4), fill='none', stroke='#ffe9a8', stroke_width=2), grid=(20, 20, 60, 60))
# The moving highlight over prizes: brighter than a selection, and transparent.
picture('global', 'prize_light', 100, 100,
        path(box_path(7, 7, 86, 86, 8), fill='none', stroke='#ff9a2e', stroke_width=9, filter=blur(3, 0.1)),
        path(box_path(9, 9, 82, 82, 6), fill='#ffd070', opacity=0.1),
        path(box_path(9, 9, 82, 82, 6), fill='none', stroke='#fff6d0', stroke_width=3.4), grid=(30, 30, 40, 40))

picture(
    'global', 'rewards_bg', 102, 155,
    rect(
        0, 2, 102, 151, fill=linear((0, '#1a0d0a', 0), (0.45, '#1a0d0a', 0.82), (0.55, '#1a0d0a', 0.82),
                                    (1, '#1a0d0a', 0), angle=0)),
    *(rect(
        0, y, 102, 1.4, fill=linear((0, BRONZE[4], 0), (0.45, BRONZE[4], 0.95), (0.55, BRONZE[4], 0.95),
                                    (1, BRONZE[4], 0), angle=0)) for y in (1, 152.6)), grid=(50, 77, 2, 1))

picture('global', 'head_level_bg', 78, 26,
        rect(0, 0, 78, 26, fill=linear((0, '#0a0504', 0), (0.35, '#0a0504', 0.78), (1, '#0a0504', 0.92))))
