"""The interface above the home city and the map: the buttons of the bottom bar, plates and chat boxes."""
from album import picture
from buttons import GOLD_LEAF
from buildings import gate, hall
from currencies import AZURE, CRIMSON, GREEN
from emblems import pennant
from frames import GROUND, cast
from style import *
from things import *


def place_tab(scene, chosen):
    """One of the three main buttons of the bottom bar. The selected one is raised and has a gold frame."""
    top = 8 if chosen else 18
    frame = (2, top, 112, 128 - top)
    inside = box_path(*frame, 12, 'hollow')
    sky = linear('#ffd98a', '#f0934a') if chosen else linear('#6fa6c8', '#dfe2cc')
    return ''.join(
        (path(inside, fill='none', stroke='#ffc060', stroke_width=6, filter=blur(2, 0.2)) if chosen else '',
         group(rect(0, 0, 116, 96, fill=sky), scene,
               rect(0, 92, 116, 40, fill=linear('#b5361e', '#6a160c') if chosen else linear('#3a1c14', '#1a0c08')),
               rect(0, 91, 116, 2, fill=BRONZE[4]), clip_path=define('clipPath', path(inside))),
         cast(ring(*frame, 4, 12, 'hollow', 10), GOLD_LEAF if chosen else BRONZE, 2)))


PLACES = {
    'city': use(hall(78, 2, 'gold', 5, 8, 19), 58, 92),
    'mission': use(gate(100, '', 'red'), 58, 93),
    'world': path('M0 92V66L20 46L38 62L62 36L88 66L102 54L116 68V92Z', fill=linear('#7fae8c', '#2f6146')) +
             path('M30 92Q66 82 52 74T64 58', fill='none', stroke='#e9d6a0', stroke_width=4) +
             use(pennant(CRIMSON), 54, 22, 0.56)
}
for name, scene in PLACES.items():
    for state in ('up', 'selected'):
        picture('global', f'{name}_{state}', 116, 132, place_tab(scene, state == 'selected'))

picture('global', 'botttomBgBar', 586, 114, rect(0, 8, 586, 106, fill=linear('#3d1710', '#24100b', '#120706')),
        rect(0, 0, 586, 6, fill=linear((0, '#000', 0), (1, '#000', 0.45))),
        rect(0, 5, 586, 4, fill=linear(BRONZE[5], BRONZE[3], BRONZE[1])), grid=(200, 0, 186, 114))
picture('global', 'zm_di_2', 378, 130, path('M0 130V3H356Q374 3 376 22V130Z', fill=linear('#571f14', '#1a0b08')),
        path('M0 3H356Q374 3 376 22', fill='none', stroke=BRONZE[4], stroke_width=3.4))

# ---- plates, boxes and dividers shared by many windows


def glass(name, width, height, grid, colour='#0c0605', opacity=0.8, cut=6, rim=0, tone=BRONZE):
    picture('global', name, width, height,
            path(box_path(0, 0, width, height, cut), fill=colour, opacity=opacity),
            cast(ring(0.5, 0.5, width - 1, height - 1, rim, cut), tone, 1.2) if rim else '', grid=grid)


glass('greyBgWithAlpha', 40, 40, (12, 12, 16, 16), '#15110f', 0.98)
picture('global', 'secretaryTipBg', 284, 76,
        path('M26 2H270Q282 2 282 14V62Q282 74 270 74H26Q14 74 14 62V48L2 38L14 28V14Q14 2 26 2Z', fill='#14332a',
             fill_opacity=0.92, stroke=BRONZE[4], stroke_width=2))
glass('tipBg', 100, 100, (20, 20, 60, 60), GROUND, 1, 6, 2.4)
glass('itemIcon_bg', 78, 78, (10, 10, 58, 58), '#1a0f0d', 1, 4, 1.8)
glass('blackchat1', 60, 44, (14, 14, 32, 16), '#15110f', 0.82, 7)


def plate(width, height, colour='#7a2418', clouds=True):
    """A strip of lacquer that fades at its ends, for a name or a title."""
    fade = [(0, colour, 0), (0.2, colour, 0.95), (0.8, colour, 0.95), (1, colour, 0)]
    gold = [(0, BRONZE[4], 0), (0.25, BRONZE[5], 1), (0.75, BRONZE[5], 1), (1, BRONZE[4], 0)]
    return (rect(0, 1, width, height - 2, fill=linear(*fade, angle=0)) +
            rect(0, 1, width, height * 0.8, fill=radial((0, '#ffb38a', 0.18), (1, '#ffb38a', 0), y=0)) +
            ''.join(rect(0, y, width, 1.6, fill=linear(*gold, angle=0)) for y in (0, height - 1.6)) +
            (use(cloud(height * 0.6, BRONZE[4], 1.4), width * 0.14, height * 0.58, opacity=0.7) +
             use(cloud(height * 0.6, BRONZE[4], 1.4), width * 0.86, height * 0.58, opacity=0.7, flip=True)
             if clouds else ''))


for name, width, height, colour in (('fb-ditu', 560, 64, '#7a2418'), ('tip_bar', 300, 40, '#7a2418'),
                                    ('namebg', 220, 36, '#1a0d0a'), ('nameBgWithSharp', 200, 34, '#1a0d0a'),
                                    ('top_bg3', 400, 48, '#4a1710'), ('starBg', 160, 34, '#1a0d0a'),
                                    ('title', 360, 52, '#7a2418'), ('strategy_title', 360, 52, '#7a2418')):
    picture('global', name, width, height, plate(width, height, colour, height > 45))

rule = linear((0, BRONZE[4], 0), (0.3, BRONZE[4], 0.9), (0.7, BRONZE[4], 0.9), (1, BRONZE[4], 0), angle=0)
picture('global', 'dialog_line', 632, 8, rect(0, 3, 632, 1.8, fill=rule),
        path('M308 4L316 0L324 4L316 8Z', fill=BRONZE[4]))
picture(
    'global', 'bgs_sangong', 200, 55,
    rect(0, 0, 200, 55, fill=linear((0, '#1a0d0a', 0.5), (0.3, '#1a0d0a', 0.9), (0.7, '#1a0d0a', 0.9),
                                    (1, '#1a0d0a', 0.5), angle=0)),
    *(rect(0, y, 200, 1.6, fill=rule) for y in (0, 53.4)), grid=(60, 0, 80, 55))
picture('global', 'lines', 3, 37, rect(0.6, 0, 1.8, 37, fill=linear((0, BRONZE[4], 0), (0.5, BRONZE[4], 0.9),
                                                                   (1, BRONZE[4], 0))))
picture('global', 'fenge', 400, 4, rect(0, 1, 400, 1.8, fill=rule))
picture('global', 'zm_kuang_time', 34, 34,
        solid('M8 3H26V8L20 17L26 26V31H8V26L14 17L8 8Z', tones('#b9cdd2'), 60, 2),
        path('M12 26L17 20L22 26V28H12Z', fill=GOLD[3]), solid('M5 1H29V5H5ZM5 29H29V33H5Z', GOLD, 90))
picture('global', 'boxImg', 60, 60, chest(GOLD))
picture('global', 'upArrow', 24, 16, solid('M12 2L22 14H2Z', GOLD, 60, 2))
picture('global', 'level_arrow', 34, 22, solid('M1 7H17V1L33 11L17 21V15H1Z', GREEN, 60, 2))


def medal(rank):
    tone = (GOLD, SILVER, tones('#c07a45'), tones('#8c8076'))[rank - 1]
    return (
        path('M12 2L22 24L32 24L42 2L34 0L27 16L20 0Z', fill=linear('#d5452c', '#8c1f16'), stroke='#3a0d08',
             stroke_width=1.4) + solid('M27 18A18 18 0 1 1 27 54A18 18 0 1 1 27 18Z', tone, 60, 2.6, 1.6) +
        circle(27, 36, 13, fill='none', stroke=tone[1], stroke_width=1.2) + text(
            str(rank) if rank < 4 else '—', 27, 43, 20, 'Liberation Serif', fill=tone[0], font_weight='bold'))


for rank in range(1, 5):
    picture('global', f'rank{rank}', 54, 56, medal(rank))
bubble = 'M10 2H170Q178 2 178 10V62Q178 70 170 70H60L40 88L42 70H10Q2 70 2 62V10Q2 2 10 2Z'
picture('global', 'talk_bg', 180, 90,
        path(bubble, fill=linear(PAPER[5], PAPER[4], PAPER[3]), stroke=BRONZE[2], stroke_width=2))

# ---- what stands at the edges of the city

picture(
    'faceUI-mobile', 'face_header', 344, 118,
    path('M44 10H300L338 30V84L300 104H44Z', fill=linear((0, '#1a0d0a', 0.95), (0.75, '#2a120c', 0.96),
                                                         (1, '#2a120c', 0.8), angle=0)),
    path('M100 11H300L337 30V84L300 103H100', fill='none', stroke=BRONZE[3], stroke_width=1.6),
    use(cloud(60, BRONZE[4], 2), 250, 58, opacity=0.14), circle(58, 58, 52, fill='#120806'),
    cast('M4 58A54 54 0 1 1 112 58A54 54 0 1 1 4 58ZM12 58A46 46 0 1 1 104 58A46 46 0 1 1 12 58Z', BRONZE, 2.6))
picture('faceUI-mobile', 'face_level', 46, 26,
        path('M6 1H40L45 13L40 25H6L1 13Z', fill=linear('#8c1f16', '#4a1710'), stroke=BRONZE[4], stroke_width=1.6))
picture('faceUI-mobile', 'face_vip', 62, 24,
        path('M4 1H58L61 12L58 23H4L1 12Z', fill=linear('#ffe08a', '#d9912e', '#9a5a14'), stroke='#3a1c05',
             stroke_width=1.2))


def around(count, part):
    """Repeats a part this number of times around the centre, the first one at the top."""
    return ''.join(use(part, angle=360 * i / count) for i in range(count))


SNOW = dict(fill='none', stroke='#fff6dc', stroke_width=1.9, stroke_linecap='round')
SEASONS = (('#4f8f4a', around(5, circle(0, -6.2, 4.5, fill='#ffd9e4')) + circle(0, 0, 3, fill='#e0982e')),
           ('#c4502a', circle(0, 0, 5.4, fill='#fff0b0') + around(8, path('M-1.7 -7.4H1.7L0 -12Z', fill='#fff0b0'))),
           ('#b3842a', path('M-8 9Q-12 -7 10 -10Q11 11 -6 7.4', fill='#fff0c4') +
            path('M-9.5 10.5Q-3 2 6 -6M-3 2.6L-3.6 -4M1 -1.4L7 0', fill='none', stroke='#a8541c', stroke_width=1.5)),
           ('#4d7fa6', around(6, path('M0 0V-11M-3 -9.6L0 -6.4L3 -9.6', **SNOW))))
for season, (colour, sign) in enumerate(SEASONS, 1):  # blossom, sun, leaf, snow
    picture('faceUI-mobile', f'face_season{season}', 36, 36,
            circle(18, 18, 16.5, fill=radial(tones(colour)[4], tones(colour)[2]), stroke=BRONZE[4], stroke_width=1.6),
            use(sign, 18, 18))


def slip(thing, colour, width=236, height=56):
    """A paper slip that hangs from the left edge, with a seal at its head."""
    return (path(f'M0 4H{width - 14}L{width - 2} {height / 2}L{width - 14} {height - 4}H0Z',
                 fill=linear((0, '#1a0d0a', 0.95), (0.7, colour, 0.92), (1, colour, 0.85), angle=0), stroke=BRONZE[3],
                 stroke_width=1.4) + use(thing, 4, 0, height / 60))


picture('faceUI-mobile', 'quest_tip', 236, 56, slip(scroll(CRIMSON, '任'), '#4a1710'))
picture('faceUI-mobile', 'activity_tip', 236, 56, slip(pennant(CRIMSON, '国'), '#27407a'))
picture('faceUI-mobile', 'baojian_tip', 190, 44, slip(blade(GOLD), '#3d1d60', 190, 44))
picture('faceUI-mobile', 'exp_tip', 190, 32, slip(elixir(GREEN), '#143a30', 190, 32))
picture('faceUI-mobile', 'assist_tip', 300, 44,
        path('M12 2H288L298 22L288 42H12L2 22Z', fill=linear('#143a30', '#0b2019'), stroke=BRONZE[4], stroke_width=1.6))
glass('announce_bg', 60, 36, (16, 10, 28, 16), '#1a0d0a', 0.82, 8)
picture('faceUI-mobile', 'face_purse', 124, 30,
        rect(1, 1, 122, 28, 14, fill='#1a0d0a', fill_opacity=0.97, stroke=BRONZE[3], stroke_width=1.4))
picture('faceUI-mobile', 'face_more', 26, 26, solid('M1 13A12 12 0 1 1 25 13A12 12 0 1 1 1 13Z', GREEN),
        path('M7 13H19M13 7V19', stroke='#fffbe6', stroke_width=3.2, stroke_linecap='round'))
for page, (thing, colour) in {10001: (coins(GOLD), '#8c1f16'), 10002: (crystal(AZURE), '#6a3b80'),
                              10003: (star(AZURE), '#27407a'), 10004: (coins(SILVER), '#2f6b3f')}.items():
    tone = tones(colour)
    for edition in (page, page + 10):  # English and Chinese
        picture('faceUI-mobile', f'ad_{edition}', 156, 56,
                path(box_path(1, 1, 154, 54, 8, 'hollow'), fill=linear(tone[4], tone[2], tone[1], angle=0)),
                use(cloud(70, tone[5], 2), 104, 30, opacity=0.16),
                circle(30, 28, 26, fill=radial((0, '#fff3cf', 0.6), (1, '#fff3cf', 0))), use(thing, 7, 5, 0.76),
                cast(ring(1, 1, 154, 54, 2.6, 8, 'hollow', 6), BRONZE, 2))
