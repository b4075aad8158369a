"""The court: the hall with its throne, the frames of its posts, and the table where affairs are settled."""
from album import picture
from buildings import PILLAR, WINDOW
from buttons import CROSS, GOLD_LEAF
from entries import entry
from frames import bracket_corners, cast, inner_shadow
from hud import plate
from city import jars, stall, tree
from landscape import *
from things import *

RANKS = {2: '#7a2418', 3: '#27407a', 4: '#2f5a48'}  # the colours of the ranks, for plates and badges


def column(x, width, top, low):
    """A red lacquer column with a stone base and a painted top. Closer columns are wider."""
    return ''.join(
        (ellipse(x, low, width * 1.1, width * 0.2, fill='#000', opacity=0.5, filter=blur(6, 0.4)),
         rect(x - width / 2, top, width, low - top,
              fill=linear(PILLAR[1], PILLAR[4], PILLAR[3], PILLAR[1], PILLAR[0], angle=0)),
         rect(x - width * 0.62, low - width * 0.36, width * 1.24, width * 0.4, width * 0.1,
              fill=linear('#b9ad9a', '#7d7264', '#3d362e')),
         rect(x - width * 0.54, top, width * 1.08, width * 1.3, fill=linear('#1f5a6a', '#123642')),
         *(cast(f'M{x - width * .54} {top + y}H{x + width * .54}V{top + y + 4}H{x - width * .54}Z')
           for y in (0, width * 0.6, width * 1.24)),
         use(cloud(width * 0.9, BRONZE[5], 2), x, top + width * 3.2, opacity=0.5)))


def throne(x, y):
    """The seat on its dais, before a screen of gold clouds."""
    screen = 'M-150 0V-190Q-150 -236 -104 -236H104Q150 -236 150 -190V0Z'
    return use(
        ''.join((circle(0, -130, 330, fill=radial((0, '#ffb85a', 0.55), (0.5, '#c8642a', 0.18), (1, '#c8642a', 0))),
                 path(screen, fill=linear('#c99a3c', '#7a4a16', '#3a1c0a')),
                 *(use(cloud(size, '#ffe3a0', size / 16), cx, cy, flip=flip, opacity=0.75)
                   for cx, cy, size, flip in ((-92, -176, 46, False), (92, -176, 46, True), (-100, -96, 36, False),
                                              (100, -96, 36, True))),
                 circle(0, -168, 30, fill=radial('#fff0b8', '#f2a83c', '#b0521c')),
                 cast(screen + 'M-141 0V-188Q-141 -227 -102 -227H102Q141 -227 141 -188V0Z', BRONZE, 2.4),
                 path('M-62 0V-74Q-62 -104 -30 -106Q0 -122 30 -106Q62 -104 62 -74V0Z',
                      fill=linear('#8c1f16', '#571109'), stroke=BRONZE[4], stroke_width=4),
                 path('M-84 4V-46Q-84 -58 -70 -58V4ZM84 4V-46Q84 -58 70 -58V4Z', fill=linear(*GOLD_LEAF[2:6])),
                 *(path(f'M{-210 - i * 34} {i * 20}H{210 + i * 34}V{20 + i * 20}H{-210 - i * 34}Z',
                        fill=linear(mix('#a8442c', '#2a0c07', i * 0.16), '#2a0c07')) +
                   rect(-210 - i * 34, i * 20, 420 + i * 68, 2.4, fill=BRONZE[4]) for i in range(4)))), x, y)


def throne_hall(w=1280, h=720):
    tiles = ''.join(f'M{640 + t * 56:.0f} 372L{640 + t * 190:.0f} {h}' for t in range(-12, 13))
    tiles += ''.join(f'M0 {372 + 348 * (i / 12) ** 1.7:.0f}H{w}' for i in range(13))
    windows = ''.join(
        rect(x, 96, 74, 150, 3, fill=WINDOW, opacity=0.55) +
        path(''.join(f'M{x + k * 12.3:.1f} 96v150' for k in range(1, 6)) +
             ''.join(f'M{x} {96 + k * 21.4:.1f}h74' for k in range(1, 7)), stroke='#2a0c06', stroke_width=3)
        for x in (232, 330, 876, 974))
    return ''.join(
        (rect(0, 0, w, h, fill=linear('#1a0806', '#43160e', '#5a2114', '#1a0806')),
         rect(0, 0, w, 70, fill=linear('#0f2a33', '#1f5a6a', '#123642')),
         path(''.join(f'M{i * 40} 12l20 22l20 -22M{i * 40 + 20} 62v-16' for i in range(32)), fill='none',
              stroke=BRONZE[4], stroke_width=3, opacity=0.55), cast(f'M0 68H{w}V75H0Z'), windows,
         throne(640, 330), rect(0, 410, w, 310, fill=linear('#6b3a24', '#3a1c10', '#180a06')),
         path(tiles, fill='none', stroke='#120705', stroke_width=2, opacity=0.6),
         path('M560 410H720L890 720H390Z', fill=linear('#a3271a', '#7a1710', '#4a0d08')),
         path('M560 410L390 720M720 410L890 720', stroke=BRONZE[4], stroke_width=6),
         path('M574 410L424 720M706 410L856 720', stroke=BRONZE[3], stroke_width=2, opacity=0.7),
         *(column(x, width, 74, low) for x, width, low in ((196, 30, 420), (1084, 30, 420), (428, 24, 404),
                                                           (852, 24, 404), (64, 52, 560), (1216, 52, 560))),
         *(lantern(x, y, size) for x, y, size in ((310, 110, 13), (970, 110, 13), (130, 130, 18), (1150, 130, 18))),
         rect(0, 0, w, h, fill='#160806', opacity=0.42),
         rect(0, 0, w, h, fill=radial((0, '#000', 0), (0.6, '#000', 0.1), (1, '#000', 0.7), r=0.76))))


picture('backgrounds', 'palaceBg', 1280, 720, throne_hall())


# ---- the posts


def panel(width, height, colour, cut=8):
    """The background of an official's portrait."""
    return (path(box_path(0, 0, width, height, cut), fill='#0a0403', opacity=0.92) +
            path(box_path(3, 3, width - 6, height - 6, cut - 2),
                 fill=radial(mix(colour, '#e8a860', 0.25), mix(colour, '#0a0403', 0.35), '#140806', y=0.34, r=0.75)) +
            use(cloud(width * 0.3, BRONZE[4], 2), width * 0.24, height * 0.3, opacity=0.25) +
            use(cloud(width * 0.3, BRONZE[4], 2), width * 0.78, height * 0.22, opacity=0.25, flip=True))


def rim(width, height, foot, thick=3, cut=8, bracket=0.8):
    """The overlay of the portrait. It fades at the bottom into the plate with the names."""
    return (path(f'M3 {foot - 60}H{width - 3}V{height - 3 - cut}L{width - 3 - cut} {height - 3}H{3 + cut}L3 {height - 3 - cut}Z',
                 fill=linear((0, '#140806', 0), (0.36, '#1a0a07', 0.9), (1, '#120604', 0.97), box=(0, foot - 60, 0, height))) +
            rect(14, foot, width - 28, 1.6, fill=linear((0, BRONZE[4], 0), (0.5, BRONZE[5], 1), (1, BRONZE[4], 0), angle=0)) +
            cast(ring(0.6, 0.6, width - 1.2, height - 1.2, thick, cut), BRONZE, 2) + bracket_corners(width, height, bracket))


picture('palace', 'kingBg', 300, 392, panel(300, 392, '#8c1f16'),
        circle(150, 130, 124, fill=radial((0, '#ffd27a', 0.7), (0.6, '#f2a23c', 0.25), (1, '#f2a23c', 0))),
        *(path(f'M150 130L{150 + 150 * math.cos(a):.1f} {130 + 150 * math.sin(a):.1f}L{150 + 150 * math.cos(a + .09):.1f} {130 + 150 * math.sin(a + .09):.1f}Z',
               fill='#ffe0a0', opacity=0.16) for a in (i * math.pi / 12 for i in range(24))))
picture('palace', 'offcialBg0', 300, 392, rim(300, 392, 274, 4.5, 10, 1.25),
        cast('M128 14L139 23L150 9L161 23L172 14L167 33H133Z', GOLD_LEAF, 2), circle(150, 26, 3.4, fill='#d2301c'))
picture('palace', 'firstLevelBg', 225, 280, panel(225, 280, '#6a3b80'))
picture('palace', 'offcialBg1', 225, 280, rim(225, 280, 158, 3.4, 9))
for rank, colour in RANKS.items():
    picture('palace', f'offcialBg{rank}', 149, 208, path(box_path(0, 22, 149, 186, 8), fill='#0a0403', opacity=0.82),
            path(box_path(3, 25, 143, 180, 6), fill=linear(mix(colour, '#0a0403', 0.35), '#160906', '#0c0504')),
            cast(ring(0.6, 22.6, 147.8, 184.8, 2.4, 8), BRONZE, 1.6), grid=(20, 40, 109, 150))
    tone = tones(colour)
    picture('palace', f'officialIcon{rank}', 34, 34,
            solid('M17 2L30 9V23L17 32L4 23V9Z', tone, 70, 2),
            path('M17 5L27.5 10.6V21.6L17 29L6.5 21.6V10.6Z', fill='none', stroke=BRONZE[5], stroke_width=1.4),
            text({2: 'II', 3: 'III', 4: 'IV'}[rank], 17, 22, 14, 'Liberation Serif', fill='#fff0c8', font_weight='bold'))
picture('palace', 'officialHead', 120, 120, circle(60, 60, 60, fill=radial('#8a5a34', '#3a1d12', '#160906', y=0.4)))
picture('palace', 'officialHeadBorder', 128, 128,
        cast('M0 64A64 64 0 1 1 128 64A64 64 0 1 1 0 64ZM6 64A58 58 0 1 0 122 64A58 58 0 1 0 6 64Z', BRONZE, 2.6),
        *(circle(64 + 61 * math.cos(a), 64 + 61 * math.sin(a), 2.2, fill=BRONZE[5]) for a in (i * math.pi / 4 for i in range(8))))
for rank, colour in ((2, '#8c1f16'), (3, '#3a2a24')):
    picture('palace', f'officialTitleBg{rank}', 145, 42, rect(0, 0, 145, 42, fill='#140806'),
            plate(145, 42, colour, False))

deputy_ring = 'M0 23A23 23 0 1 1 46 23A23 23 0 1 1 0 23ZM4 23A19 19 0 1 0 42 23A19 19 0 1 0 4 23Z'
picture('palace', 'deputyHead', 46, 46, circle(23, 23, 20.5, fill=radial('#4a2f22', '#1c0e0a')),
        path('M23 12a5.4 5.4 0 1 1 0 10.800a5.400 5.400 0 1 1 0 -10.800M12 34Q12 25 23 25Q34 25 34 34Z', fill='#6b4a38', opacity=0.7))
picture('palace', 'deputyHeadBorder', 46, 46, cast(deputy_ring, BRONZE, 1.8))
picture('palace', 'deputyHeadLight', 46, 46, path(deputy_ring, fill='#ffd45c', fill_rule='evenodd', filter=blur(2.4, 0.3)),
        path(deputy_ring, fill='#ffe9a0', fill_rule='evenodd'))

# ---- around the posts

picture('palace', 'topBeam', 8, 90, rect(-2, 0, 12, 86, fill=linear('#32100c', '#1c0907', '#140605')),
        rect(-2, 85, 12, 4, fill=linear(BRONZE[5], BRONZE[3], BRONZE[1])), rect(-2, 89, 12, 1, fill='#000', opacity=0.6), grid=(2, 0, 4, 90))
picture('palace', 'titleBg', 480, 85, rect(0, 0, 480, 85, fill=linear((0, '#7a2418', 0.98), (0.6, '#5a1a12', 0.8), (1, '#2a0c08', 0), angle=0)))
picture('palace', 'titleImg', 60, 60, seal(GOLD, '宫'))
for state, tone in (('up', tones('#8c1f16')), ('down', tones('#571109'))):
    picture('palace', f'btn_closeHD_{state}', 96, 85, circle(48, 43, 29, fill='#120806'),
            circle(48, 43, 27, fill=radial(tone[4], tone[3], tone[1], x=0.42, y=0.36, r=0.72)),
            cast('M19 43A29 29 0 1 1 77 43A29 29 0 1 1 19 43ZM23 43A25 25 0 1 0 73 43A25 25 0 1 0 23 43Z', BRONZE, 2.2),
            use(cast(CROSS, GOLD_LEAF, 1.6, 1), 48, 43, 1.3))
picture('palace', 'tip_line', 700, 4,
        rect(0, 1, 700, 1.8, fill=linear((0, BRONZE[4], 0), (0.3, BRONZE[4], 0.9), (0.7, BRONZE[4], 0.9), (1, BRONZE[4], 0), angle=0)))
for name, thing, colour in (('btn_changeName', scroll(GOLD, '名'), '#27407a'), ('btn_officialPositon', seal(GOLD, '官'), '#6a3b80'),
                            ('btn_kingPrize', chest(GOLD), '#8c1f16'), ('btn_birthday', peach(tones('#dd6f9f')), '#8a5a2c'),
                            ('btn_crossTournamentShow', star(GOLD), '#3f7d6a')):
    picture('palace', name, 78, 72, use(entry(thing, colour), 7, -1, 0.82))

# ---- affairs

picture('politics', 'politics_bg', 960, 590, path(box_path(0, 0, 960, 590, 14), fill='#070302'),
        path(box_path(6, 6, 948, 578, 10), fill=radial('#4a2619', '#2d140d', '#170a07', r=0.75), filter=grain(0.6, 0.08)),
        path(box_path(6, 6, 948, 48, 10), fill=linear('#8b2c1d', '#5a1a12', '#32100c')), cast('M6 54H954V58H6Z'),
        *(use(cloud(90, BRONZE[4], 3), x, y, opacity=0.08, flip=flip) for x, y, flip in ((150, 480, False), (820, 480, True), (500, 200, False))),
        cast(ring(1, 1, 958, 588, 5, 14), BRONZE, 2.4), bracket_corners(960, 590, 1.4))
picture('politics', 'politics_frame', 412, 222, cast(ring(0.6, 0.6, 410.8, 220.800, 6, 4), BRONZE, 2.2), bracket_corners(412, 222, 0.9),
        inner_shadow(6, 6, 400, 210, 12, 2, 0.6))
picture('politics', 'politics_choice', 440, 204, path(box_path(2, 4, 436, 198, 6), fill='#000', opacity=0.5, filter=blur(2, 0.1)),
        path(box_path(0, 0, 436, 198, 6), fill=linear(PAPER[5], PAPER[4], PAPER[3]), filter=grain(0.5, 0.14)),
        path(box_path(5, 5, 426, 188, 4), fill='none', stroke='#8d7148', stroke_width=1.4, opacity=0.8),
        rect(192, 94, 226, 1.2, fill='#8d7148', opacity=0.7))
picture('politics', 'politics_head', 172, 172, cast(ring(0.6, 0.6, 170.8, 170.8, 6, 6), BRONZE, 2.2), bracket_corners(172, 172, 0.8))
picture('politics', 'medalBox_4', 60, 54, use(chest(GOLD), 0, -4))


def by_the_river():
    """Rain over a dyke."""
    rain = ''.join(f'M{x * 420:.0f} {y * 210:.0f}l-7 22' for x, y in zip(scatter(4, 70), scatter(9, 70)))
    return (rect(0, 0, 400, 210, fill=linear('#4a5c68', '#8fa0a4')) + range_(400, 120, 70, 4, '#4f6470', '#93a3a5') +
            rect(0, 112, 400, 98, fill=linear('#5f7f88', '#2c4650')) + path('M0 118Q120 104 220 126T400 116V140Q260 150 160 134T0 142Z', fill='#a58a5a') +
            use(hall(64, 1, 'clay', 3, 6, 20), 86, 118) + use(hall(50, 1, 'clay', 3, 5, 16), 300, 122) + tree(150, 122, 40, 5) +
            path('M0 150Q100 140 200 152T400 146M0 172Q120 164 240 176T400 168', fill='none', stroke='#c9dbe0', stroke_width=2, opacity=0.6) +
            path(rain, stroke='#dfe9ec', stroke_width=1, opacity=0.55))


def at_the_gate():
    """Two merchants before the north gate."""
    return (rect(0, 0, 400, 210, fill=linear('#8ab4c8', '#f2dcae')) + use(gate(210, '北门'), 200, 150) +
            rect(0, 148, 400, 62, fill=linear('#cbb994', '#8a7450')) + use(stall(0, 0, '#b3392a', ''), 74, 190, 1.1) +
            use(stall(0, 0, '#3f7d6a', ''), 326, 190, 1.1) + jars(118, 196, 3) + jars(250, 196, 2, '#4d6f9c'))


def in_the_hills():
    """Woodcutters look for smoke in the hills."""
    return (rect(0, 0, 400, 210, fill=linear('#c78a5a', '#f0c98a')) + range_(400, 130, 100, 12, '#6b5a60', '#d9a878') +
            range_(400, 160, 70, 23, '#4a4a42', '#a8906a') + mist(400, 110, 50, '#f6dcae', 0.8) +
            group(*(circle(300 + i * 4, 70 - i * 9, 5 + i * 2.4, fill='#5a4a44', opacity=0.5 - i * 0.07) for i in range(5)), filter=blur(2, 0.4)) +
            rect(0, 160, 400, 50, fill=linear('#5f6a38', '#2f3a1c')) + ''.join(pine(x, 182, s, '#1f2a18', x) for x, s in ((24, 110), (70, 84), (352, 120), (392, 90))) +
            use(logs(WOOD), 170, 144, 1.0))


def in_the_granary():
    """Sacks in lamplight."""
    return (rect(0, 0, 400, 210, fill=linear('#2a160c', '#5a341c')) + ''.join(rect(x, 0, 16, 210, fill=linear('#3a1f10', '#7a4a28', '#2a140a', angle=0)) for x in (30, 190, 354)) +
            circle(200, 60, 130, fill=radial((0, '#ffb85a', 0.6), (1, '#ffb85a', 0))) + lantern(200, 56, 12) +
            rect(0, 168, 400, 42, fill=linear('#6b4524', '#2f1a0c')) +
            ''.join(use(grain_sack(RICE), x, y, s) for x, y, s in ((50, 104, 1.3), (112, 110, 1.3), (252, 104, 1.3), (310, 112, 1.3), (82, 74, 1.1), (284, 72, 1.1))))


def at_the_forge():
    """Sparks over an anvil."""
    return (rect(0, 0, 400, 210, fill=linear('#1c0f0c', '#4a2014', '#24100a')) + circle(290, 120, 150, fill=radial((0, '#ff9a3c', 0.8), (1, '#ff5a1c', 0))) +
            path('M240 170V96Q240 70 290 70Q340 70 340 96V170Z', fill='#17100c') + path('M256 170V104Q256 88 290 88Q324 88 324 104V170Z', fill=radial('#fff0a8', '#ff9a30', '#b83a10')) +
            rect(0, 168, 400, 42, fill=linear('#5a3a28', '#1f110b')) + path('M96 168L106 134H90Q72 130 66 112H176Q170 130 152 134H136L146 168Z', fill=linear('#aeb8c0', '#4a535c', '#20262c')) +
            path('M96 108H166V100H96Z', fill=linear('#ffe08a', '#ff8a30')) + embers(400, 180, 8, 50) + use(blade(STEEL), 10, 100, 1.2))


def under_lanterns():
    """A street of lanterns under the full moon."""
    return (rect(0, 0, 400, 210, fill=linear('#0f1a34', '#33406a', '#7a5a6a')) + sun(320, 46, 22, '#fff6dc', '#c9d6ff') +
            group(use(hall(110, 2, 'red', 5, 8, 26, 1), 84, 168), use(hall(110, 2, 'blue', 5, 8, 26, 1), 322, 168)) +
            rect(0, 166, 400, 44, fill=linear('#6b5a52', '#2a201e')) + path('M0 60Q100 96 200 66T400 62', fill='none', stroke='#1a0e0a', stroke_width=2) +
            ''.join(lantern(x, y, 8) for x, y in ((30, 76), (80, 88), (132, 90), (184, 80), (236, 74), (290, 78), (344, 76))) + army(400, 176, 15, 4, '#170d10'))


for number, scene in enumerate((by_the_river, at_the_gate, in_the_hills, in_the_granary, at_the_forge, under_lanterns), 1):
    clip = define('clipPath', rect(0, 0, 400, 210))
    picture('politicsImage', number, 400, 210, group(scene(), rect(0, 0, 400, 210, fill=radial((0, '#000', 0), (0.6, '#000', 0), (1, '#000', 0.5), r=0.8)), clip_path=clip))
