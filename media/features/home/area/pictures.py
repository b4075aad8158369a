"""The areas of the home city with their buildings, and the tools that speed up construction."""
from album import picture
from buttons import UMBER, plaque
from city import jars, stall, tree
from frames import cast
from landscape import *
from things import *

W, H, FLOOR = 214, 124, 102

GROUNDS = {  # sky, haze, hills, earth
    1: ('#9cc4d2', '#f6e3b8', '#7f98a0', ('#cbb994', '#8d7a56')), 2: ('#a9c8b8', '#e9e6bc', '#5f8468', ('#8fa05c', '#52683a')),
    3: ('#9fcbe0', '#fbeec0', '#7fa07a', ('#b5b465', '#6f7c3c')), 4: ('#c9a07a', '#f2d2a0', '#8a6a5c', ('#c2a070', '#7d5c3a')),
    5: ('#7a7f8c', '#e0b08a', '#5a5560', ('#8a7a6c', '#4a3f38'))
}


def site(area, seed, content):
    sky, haze, hills, earth = GROUNDS[area]
    clip = define('clipPath', path(box_path(0, 0, W, H, 3)))
    return group(
        rect(0, 0, W, H, fill=linear(sky, haze, box=(0, 0, 0, 84))), range_(W, 80, 40, seed, hills, haze, 1.3, 0.4, 6),
        rect(0, 78, W, H - 78, fill=linear(*earth)),
        rect(0, 78, W, H - 78, fill='#000', opacity=0.25, filter=wash('.05 .12', 3, seed, 3, -1.5)), content,
        rect(0, 0, W, H, fill=linear((0, '#000', 0), (0.7, '#000', 0), (1, '#000', 0.45))), clip_path=clip)


def standing(body, scale=0.8, x=107, y=FLOOR):
    return use(body, x, y, scale)


def home(i):
    """Houses from a cottage to a mansion, each with the goods of its inhabitants."""
    size, tone = 78 + i * 7, ('clay', 'clay', 'jade', 'red', 'blue', 'red', 'blue', 'gold')[i]
    goods = (jars(-70, 4, 2), stall(66, 6, '#4d6f9c', ''), lantern(-54, -30, 6) + lantern(54, -30, 6), jars(44, 6, 4), stall(-74, 6, '#b3392a', ''),
             banner(76, 4, 70, '#c9973a', '客'), use(coins(GOLD), 40, -34, 0.8), tree(-84, 4, 56, 9, True) + tree(86, 4, 50, 4, True))[i]
    return standing(hall(size, 2 if i in (2, 5, 7) else 1, tone, 3 if i < 3 else 5, 7, 28, 0.95) + goods, 0.82 if i != 7 else 0.7)


def mill(i):
    """The stages of woodworking, from a felled tree to a boat."""
    pile = use(logs(WOOD), 40, -44, 0.9)
    extra = (pine(-70, 4, 96, '#2a4426', 3) + pine(74, 0, 70, '#35502c', 5), pile, use(logs(WOOD), -92, -46, 0.9) + pile, use(logs(WOOD), -96, -40, 0.8),
             ''.join(path(f'M{x} 4Q{x + 3} -40 {x - 2} -84', fill='none', stroke='#5f8a3c', stroke_width=5) + path(f'M{x} -50l16 -8M{x} -66l-15 -7M{x - 1} -78l14 -4', stroke='#86b050', stroke_width=4)
                     for x in (-88, -74, -60, 62, 78, 92)), path('M44 -6H98L92 -26H50Z', fill=linear('#b98f58', '#6b4220')) + circle(56, 0, 10, fill='none', stroke='#5a3018', stroke_width=4) + circle(88, 0, 10, fill='none', stroke='#5a3018', stroke_width=4),
             path('M30 0Q70 16 112 -6L104 -20Q70 -10 38 -14Z', fill=linear('#c58a45', '#5a3018'), stroke='#2a1409', stroke_width=1.4), pile + use(logs(WOOD), -100, -44, 0.9))[i]
    wheel = (circle(-64, -30, 26, fill='none', stroke='#5a3018', stroke_width=6) + path('M-90 -30H-38M-64 -56V-4M-82 -48L-46 -12M-46 -48L-82 -12', stroke='#8a5a30', stroke_width=3)) if i in (1, 7) else ''
    return standing(hall(74 + i * 4, 1 + (i == 7), 'clay', 3, 6, 27, 0.9) + wheel + extra, 0.8)


def plot(x, y, w, h, colour, crop, seed):
    """A field with rows of plants."""
    d = f'M{x} {y}L{x + w * .16:.0f} {y - h}H{x + w * .9:.0f}L{x + w} {y}Z'
    rows = ''.join(path(f'M{x + w * .16 * (1 - t):.1f} {y - h * (1 - t):.1f}H{x + w * (.9 + .1 * t):.1f}', stroke=crop, stroke_width=3, stroke_dasharray='3 2.4', opacity=0.9) for t in (0.12, 0.36, 0.62, 0.9))
    return path(d, fill=colour, stroke='#4a3a1c', stroke_width=1.6) + rows


def farm_house(i):
    house = use(hall(62 + (i == 7) * 24, 1 + (i == 7), 'clay', 3, 5, 22, 0.9), 66, 84)
    field = (plot(6, 118, 200, 30, '#6f9a8c', '#a8cf5a', 1), ''.join(tree(x, y, 40, x) for x, y in ((120, 96), (156, 92), (188, 98), (134, 116), (176, 116))),
             ellipse(146, 102, 58, 15, fill=linear('#8fc0cc', '#3f7080'), stroke='#6a5a3a', stroke_width=3) + path('M130 100q8 -6 16 0q-8 6 -16 0M146 100l6 -4v8Z', fill='#e8863c'),
             plot(90, 118, 118, 28, '#7f9a48', '#a8c060', 2) + ''.join(ellipse(x, y, 9, 6, fill='#f4ede0', stroke='#4a3a2c', stroke_width=1) + circle(x + 9, y - 3, 3.4, fill='#3a2c22') for x, y in ((126, 104), (160, 98), (176, 110))),
             plot(6, 120, 100, 26, '#7a5a34', '#6f9a3c', 3) + plot(108, 120, 100, 26, '#7a5a34', '#8fae3c', 4),
             ellipse(150, 104, 54, 13, fill=linear('#9cc8d0', '#4a7c8a')) + circle(106, 88, 18, fill='none', stroke='#5a3018', stroke_width=5) + path('M88 88h36M106 70v36', stroke='#8a5a30', stroke_width=3),
             ''.join(path(f'M{x} 110V84Q{x + 17} 66 {x + 34} 84V110Z', fill=linear('#e6c98a', '#9a7438'), stroke='#4a3014', stroke_width=1.4) for x in (110, 150)) + use(grain_sack(RICE), 176, 74, 0.6),
             plot(100, 120, 108, 30, '#8a7a34', '#f0cf5a', 5) + use(grain_sack(RICE), 96, 76, 0.6))[i]
    return house + field


def camp(i):
    rack = path(''.join(f'M{x} 2L{x + 2} -48l-2 -4l3 -10l3 10l-2 4Z' for x in range(52, 96, 8)), fill='#c8d0d4', stroke='#2a1a12', stroke_width=0.8) + path('M48 -18H98', stroke='#5a3018', stroke_width=4)
    target = circle(74, -24, 18, fill='#f1e4c6', stroke='#2a1a12', stroke_width=1.4) + circle(74, -24, 11, fill='#b3392a') + circle(74, -24, 4.600, fill='#f6d060')
    extra = (target, rack, target + use(bow(tones('#b9803c')), -98, -58, 0.9), use(steed(tones('#9a6a4a')), 40, -58, 1.1), use(cuirass(STEEL), 44, -54, 0.9) + use(war_helmet(STEEL), -96, -54, 0.8),
             '', jars(52, 4, 3, '#4a3a34') + circle(-68, -8, 14, fill='#2a201c') + circle(-68, -18, 10, fill=radial('#ffe08a', '#ff7a2a')), rack + banner(-92, 4, 84, '#27407a', '将'))[i]
    body = use(hall(56, 3, 'red', 3, 14, 22, 1), 0, 0) if i == 5 else hall(84 + i * 4, 1 + (i == 7), 'red', 3, 7, 27, 0.9)
    return standing(body + banner(-78 if i != 7 else 96, 4, 70, '#8c1f16', '军' if i % 2 else '') + extra, 0.78)


def works(i):
    glow = circle(0, -18, 34, fill=radial((0, '#ffb040', 0.9), (1, '#ff6a20', 0)))
    smoke = group(*(circle(46 + k * 5, -92 - k * 12, 6 + k * 3.2, fill='#e0d6cc', opacity=round(0.4 - k * 0.07, 2)) for k in range(5)), filter=blur(2.4, 0.3))
    chimney = smoke + rect(38, -84, 15, 50, fill=linear('#8a7f76', '#4a423c'), stroke='#1f1a17', stroke_width=1.2)
    pit = path('M-84 4Q-60 -70 -10 -78Q50 -84 88 4Z', fill=linear('#a0948a', '#5a514a'), filter=rough(6, 0.07, 3, 4 + i)) + path('M-24 4V-28Q-24 -42 0 -42Q24 -42 24 -28V4Z', fill=radial((0, '#8a4a1c'), (1, '#0c0705'), y=1, r=0.9))
    heap = use(ore(tones('#8aa0b0' if i == 0 else '#3a3a42')), 50, -48, 0.9)
    furnace = path('M-34 4L-24 -70H24L34 4Z', fill=linear('#a8644a', '#5a2c1e'), stroke='#24100a', stroke_width=1.4) + path('M-14 4V-16Q0 -30 14 -16V4Z', fill=radial('#fff0a8', '#ff8a2a'))
    anvil = path('M58 2L62 -12H54Q46 -14 44 -22H86Q84 -14 76 -12H72L76 2Z', fill=linear('#aeb8c0', '#4a535c'), stroke='#14181c', stroke_width=1.4)
    body = (pit + heap, pit + heap, use(smoke, -46, 14) + furnace + heap, use(smoke, -80, 20) + use(smoke, -12, 20) + use(furnace, -34, 0, 0.8) + use(furnace, 34, 0, 0.8),
            chimney + hall(92, 1, 'clay', 3, 6, 30, 0.7) + glow + anvil, hall(100, 1, 'blue', 5, 6, 28, 0.8) + anvil + use(blade(STEEL), -94, -52, 0.9),
            hall(104, 1, 'clay', 5, 6, 28, 0.9) + use(bars(STEEL), 46, -44, 0.8), chimney + hall(110, 2, 'red', 5, 8, 27, 0.9) + glow + use(bars(STEEL), 56, -42, 0.8))[i]
    return standing(body, 0.8)


for area, building in ((1, home), (2, mill), (3, farm_house), (4, camp), (5, works)):
    for index in range(8):
        picture('buildOnekey', f'build_{area}{index}', W, H, site(area, area * 10 + index, building(index)))

picture('buildOnekey', 'build_site', W, H, path(box_path(0, 0, W, H, 3), fill='#1a0f0b'),
        path('M60 92L107 66L154 92L107 112Z', fill='none', stroke='#8a6a42', stroke_width=2, stroke_dasharray='7 5', opacity=0.7),
        *(rect(x, y - 16, 3, 18, fill='#8a6a42', opacity=0.7) for x, y in ((59, 92), (106, 66), (153, 92), (106, 112))))
picture('buildOnekey', 'build_name', W, 28, rect(0, 0, W, 28, fill=linear((0, '#140806', 0.94), (0.8, '#140806', 0.8), (1, '#140806', 0.5))))
picture('buildOnekey', 'build_yield', 120, 24, rect(0, 0, 120, 24, fill=linear((0, '#140806', 0.85), (0.6, '#140806', 0.7), (1, '#140806', 0), angle=0)))
for name, height in (('ok_top_bg', 48), ('ok_bg', 76)):
    picture('buildOnekey', name, 940, height, rect(0, 0, 940, height, fill=linear((0, '#4a1710', 0), (0.12, '#4a1710', 0.92), (0.88, '#4a1710', 0.92), (1, '#4a1710', 0), angle=0)),
            *(rect(0, y, 940, 1.6, fill=linear((0, BRONZE[4], 0), (0.3, BRONZE[4], 0.9), (0.7, BRONZE[4], 0.9), (1, BRONZE[4], 0), angle=0)) for y in (0, height - 1.6)))
for state in ('up', 'down'):
    picture('buildOnekey', f'speedBtn_{state}', 138, 38, plaque(138, 38, UMBER, state, 5, False))


def hammer(tone):
    return (path('M24 66L50 34', stroke='#2a1409', stroke_width=10, stroke_linecap='round') + path('M24 66L50 34', stroke='#a06428', stroke_width=6, stroke_linecap='round') +
            solid('M30 20L44 6L68 28L54 44Z', tone, 60, 2.6) + solid('M26 25L32 17L57 41L50 48Z', tone, 60, 2) + gleam(46, 16, 6))


for name, tone, colour in (('zm-gold-jin', GOLD, '#8c1f16'), ('zm-chuiz', STEEL, '#27407a')):
    ground = tones(colour)
    picture('buildOnekey', name, 74, 74, circle(37, 38, 34, fill='#000', opacity=0.5, filter=blur(2, 0.2)), circle(37, 36, 33, fill='#120806'),
            circle(37, 36, 30, fill=radial(ground[4], ground[3], ground[1], x=0.42, y=0.36, r=0.72)),
            cast('M4 36A33 33 0 1 1 70 36A33 33 0 1 1 4 36ZM8.500 36A28.500 28.500 0 1 1 65.500 36A28.500 28.500 0 1 1 8.500 36Z', BRONZE, 2.2), use(hammer(tone), 0, -2, 0.94))

picture('global', 'capital_soldier', 60, 60, war_helmet(STEEL))


def storeroom(w=1135, h=662):
    """Shelves of a dark treasury, as a background for lists of items. There are no posts, because they would look like
    window frames."""
    shelves = ''.join(rect(0, y, w, 9, fill=linear('#7a4a28', '#3a1f10')) + rect(0, y + 9, w, 14, fill=linear((0, '#000', 0.6), (1, '#000', 0))) for y in range(120, h, 136))
    return (rect(0, 0, w, h, fill=linear('#2d1710', '#1c0e0a')) + shelves + rect(0, 0, w, h, fill='#140907', opacity=0.8) +
            rect(0, 0, w, h, fill=radial((0, '#d98a3c', 0.16), (1, '#000', 0.4), r=0.8)))


picture('backgrounds', 'shop_bg', 1135, 662, storeroom())
