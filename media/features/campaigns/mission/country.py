"""A stretch of country seen from above, with a road from place to place."""
from features.world.map.land import AUTUMN, BLOSSOM, FIELDS, FIR, HAMLET, JUNK, LEAFY, ROCKS, TUFT, trace, winding
from landscape import *

SPRING, FALL, PINES = LEAFY + [BLOSSOM], LEAFY[:1] + [AUTUMN, AUTUMN], [FIR, FIR, LEAFY[1]]


def country(width, height, road, soil, rock, trees, seed, river=None, paths=(), light='#ffe0a0'):
    """Roads and paths connect the centres of the places. river is its width and its points."""
    dice = random.Random(seed)
    ways = [winding(way, 12) for way in (road, *paths)]
    water = winding(river[1], 12) if river else []
    places = [place for way in (road, *paths) for place in way]

    def is_free(x, y, room):
        near = lambda points, reach: any(math.hypot(x - a, y - b) < reach + room for a, b in points)
        return not (near(places, 92) or any(near(way, 16) for way in ways) or near(water, river[0] / 2 if river else 0))

    things = []

    def sow(kinds, count, room, scale, where=lambda x, y: True):
        for _ in range(count):
            x, y = dice.uniform(0, width), dice.uniform(0, height + 40)
            if where(x, y) and is_free(x, y, room) and is_free(x, y - room, room / 2):
                things.append((y, dice.choice(kinds)(x, y, scale * dice.uniform(0.8, 1.2))))

    is_rim = lambda x, y: y < height * 0.26 or y > height * 0.95 or min(x, width - x) < 60
    sow(ROCKS[rock], 150, 70, 1.15, is_rim)
    sow(trees, 1100, 14, 1.1, lambda x, y: math.sin(x / 95 + seed) + math.cos(y / 70 + x / 260) > 0.7)
    sow([HAMLET], 14, 36, 1.1, lambda x, y: not is_rim(x, y))
    sow([TUFT], 160, 0, 1.2)
    things += [(y, JUNK(x, y, 0.9)) for x, y in water[14::34] if river[0] > 60]
    plots = [(dice.uniform(0, width), dice.uniform(height * 0.3, height)) for _ in range(16)]

    line = lambda points, colour, thick, **more: path(trace(points), fill='none', stroke=colour, stroke_width=thick,
                                                      stroke_linecap='round', stroke_linejoin='round', **more)
    return ''.join([
        rect(0, 0, width, height, fill=linear(*soil)),
        rect(0, 0, width, height, fill=mix(soil[-1], '#203018', 0.5), opacity=0.5, filter=wash('.006 .012', 3, seed, 3, -1.4)),
        *(dice.choice(FIELDS)(x, y, 1.2) for x, y in plots if is_free(x, y, 40)),
        *((line(water, '#cbb98a', river[0] + 14), line(water, '#3f7f88', river[0]), line(water, '#69a8a6', river[0] * 0.55)) if river else ()),
        *(line(way, '#6b5230', 21, opacity=0.55) for way in ways), *(line(way, '#dcc590', 15) for way in ways),
        *(ellipse(x, y + 22, 86, 40, fill=radial((0, '#dcc590', 0.9), (0.6, '#dcc590', 0.6), (1, '#dcc590', 0))) for x, y in places),
        *(thing for _, thing in sorted(things)),
        rect(0, 0, width, height * 0.3, fill=linear((0, light, 0.5), (1, light, 0))),
        rect(0, 0, width, height, fill=radial((0.55, '#140a04', 0), (1, '#140a04', 0.55), r=0.75))])
