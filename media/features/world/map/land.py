"""The landscape of a map in square blocks. The positions of roads and clearings are read from the map's data files."""
import pathlib
import xml.etree.ElementTree as xml

from album import picture
from landscape import *

BLOCK = 512
SHEETS = pathlib.Path(__file__).parents[3] / 'sheets/config'
GREAT = {41, 42, 43, 451, 503}  # terrains with larger cities


def marker_size(terrain):
    return (190, 140) if terrain in GREAT else (150, 110)


def stamp(body):
    """Defines a drawing that is used many times. Returns a function that places it."""
    identity = define('g', body)[4:-1]
    return lambda x, y, scale=1: (f'<use xlink:href="{identity}" transform="translate({x:.0f} {y:.0f}) scale({scale:.2f})"/>')


def peak(seed, light, dark, snow=False):
    """A mountain, lit from the left, that fades into the ground. The origin is in the middle of its lower edge."""
    dice = random.Random(seed)
    top = (dice.uniform(-14, 14), -dice.uniform(104, 132))

    def slope(to):
        return [(top[0] + (to - top[0]) * (i / 6)**1.25 + dice.uniform(-4, 4) + math.copysign(7, to),
                 top[1] * (1 - i / 6) + dice.uniform(-7, 7) + (8 if i == 6 else 0)) for i in range(1, 7)]

    left, right, spine = slope(-88), slope(88), slope(14)
    fade = lambda a, b: linear((0, a), (0.72, b), (1, b, 0), box=(0, top[1], 0, 12))
    outline = number_pairs(*reversed(left), top, *right)
    folds = ''.join(f'M{x:.0f} {y:.0f}q{-side * 2} 14 {-side * 12} {dice.uniform(20, 32):.0f}'
                    for side, edge in ((-1, left), (1, right)) for x, y in edge[:4])
    cap = number_pairs(left[1], left[0], top, right[0], right[1], (spine[1][0] + 6, spine[1][1] - 9), spine[1],
                       (spine[1][0] - 16, spine[1][1] - 10))
    return (ellipse(22, 0, 96, 20, fill=radial((0, '#1c2410', 0.35), (1, '#1c2410', 0))) +
            path(f'M{outline}Z', fill=fade(mix(light, '#fff4da', 0.3), light)) +
            path(f'M{number_pairs(*reversed(spine), top, *right)}Z', fill=fade(dark, mix(dark, light, 0.35))) +
            (path(f'M{cap}Z', fill='#f6f3ea', opacity=0.85) if snow else '') +
            path(f'M{outline}{folds}', fill='none', stroke=fade(mix(dark, '#000000', 0.55), dark), stroke_width=1.8,
                 stroke_linejoin='round', stroke_linecap='round', opacity=0.8))


def leafy(seed, dark='#1f3a22', mid='#3f6a35', light='#86a850'):
    dice = random.Random(seed)
    tufts = [(round(dice.uniform(-11, 11), 1), round(dice.uniform(-28, -14), 1), round(dice.uniform(6, 9), 1))
             for _ in range(7)]
    return (ellipse(4, 0, 16, 5, fill='#14200c', opacity=0.3) + path('M-2 0L-1 -16H2L3 0Z', fill='#3b2317') +
            ''.join(circle(x, y + 2, r + 0.6, fill=dark) for x, y, r in tufts) +
            ''.join(circle(x, y, r * 0.9, fill=mid) for x, y, r in tufts) +
            ''.join(circle(x - 2, y - 2.5, r * 0.45, fill=light, opacity=0.7) for x, y, r in tufts))


def fir(dark='#1b3a2c', light='#41724a'):
    tiers = ''.join(f'M0 {-y - 17}L{w} {-y}Q0 {-y + 4} {-w} {-y}Z' for y, w in ((6, 13), (15, 10), (24, 7)))
    return (ellipse(4, 0, 13, 4, fill='#14200c', opacity=0.3) + rect(-1.5, -8, 3, 8, fill='#3b2317') +
            path(tiers, fill=linear(light, dark, angle=0), stroke='#12241a', stroke_width=0.8))


def fields(seed):
    dice = random.Random(seed)
    return ''.join(
        path(f'M{x} {y}h34l-7 15h-34Z', stroke='#6b5a2c', stroke_width=1.2,
             fill=dice.choice(('#c9b04c', '#9fb04e', '#7fa65a', '#d6c064'))) +
        path(f'M{x - 1} {y + 5}h30M{x - 3} {y + 10}h30', stroke='#4f5f24', stroke_dasharray='2 2', opacity=0.6)
        for row in range(3) for column in range(2) if dice.random() < 0.9
        for x, y in [(column * 37 - row * 8 - 26, row * 17 - 36)])


def hamlet():
    hut = (rect(-9, -9, 18, 9, fill='#e3d3ac', stroke='#4a3a22', stroke_width=0.8) + rect(-2, -6, 4, 6, fill='#4a2a14') +
           path('M-13 -8L-7 -17H7L13 -8Z', fill=linear('#79828b', '#3d434b'), stroke='#23262b', stroke_width=0.8))
    return ellipse(0, -2, 40, 13, fill='#c9b27c', opacity=0.6) + use(hut, -14, -6) + use(hut, 15, -4) + use(hut, 0, 6)


ROCKS = {
    'dry': [stamp(peak(seed, '#c2a873', '#7a6244', seed % 3 == 0)) for seed in range(5)],
    'green': [stamp(peak(seed, '#8fa877', '#3f5f58')) for seed in range(5, 10)],
    'snow': [stamp(peak(seed, '#a9b2ae', '#566672', True)) for seed in range(10, 14)],
}
LEAFY = [stamp(leafy(seed)) for seed in range(4)]
BLOSSOM = stamp(leafy(5, '#7d3d4c', '#cc7f8c', '#f7c6c8'))
AUTUMN = stamp(leafy(6, '#6b3d14', '#c0842c', '#f0c85a'))
FIR = stamp(fir())
FIELDS = [stamp(fields(seed)) for seed in range(3)]
HAMLET = stamp(hamlet())
TUFT = stamp(path('M-5 0q-1 -5 -4 -8M-2 0q0 -6 -2 -10M1 0q0 -6 2 -10M4 0q1 -5 4 -7', fill='none', stroke='#39501f',
                  stroke_width=1.3, opacity=0.55))
WAVE = stamp(path('M-18 0q6 -6 12 0q6 -6 12 0q6 -6 12 0', fill='none', stroke='#d6f0ea', stroke_width=1.6, opacity=0.5))
JUNK = stamp(path('M-24 -8Q0 8 26 -10L20 2Q0 8 -18 2Z', fill='#5a3018', stroke='#24100a') + path('M0 -4V-44', stroke='#24100a') +
             path('M1 -42Q20 -34 18 -10H1ZM-2 -34Q-16 -28 -15 -10H-2Z', fill='#c9743c', stroke='#5a2a10'))


def winding(points, step=24):
    """Converts points to a smooth line with many short segments."""
    line, ends = [], [points[0], *points, points[-1]]
    for a, b, c, d in zip(ends, ends[1:], ends[2:], ends[3:]):
        count = max(2, round(math.dist(b, c) / step))
        for t in (i / count for i in range(count)):
            line.append(tuple(q + 0.5 * t * (r - p + t * (2 * p - 5 * q + 4 * r - s + t * (3 * (q - r) + s - p)))
                              for p, q, r, s in zip(a, b, c, d)))
    return line + [points[-1]]


def trace(points):
    return 'M' + ' '.join(f'{x:.0f} {y:.0f}' for x, y in points)


class Land:
    """rivers are (width, points), ranges (type of rock, points), woods (x, y, radius). The sea is to the right of
    coast. soil is the colour of the ground from north to south."""
    CELL = 32

    def __init__(self, folder, width, height, soil, rivers=(), ranges=(), woods=(), coast=(), seed=1):
        self.width, self.height, self.soil, self.seed = width, height, soil, seed
        self.dice, self.taken, self.things = random.Random(seed), set(), []
        self.cities = []
        for city in xml.parse(SHEETS / folder / 'city.xml').getroot():
            terrain = int(city.get('terrain'))
            across, down = marker_size(terrain)
            self.cities.append((float(city.get('x')) + across / 2, float(city.get('y')) + down / 2, terrain))
        self.roads = []
        for road in xml.parse(SHEETS / folder / 'road.xml').getroot():
            first, last, *between = [tuple(map(float, point.split('|'))) for point in road.get('points').split(';')]
            self.roads.append(winding([first, *between, last], 16))
        self.rivers = [(size, winding(points)) for size, points in rivers]
        self.coast = winding(coast) if coast else []

        for x, y, _ in self.cities:
            self.take(x, y + 22, 108)
        for road in self.roads:
            for x, y in road[::2]:
                self.take(x, y + 8, 28)
        for size, river in self.rivers:
            for x, y in river:
                self.take(x, y + 8, size / 2 + 24)
        self.sail()
        self.farm()
        self.raise_(ranges)
        self.plant(woods)
        self.things.sort(key=lambda thing: thing[1])

    def cells(self, x, y, reach):
        span = lambda at: range(int((at - reach) // self.CELL), int((at + reach) // self.CELL) + 1)
        return {(i, j) for i in span(x) for j in span(y)
                if math.hypot((i + 0.5) * self.CELL - x, (j + 0.5) * self.CELL - y) < reach + 8}

    def take(self, x, y, reach):
        self.taken |= self.cells(x, y, reach)

    def is_free(self, x, y, reach=0):
        return (x // self.CELL, y // self.CELL) not in self.taken and not (reach and self.cells(x, y, reach) & self.taken)

    def put(self, thing, x, y, scale=1):
        self.things.append((x, y, thing(x, y, scale)))

    def sail(self):
        for index, (x, y) in enumerate(self.coast):
            for i in range(int(x // self.CELL) - 2, self.width // self.CELL + 2):
                self.taken |= {(i, int(y // self.CELL) + j) for j in (-1, 0, 1)}
            if index % 2 == 0:
                self.put(JUNK if index % 38 == 0 else WAVE, x + self.dice.uniform(110, 520), y)

    def farm(self):
        for x, y, terrain in self.cities:
            for _ in range(26 if terrain in (1, 2, 4, 41, 42, 43, 101, 451) else 0):
                angle, far = self.dice.uniform(0, math.tau), self.dice.uniform(130, 210)
                at = x + math.cos(angle) * far, y + math.sin(angle) * far
                if self.is_free(at[0], at[1] - 10, 30) and self.dice.random() < 0.6:
                    self.put(self.dice.choice([*FIELDS, HAMLET]), *at)
                    self.take(at[0], at[1] - 4, 44)

    def raise_(self, ranges):
        feet = []
        for rock, points in ranges:
            for x, y in winding(points, 9):
                at, scale = (x + self.dice.gauss(0, 60), y + self.dice.gauss(0, 55)), self.dice.uniform(0.5, 1.3)
                if self.is_free(at[0], at[1] - 36 * scale, 36 * scale) and all(math.dist(at, foot) > 48 for foot, _ in feet):
                    self.put(self.dice.choice(ROCKS[rock]), *at, scale)
                    feet.append((at, scale))
        for (x, y), scale in feet:
            self.take(x, y - 30 * scale, 42 * scale)

    def plant(self, woods):
        dice = self.dice
        for x, y, radius in [*woods, *((x, y, 230) for x, y, terrain in self.cities if terrain == 5)]:
            firs = 0.8 if y < self.height * 0.3 else 0.25
            for _ in range(int(radius**2 / 330)):
                at = x + dice.gauss(0, radius / 2), y + dice.gauss(0, radius / 2.6)
                if self.is_free(*at):
                    self.put(FIR if dice.random() < firs else dice.choice(LEAFY), *at, dice.uniform(0.9, 1.4))
        for _ in range(self.width * self.height // 5200):
            at = dice.uniform(0, self.width), dice.uniform(0, self.height)
            if self.is_free(*at):
                self.put(dice.choice([TUFT] * 14 + LEAFY + [FIR, BLOSSOM, AUTUMN]), *at, dice.uniform(0.9, 1.3))

    def bridges(self):
        for road in self.roads:
            for size, river in self.rivers:
                near = [point for point in river if math.dist(point, road[len(road) // 2]) < 340]
                wet = [at for at in road if any(math.dist(at, point) < size / 2 + 12 for point in near)]
                if len(wet) > 1:
                    yield wet

    def draw(self, x, y, width, height, bridges):
        """Returns the objects in a rectangle of the map."""
        touches = lambda points, margin=80: any(
            x - margin < a < x + width + margin and y - margin < b < y + height + margin for a, b in points)
        area = x - 8, y - 8, width + 16, height + 16
        strokes = lambda d, layers: ''.join(
            path(d, fill='none', stroke=colour, stroke_width=size, opacity=opacity, stroke_linecap='round',
                 stroke_linejoin='round') for size, colour, opacity in layers)
        parts = [
            rect(*area, fill=linear(*self.soil, box=(0, 0, self.width * 0.25, self.height))),
            rect(*area, fill='#3a4a22', opacity=0.26, filter=wash('.004 .007', 4, self.seed, 3, -1.4, 0)),
            rect(*area, fill='#e0d48e', opacity=0.26, filter=wash('.011 .022', 3, self.seed + 9, 3, -1.55, 0))
        ]
        parts += [
            ellipse(a, b + 22, 128, 74, fill=radial((0, '#cdb884', 0.9), (0.6, '#bba56e', 0.65), (1, '#9a8a50', 0)))
            for a, b, _ in self.cities if touches([(a, b)], 140)
        ]
        rivers = [(size, trace(river)) for size, river in self.rivers if touches(river)]
        for share, more, colour, opacity in ((1, 26, '#4b5a2c', 0.25), (1, 12, '#c2ab76', 1), (1, 3, '#4f7a6a', 1),
                                             (1, -2, '#4d8f96', 1), (0.62, 0, '#68acae', 0.8), (0.26, 0, '#9cd0c8', 0.5)):
            parts += [strokes(d, [(size * share + more, colour, opacity)]) for size, d in rivers]
        if self.coast and x + width > min(a for a, _ in self.coast) - 60:
            shore, far = trace(self.coast), self.width + 200
            sea = f'{shore}L{far} {self.coast[-1][1]:.0f}V{self.coast[0][1]:.0f}Z'
            parts += [strokes(shore, [(70, '#4b5a2c', 0.2), (52, '#dcc78f', 1)]), path(sea, fill='#33707f'),
                      group(strokes(shore, [(420, '#4d8f96', 0.4), (260, '#4d8f96', 0.6), (130, '#68acae', 0.7),
                                            (50, '#9cd0c8', 0.7), (8, '#f2fbf4', 0.9)]),
                            clip_path=define('clipPath', path(sea)))]
        roads = ''.join(trace(road) for road in self.roads if touches(road))
        parts.append(strokes(roads, [(21, '#4a4a28', 0.22), (15, '#a8905c', 1), (11, '#e0cc9a', 1)]) if roads else '')
        for bridge in filter(touches, bridges):
            parts.append(path(trace(bridge), fill='none', stroke='#3a2412', stroke_width=23) +
                         path(trace(bridge), fill='none', stroke='#c58a45', stroke_width=17, stroke_dasharray='5 1.4'))
        parts += [thing for a, b, thing in self.things if x - 130 < a < x + width + 130 and y - 30 < b < y + height + 190]
        return ''.join(parts)

    def paint(self, resource):
        """Draws the blocks, and a small picture of the whole map that is shown while they load."""
        bridges = list(self.bridges())
        for row in range(self.height // BLOCK):
            for column in range(self.width // BLOCK):
                x, y = column * BLOCK, row * BLOCK
                picture(resource, f'block_{column}_{row}', BLOCK, BLOCK, use(self.draw(x, y, BLOCK, BLOCK, bridges), -x, -y))
        picture(resource, 'block_bg', self.width // 8, self.height // 8,
                group(self.draw(0, 0, self.width, self.height, bridges), transform='scale(.125)'))
