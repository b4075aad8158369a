"""The pictures of the game's start: splash pictures, progress bar and button."""
from album import picture
from buttons import GOLD_LEAF, box_path, cast, ring, UMBER, medallion
from homeland import home_city
from landscape import *
from scenes import dusk_over_the_pass


def junk(x, y, size, burning=0, sign='', seed=1):
    """A war junk: high stern, castle and battened sails, perhaps on fire."""
    s = size / 100
    hull = 'M-74 -14C-60 10 -50 18 -38 20H44C60 16 74 -4 84 -34L66 -28C62 -20 56 -14 48 -14Z'
    sails = ''
    for mast, top, width in ((-30, -112, 46), (22, -134, 58)):
        cloth = f'M{mast - width * .55} -26C{mast - width * .7} -60 {mast - width * .5} {top + 26} {mast - width * .16} {top}L{mast + width * .5} {top + 18}C{mast + width * .62} -70 {mast + width * .6} -40 {mast + width * .5} -24Z'
        ribs = ''.join(
            f'M{mast - width * .64 + k * 1.6:.0f} {-34 + (top + 34) * k / 6:.0f}L{mast + width * .6:.0f} {-30 + (top + 44) * k / 6:.0f}'
            for k in range(6))
        sails += (path(f'M{mast} -12V{top - 12}', stroke='#1a0d08', stroke_width=3.4) +
                  path(cloth, fill=linear('#e0b582', '#a5603a', '#5a2a1a', angle=20), stroke='#1a0d08',
                       stroke_width=1.4) +
                  path(ribs, stroke='#3a1a10', stroke_width=1.6, clip_path=define('clipPath', path(cloth))) +
                  (text(sign, mast, top * 0.5, width *
                        0.56, fill='#3a1008', opacity=0.8, font_weight='bold') if sign and mast > 0 else ''))
    tongue = path(
        'M-13 4C-24 -18 -8 -28 -6 -52C6 -38 2 -30 8 -26C11 -34 10 -40 9 -46C24 -30 24 -14 13 4Q0 10 -13 4Z',
        fill=linear((0, '#ffd56a', 0.75), (0.35, '#ffb03a', 0.9), (0.7, '#f4601f', 0.8), (1, '#c8301a', 0)))
    heart = path('M-6 0C-12 -12 -3 -18 -2 -32C6 -22 9 -10 6 0Z', fill=linear((0, '#fffbe0', 0.9),
                                                                             (1, '#ffd35a', 0)))
    fire = ''.join(
        use(tongue + heart, round(a * 136 - 68), round(-6 - b * c * 74), 0.34 + 0.5 * c)
        for a, b, c in zip(scatter(seed, burning), scatter(seed + 50, burning), scatter(seed + 90, burning)))
    glow = (circle(0, -50, 130, fill=radial((0, '#ff9a3a', 0.8), (0.4, '#ff6a20', 0.35),
                                            (1, '#ff5a18', 0))) if burning else '')
    return use(
        glow + sails + path(hull, fill=linear('#6b3a22', '#2a120a'), stroke='#120705', stroke_width=2) +
        path('M-62 -6H60M-54 4H56', stroke='#120705', stroke_width=1.6, opacity=0.7) +
        use(storey(46, 16, 0, 4, lit=0.9), 50, -22) + group(fire, filter=rough(9, 0.07, 3, seed, 0.6)), x, y,
        s)


def fire_on_the_river(w=1280, h=720):
    """The night of the burning fleet, with the east wind carrying sparks."""
    water = rect(0, 440, w, 280, fill=linear('#a5482a', '#4a2026', '#10131c'))
    waves = rect(0, 440, w, 280, fill='#ffb56a', opacity=0.55, filter=wash('.008 .09', 3, 7, 4, -2.3)) + rect(
        0, 440, w, 280, fill='#05070c', opacity=0.7, filter=wash('.006 .07', 4, 14, 3.4, -1.7))
    far = ''.join(
        junk(x, 452 + (i % 3) * 6, 46 + i % 3 * 8, (i % 2) * 10, seed=i)
        for i, x in enumerate(range(420, 1280, 74)))
    return ''.join(
        (rect(0, 0, w, h,
              fill=linear((0, '#0a0f1a'), (0.3, '#1f1c2c'), (0.5, '#6b2c26'),
                          (0.64, '#e0743a'))), circle(230, 120, 34, fill=radial('#fffdf0', '#e8e2cc')),
         circle(230, 120, 150, fill=radial((0, '#cfd6ea', 0.35), (1, '#cfd6ea', 0))),
         sky_clouds(w, 430, '#0a0a12', 31, '.003 .009', 3.2, -1.5,
                    0.95), sky_clouds(w, 460, '#ff8a44', 45, '.003 .012', 3.2, -1.85,
                                      0.6), range_(w, 450, 170, 61, '#3a2028', '#a04a2c', 1.4),
         mist(w, 360, 120, '#f08a44', 0.45, 7), water, group(far, filter=tint('#7a2c18', 0.35)), waves,
         junk(760, 560, 170, 34, seed=3), junk(1080, 610, 210, 44, '曹', 5), junk(470, 590, 150, 0, '吴', 8),
         crag([(-60, 760), (-60, 130), (40, 150), (110, 210), (150, 300), (220, 360), (250, 470), (330, 560),
               (380, 760)], '#1d1518', '#2a1714', 9, '#d9602c'), pine(60, 168, 130, '#0c0809',
                                                                      4), pine(170, 330, 100, '#0c0809', 6),
         text('赤', 150, 480, 74, fill='#c4301f', opacity=0.85, filter=rough(4, 0.1, 2, 3)),
         text('壁', 150, 566, 74, fill='#c4301f', opacity=0.85, filter=rough(4, 0.1, 2,
                                                                            6)), embers(w, h, 77, 160),
         rect(0, 0, w, h, fill=radial((0, '#000', 0), (0.6, '#000', 0), (1, '#000', 0.65), r=0.78))))


def march_at_dawn(w=1280, h=720):
    """A host sets out between blue mountains while the mist still lies in the valleys."""
    return ''.join(
        (rect(0, 0, w, h, fill=linear((0, '#16283c'), (0.3, '#3f6078'), (0.52, '#d8b08a'), (0.66, '#f8dcae'))),
         sky_clouds(w, 360, '#f3c79a', 17, '.003 .016', 3.2, -1.9, 0.7), sun(420, 352, 46, '#fff0cc', '#ffc27a'),
         range_(w, 420, 230, 33, '#7d97a6', '#f0d0a8', 1.6), mist(w, 330, 130, '#f7e2c0', 0.7, 5),
         range_(w, 470, 260, 12, '#4a6a7c', '#c9b598', 1.8), mist(w, 400, 130, '#e6d3b4', 0.75, 11),
         range_(w, 540, 210, 45, '#2c4656', '#8c9690', 1.5), mist(w, 470, 130, '#cfc4ab', 0.7, 21),
         crag([(1330, 760), (1330, 120), (1250, 150), (1190, 230), (1130, 290), (1080, 390), (1040, 500),
               (960, 590), (900, 760)], '#1d2c34', '#24343a', 6, '#b99a70'), pine(1200, 240, 140, '#0e181c', 3),
         pine(1100, 372, 110, '#101b1f', 8), pine(1282, 146, 150, '#0c1518', 5),
         rect(0, 590, w, 130, fill=linear((0, '#1b2a2e', 0), (0.25, '#142024', 0.9), (1, '#080d10', 1))),
         *(banner(x, 656, size, '#8c1f16', sign, 7)
           for x, size, sign in ((90, 130, ''), (300, 165, '汉'), (560, 120, ''), (800, 150, '刘'))),
         army(w, 612, 17, 4, '#1c2a2e'), army(w, 634, 25, 6, '#141f23'),
         army(w, 664, 37, 9, '#0d1518', light='#6d7468'), army(w + 40, 706, 56, 14, '#060a0c', light='#4d564f'),
         rect(0, 0, w, h, fill=radial((0, '#000', 0), (0.6, '#000', 0), (1, '#000', 0.5), r=0.78))))


def heightened(scene, sky, ground):
    """A scene 1280 x 720 that fades into 100 units more sky and ground, which only nearly square screens show."""
    return (scene + rect(0, -100, 1280, 170, fill=linear((0, mix(sky, '#000000', 0.3)), (0.59, sky), (1, sky, 0))) +
            rect(0, 665, 1280, 155, fill=linear((0, ground, 0), (0.35, ground), (1, ground))))


for index, scene in enumerate(
    (heightened(dusk_over_the_pass(), '#12161c',
                '#070303'), heightened(fire_on_the_river(), '#0b0d16', '#0b0a10'), use(
                    home_city(), -290, -130), heightened(march_at_dawn(), '#1a2c40', '#04080a')), 1):
    picture('boot', f'Loading{index}', 1808, 1300, use(scene, -4, 139, 1.42))
picture(
    'boot', 'advice', 820, 300, text('健康游戏忠告', 410, 60, 40, fill='#f4d9a0', font_weight='bold'), ''.join(
        text(line, 410, 126 + row * 52, 28, fill='#e8e0d0')
        for row, line in enumerate(('抵制不良游戏，拒绝盗版游戏。注意自我保护，谨防受骗上当。',
                                    '适度游戏益脑，沉迷游戏伤身。合理安排时间，享受健康生活。'))))
picture('boot', 'LoadingProgressBarBackground', 640, 22, rect(0, 0, 640, 22, fill='#0c0605', opacity=0.85),
        rect(0, 0, 640, 1.6, fill=BRONZE[3]), rect(0, 20.4, 640, 1.6, fill=BRONZE[2]))
picture('boot', 'LoadingProgressBarForeground', 640, 22,
        rect(0, 3, 640, 16, fill=linear('#ffe9a0', '#f0a83a', '#c4551f')),
        rect(0, 4, 640, 5, fill='#fff', opacity=0.35))
picture(
    'boot', 'LoadingRetry', 96, 96,
    medallion(
        96, UMBER, 'up',
        path('M-9 -6A11 11 0 1 1 -11 4L-6.6 3A6.6 6.6 0 1 0 -5.4 -3L-1.6 .4L-14 2L-13 -10Z',
             fill=linear(GOLD_LEAF[5], GOLD_LEAF[3]), stroke=GOLD_LEAF[0], stroke_width=0.6)))
picture('boot', 'WindowIcon', 85, 85, path(box_path(1, 1, 83, 83, 16), fill=linear('#b02a1c', '#5e120c')),
        cast(ring(4, 4, 77, 77, 4, 13)), text('汉', 42, 61, 53, fill='#f9e2a8', font_weight='bold'))


def opening(name, sign, colour, frames=16, size=240):
    """A brush draws a ring of gold leaf, and the sign of the house appears in it as a seal does under its stamp."""
    middle, radius, tone = size / 2, size * 0.38, tones(colour)
    for frame in range(frames):
        drawn = min(1, (frame + 1) / (frames * 0.6))
        pressed = max(0, min(1, (frame - frames * 0.5) / (frames * 0.3)))
        turn = drawn * drawn * (3 - 2 * drawn) * 338
        bristles = ''
        for bristle in range(9):
            r, reach = radius + (bristle - 4) * 2.6, math.radians(turn * (1 - abs(bristle - 4) * 0.012) - 100)
            x, y = middle + r * math.cos(reach), middle + r * math.sin(reach)
            start = math.radians(-100 + bristle * 0.6)
            bristles += path(
                f'M{middle + r * math.cos(start):.1f} {middle + r * math.sin(start):.1f}'
                f'A{r:.1f} {r:.1f} 0 {int(turn > 180)} 1 {x:.1f} {y:.1f}', fill='none', stroke=GOLD_LEAF[3 + bristle % 3],
                stroke_width=3.4 - abs(bristle - 4) * 0.35, stroke_linecap='round', opacity=0.95 - abs(bristle - 4) * 0.09)
        stamp_ = group(
            path(box_path(-44, -44, 88, 88, 10), fill=linear(tone[4], tone[2]), filter=rough(3, 0.12, 2, 5)),
            text(sign, 0, 23, 64, fill='#fff0c8', font_weight='bold'), opacity=round(pressed, 3))
        picture(f'LoadingAni.{name}', f'{frame:02}', size, size, group(bristles, filter=rough(3.2, 0.08, 2, 3)),
                use(stamp_, middle, middle, 1.5 - 0.5 * pressed) if pressed else '')


for name, sign, colour in (('zh_CN', '汉', '#b02a1c'), ('kakao', '魏', '#2f5fa8'), ('kakao2', '蜀', '#2f8a52'),
                           ('iosky', '吴', '#b8321f'), ('dangle', '战', '#8a5a1c')):
    opening(name, sign, colour)
