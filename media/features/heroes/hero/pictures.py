"""The hall of the heroes, and the symbols of forces and of the ways to improve heroes."""
from album import picture
from buildings import PILLAR, banner, lantern
from emblems import *
from entries import entry
from frames import bracket_corners, cast
from landscape import *
from things import *

RESOURCE = 'general'
W, H = 1280, 720
RED, BLUE, GREEN, PURPLE, PINK = (tones(colour) for colour in ('#d23a2a', '#3f8fd6', '#45a877', '#9a5fd0', '#dd6f9f'))


def pillar(x, h, w=44):
    return (rect(x, 0, w, h, fill=linear(PILLAR[0], PILLAR[3], PILLAR[2], PILLAR[0], angle=0)) +
            ''.join(rect(x - 3, y, w + 6, 12, 2, fill=linear(BRONZE[1], BRONZE[4], BRONZE[2], BRONZE[0], angle=0)) for y in (h * 0.1, h - 12)))


def lattice(x, y, w, h, light='#f2b868'):
    """A paper window with the evening behind it."""
    bars = ''.join(f'M{x + i * w / 6:.0f} {y}v{h}' for i in range(1, 6)) + ''.join(f'M{x} {y + i * h / 8:.0f}h{w}' for i in range(1, 8))
    return (rect(x, y, w, h, fill=radial(light, mix(light, '#4a1c0a', 0.7), r=0.8)) + path(bars, stroke='#2a130b', stroke_width=3) +
            rect(x, y, w, h, fill='none', stroke='#1c0c07', stroke_width=9))


def boards(w, top, h):
    """A wooden floor in perspective."""
    seams = ''.join(f'M{x} {top}L{w / 2 + (x - w / 2) * 1.9:.0f} {h}' for x in range(0, w, 56))
    return rect(0, top, w, h - top, fill=linear('#3a2012', '#5a3318', '#24120a')) + path(seams, stroke='#160a05', stroke_width=1.4, opacity=0.6)


def dimmed(w, h, amount=0.6, x=0.5):
    return rect(0, 0, w, h, fill=radial((0, '#000', 0), (0.55, '#0c0504', amount * 0.45), (1, '#0c0504', amount), x=x, r=0.8))


def framed(w, h, *parts):
    return (group(*parts, clip_path=define('clipPath', rect(2, 2, w - 4, h - 4, 6))) + cast(ring(1, 1, w - 2, h - 2, 4, 8), BRONZE, 2) +
            bracket_corners(w, h, 1.1))


def outlook(w, h, sky, hills, seed, light):
    """Mountain ranges in mist, below a sun or moon at the position light."""
    return ''.join((rect(0, 0, w, h, fill=linear(*sky)), sun(*light, h * 0.09), sky_clouds(w, h * 0.6, sky[0], seed, opacity=0.5),
                    range_(w, h * 0.72, h * 0.36, seed, mix(hills, sky[-1], 0.55), sky[-1], 1.5), mist(w, h * 0.56, h * 0.2, sky[-1], 0.5, seed),
                    range_(w, h * 0.9, h * 0.36, seed + 9, hills, mix(hills, sky[-1], 0.4), 1.6)))


def terrace():
    host = army(W, 500, 22, 3, '#24120f') + army(W, 530, 32, 6, '#160b09', light='#7a4226')
    flags = ''.join(banner(x, 540, size, '#9c2a1c', sign, 8) for x, size, sign in ((250, 270, '帅'), (700, 250, '将')))
    return group(outlook(W, 560, ('#1f1626', '#6a3430', '#d98a4c'), '#3a2428', 17, (470, 200)), flags, host,
                  rect(0, 540, W, H - 540, fill=linear('#2a1712', '#120907')), embers(W, 540, 7, 40), dimmed(W, H, 0.8, 0.34))


def dungeon():
    stones = ''.join(rect(x - 60 * (row % 2), row * 56, 116, 52, 5, fill=mix('#2a2826', '#46413a', shade))
                     for row in range(13) for x, shade in zip(range(0, W + 120, 120), scatter(row, 12)))
    beam = path('M470 0H560L560 720H130Z', fill=linear((0, '#b9d0e8', 0.3), (1, '#b9d0e8', 0)), filter=blur(14, 0.2))
    return group(rect(0, 0, W, H, fill='#100e0d'), stones, beam, use(torch(GOLD), 30, 150, 1.6), dimmed(W, H, 0.9, 0.34))


picture('backgrounds', 'heroBg', W, H, terrace())
picture('backgrounds', 'slaveBg', W, H, dungeon())
picture('backgrounds', 'skinBg1', 655, 512, framed(655, 512, outlook(655, 512, ('#16202e', '#3c4f66', '#b9a58a'), '#1c2630', 5, (520, 120)),
                                                  pine(60, 500, 260, '#0e161a', 3), dimmed(655, 512)))
picture('backgrounds', 'skinBg2', 655, 512, framed(655, 512, outlook(655, 512, ('#2e1a30', '#8a4a62', '#f0b8a0'), '#4a2a40', 8, (130, 120)),
                                                  embers(655, 512, 3, 70, '#ffd0dc'), dimmed(655, 512)))

iron = linear('#0c0d0f', '#6a7078', '#2a2e33', '#0c0d0f', angle=0)
picture(RESOURCE, 'hero_bars', 580, 500, *(rect(x, 0, 14, 500, 4, fill=iron) for x in range(20, 580, 88)),
        *(rect(0, y, 580, 20, 3, fill=linear('#565c63', '#1c1f23')) for y in (24, 452)), use(shackles(STEEL), 240, 400, 1.6))
picture(RESOURCE, 'hero_namePlate', 264, 84, path(box_path(1, 1, 262, 82, 8), fill=linear('#2a110e', '#160907'), opacity=0.88),
        cast(ring(1, 1, 262, 82, 2, 8), BRONZE, 1.4))

for force, (sign, colour) in enumerate((('魏', '#2f5fa8'), ('蜀', '#2f8a52'), ('吴', '#b8321f'), ('群', '#6a4a8a'), ('汉', '#b0862c')), 1):
    tone = tones(colour)
    picture(RESOURCE, f'hero_force_{force}', 140, 140, circle(70, 70, 64, fill=radial(tone[4], tone[3], tone[1], x=0.42, y=0.36, r=0.72)),
            use(cloud(90, tone[5], 3), 70, 76, opacity=0.2), cast(disc(70, 70, 67) + disc(70, 70, 59), BRONZE, 2.6),
            text(sign, 70, 97, 74, fill='#ffe9b8', font_weight='bold', filter=shadow(0, 2, 2)))

for stars in range(1, 8):
    picture(RESOURCE, f'zhuosheng_{stars}', 220, 40, *(use(star(GOLD), n * 30, 2, 0.6) for n in range(stars)))

for way, (thing, colour) in dict(
        train=(swords(SILVER), '#8c2a1c'), mastery=(target(RED), '#3a5a7a'), skin=(cuirass(GOLD), '#6a3b80'), contract=(flame(BLUE), '#3a2c5a'),
        marry=(lotus(PINK), '#8c2a3c'), assist=(elixir(GREEN), '#2f5a44'), cards=(company(GOLD, SILVER), '#5a4a2c'),
        destiny=(yin_yang(GOLD), '#27304a'), adviser=(fan(SILVER), '#2f6a6a'), ascension=(ladder(GOLD), '#7a4a1c')).items():
    picture(RESOURCE, 'way_' + way, 88, 88, use(entry(thing, colour), -6, 0, 1.28))

ARROW = 'M0 -6H18V-14L36 0L18 14V6H0Z'
picture(RESOURCE, 'nt_jiantou', 38, 24, use(solid(ARROW, GOLD), 1, 12, 0.8))
picture(RESOURCE, 'jiantouBig', 100, 80, use(solid(ARROW, GOLD), 3, 40, 2.6))
picture(RESOURCE, 'arrowup', 22, 26, use(solid(ARROW, tones('#7fd030')), 11, 25, 0.68, -90))
picture(RESOURCE, 'arrowdown', 22, 26, use(solid(ARROW, RED), 11, 1, 0.68, 90))

for mastery, (thing, colour) in enumerate(((spear(SILVER), '#8c2a1c'), (shield(BLUE, '守'), '#27407a'), (pennant(GOLD, '帅'), '#2f6b3f')), 1):
    picture('mastery', mastery, 80, 80, use(entry(thing, colour), -6, 0, 1.17))

# The background of a newly recruited hero. It is dark at the bottom, where his portrait fades out.
rays = ''.join(use(path('M0 0L-26 -330H26Z', fill=linear((0, '#ffd070', 0), (1, '#ffd070', 0.6))), 270, 250, angle=turn) for turn in range(0, 360, 24))
picture('newhero', 'newhero_bg', 880, 490,
        framed(880, 490, rect(0, 0, 880, 490, fill=radial('#a8401f', '#521710', '#1c0907', x=0.3, r=0.8)), rays,
               rect(0, 370, 880, 120, fill=linear((0, '#1c0907', 0), (0.55, '#1c0907', 0.96), (1, '#1c0907'))), embers(880, 490, 9, 60),
               *(use(cloud(size, BRONZE[4], size / 26), x, y, opacity=0.35, flip=x > 680) for x, y, size in ((590, 84, 70), (770, 84, 70), (800, 446, 110))),
               rect(500, 116, 360, 310, 8, fill='#140605', opacity=0.55)))
