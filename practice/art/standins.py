"""Plain pictures with a name on them, for names that nobody has drawn yet."""
from buttons import UMBER, plaque
from frames import GROUND, cast
from marks import bust, slot
from style import *

SIZES = {
    'button': (152, 50), 'icon': (60, 60), 'portrait': (100, 100), 'background': (1280, 720),
    'frame': (100, 100)
}


def label(name, width, height):
    size = min(max(width / max(len(name), 1) * 1.7, 5), height * 0.4, 26)
    return text(name, width / 2, height / 2 + size * 0.35, round(size, 1), 'Liberation Sans', fill='#f0e1b6',
                stroke='#000', stroke_width=round(size * 0.12, 2), paint_order='stroke')


def stand_in(kind, name, width=0, height=0):
    """The pictures for one name, as (name, width, height, body)."""
    width, height = width or SIZES[kind][0], height or SIZES[kind][1]
    if kind == 'button':
        return [(f'{name}_{state}', width, height,
                 plaque(width, height, UMBER, state, ornate=False) + label(name, width, height))
                for state in ('up', 'down', 'selected', 'disabled')]
    if kind == 'portrait':
        body = group(slot(bust('#6a4a3a')), transform=f'scale({width / 82:.3f} {height / 82:.3f})')
    elif kind == 'background':
        body = rect(0, 0, width, height, fill=radial('#43241b', '#180b09', r=0.8))
    else:
        body = path(box_path(0, 0, width, height, 4), fill=GROUND) + cast(
            ring(0.6, 0.6, width - 1.2, height - 1.2, 2, 4))
    return [(name, width, height, body + label(name, width, height))]
