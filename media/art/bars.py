"""Progress bars, scroll bars and input boxes."""
from album import picture
from frames import cast, inner_shadow
from style import *


def trough(width, height, rim=1.6, r=None):
    r = min(height / 2, 5) if r is None else r
    inner = max(r - rim * 0.7, 0)
    return (path(box_path(0, 0, width, height, r), fill='#0a0504') +
            path(box_path(rim, rim, width - 2 * rim, height - 2 * rim, inner), fill='#1d100d') +
            inner_shadow(rim, rim, width - 2 * rim, height - 2 * rim, height * 0.3, inner, 0.85) +
            # At least one pixel on the smallest screen, because one of the sides might otherwise not be drawn.
            path(ring(0, 0, width, height, rim, r), fill_rule='evenodd', fill=linear(BRONZE[4], BRONZE[3])))


def liquid(width, height, colour, inset=1.6, r=None):
    """The filled part of a progress bar. Its bright upper edge makes even short bars visible."""
    tone = tones(colour)
    r = min(height / 2, 5) if r is None else r
    box = (inset, inset, width - 2 * inset, height - 2 * inset)
    inner = max(r - inset * 0.7, 0)
    clip = define('clipPath', path(box_path(*box, inner)))
    return path(box_path(*box, inner), fill=linear(tone[5], tone[4], tone[3], tone[2])) + group(
        rect(0, inset, width, (height - 2 * inset) * 0.4, fill=linear((0, '#fff', 0.38), (1, '#fff', 0.08))),
        rect(0, height - inset - 1, width, 1, fill=tone[5], opacity=0.5), clip_path=clip)


for name, width, height, grid, colour in (('progress1', 214, 16, (19, 4, 175, 8),
                                           '#e2a02c'), ('progress4', 188, 30, (3, 6, 181, 18), '#3aa56c'),
                                          ('progressBarVery', 50, 10, (4, 4, 42, 1),
                                           '#d8452c'), ('progressFlat', 232, 10, (2, 2, 227, 6), '#3aa56c'),
                                          ('progressFlatYellow', 232, 10, (2, 2, 227, 6), '#e8ae34'),
                                          ('progressbar_hero', 128, 8, (2, 2, 123, 3),
                                           '#56b84e'), ('problue', 336, 16, (0, 4, 335, 8), '#3b8fd8')):
    rim, r = (1.6 if height > 10 else 1.4), min(grid[0], grid[1] + 1, 5)
    picture('global', name + '_back', width, height, trough(width, height, rim, r), grid=grid)
    picture('global', name + '_fill', width, height, liquid(width, height, colour, rim, r), grid=grid)

picture('global', 'scrollBar', 6, 6, path(box_path(0, 0, 6, 6, 1.4), fill='#1a0c08'),
        path(box_path(0.8, 0.5, 4.4, 5, 1), fill=linear(BRONZE[5], BRONZE[4], BRONZE[2], angle=0)),
        grid=(0, 1.5, 6, 1.5))
