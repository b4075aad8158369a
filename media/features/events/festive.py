"""Common pictures of the lotteries: stages, boards and wheels."""
from buttons import GOLD_LEAF, VERMILION, medallion
from album import picture
from emblems import paper_lantern
from frames import bracket_corners, cast
from landscape import embers
from features.bag.weapon.pictures import hall
from style import *
from things import GOLD

RED = tones('#c8321e')


def drape(width, height):
    """The left half of a curtain, with the origin in the upper left corner."""
    folds = ''.join(path(f'M{width * u:.1f} 0C{width * u * 0.9:.1f} {height * 0.4:.1f} {width * u * 0.34:.1f} {height * 0.66:.1f} '
                         f'{width * u * 0.12:.1f} {height * (1 - u * 0.3):.1f}', fill='none', stroke=RED[1], stroke_width=5, opacity=0.6)
                    for u in (0.25, 0.45, 0.65, 0.84))
    edge = f'M{width} 0C{width * 0.86:.1f} {height * 0.42:.1f} {width * 0.34:.1f} {height * 0.7:.1f} 0 {height}'
    return (path(edge + 'V0Z', fill=linear(RED[4], RED[3], RED[1], angle=60)) + folds +
            path(edge, fill='none', stroke=GOLD[4], stroke_width=5) + path(edge, fill='none', stroke=GOLD[2], stroke_width=1.4))


def garland(width, count, size=0.9, sag=26):
    """Lanterns on a line along the top."""
    line = f'M0 6Q{width / 2} {6 + 2 * sag} {width} 6'
    places = ((index + 0.5) / count for index in range(count))
    return (path(line, fill='none', stroke=GOLD[3], stroke_width=2) +
            ''.join(circle(width * u, 6 + 4 * sag * u * (1 - u) + 32 * size, 46 * size, fill=radial((0, '#ff8a2c', 0.5), (1, '#ff8a2c', 0))) +
                    use(paper_lantern(RED), width * u - 30 * size, 4 + 4 * sag * u * (1 - u), size) for u in places))


def framed(width, height):
    """The cast frame of a ground."""
    return cast(ring(1, 1, width - 2, height - 2, 6, 12), BRONZE, 2) + bracket_corners(width, height, 1.2)


def stage(width, height, colour='#f08a30', middle=None, lanterns=5, curtains=190):
    """The ground of a window: a lit hall behind drapes, in a cast frame."""
    inside = define('clipPath', path(box_path(5, 5, width - 10, height - 10, 9)))
    cloth = use(drape(curtains, curtains * 1.3), 4, 4) + use(drape(curtains, curtains * 1.3), width - 4, 4, flip=True) if curtains else ''
    return (path(box_path(0, 0, width, height, 12), fill='#070302') +
            group(hall(width, height, colour, middle), embers(width, height, 7, 50, '#ffd27a'),
                  rect(0, height * 0.72, width, height * 0.28, fill=linear((0, '#000', 0), (1, '#0a0402', 0.75))),
                  use(garland(width - 2 * curtains * 0.7, lanterns), curtains * 0.7, 2) if lanterns else '', cloth, clip_path=inside) +
            framed(width, height))


def disc_of(size, parts, colours=('#7a2015', '#4a140d'), rim=26):
    """A wheel with this number of sectors, the first at the top, in a ring with studs."""
    c = size / 2
    r = c - rim
    points = [(c + r * math.sin((i - 0.5) * 2 * math.pi / parts), c - r * math.cos((i - 0.5) * 2 * math.pi / parts)) for i in range(parts + 1)]
    sectors = ''.join(
        path(f'M{c} {c}L{a[0]:.1f} {a[1]:.1f}A{r} {r} 0 0 1 {b[0]:.1f} {b[1]:.1f}Z', fill=colours[i % len(colours)], stroke=BRONZE[3], stroke_width=1.6)
        for i, (a, b) in enumerate(zip(points, points[1:])))
    hoop = ''.join(f'M{c - q} {c}A{q} {q} 0 1 1 {c + q} {c}A{q} {q} 0 1 1 {c - q} {c}Z' for q in (c - 2, r))
    studs = ''.join(circle(c + (c - rim / 2) * math.sin(a), c - (c - rim / 2) * math.cos(a), rim * 0.2, fill=radial('#fffbe0', '#ffc04a', '#a8521a'))
                    for a in (2 * math.pi * i / (parts * 2) for i in range(parts * 2)))
    return (circle(c, c, c - 1, fill='#140705') + sectors + circle(c, c, r, fill=radial((0, '#ffce7a', 0.3), (0.6, '#ffce7a', 0.05), (1, '#000', 0.45))) +
            cast(hoop, BRONZE, 2.4) + studs)


def press_button(name, size, tone=VERMILION):
    """The large round button in the middle of a wheel."""
    for state in ('up', 'down', 'disabled'):
        picture('global', f'{name}_{state}', size, size, medallion(size, tone, state, circle(0, 0, 14, fill='none', stroke=GOLD_LEAF[4], stroke_width=0.5, opacity=0.7)))


press_button('btn_turn', 176)
