"""What lies over the home city and the map: the three places of the bottom bar, plates and chat boxes."""
from album import picture
from buttons import GOLD_LEAF
from buildings import gate, hall
from currencies import AZURE, CRIMSON, GREEN, ORANGE, PINK, PURPLE
from frames import GROUND, cast
from style import *
from things import *


def place_tab(scene, chosen):
    """One of the three places that the bottom bar leads to."""
    rim = GOLD_LEAF if chosen else tones('#8c6a42')
    clip = define('clipPath', path(box_path(6, 10, 118, 66, 10, 'hollow')))
    glow = (path(box_path(5, 9, 120, 68, 10, 'hollow'), fill='none', stroke='#ffb45c', stroke_width=7,
                 filter=blur(3, 0.2)) if chosen else '')
    return ''.join(
        (glow, path(box_path(4, 8, 122, 70, 11, 'hollow'), fill='#0c0504'),
         group(
             rect(
                 0, 0, 130, 80, fill=linear('#f0b46a', '#c9663a', '#5a2418') if chosen else linear(
                     '#7d7a74', '#4a4440', '#241d1a')), scene, clip_path=clip),
         '' if chosen else path(box_path(6, 10, 118, 66, 10, 'hollow'), fill='#1a0f0c', opacity=0.35),
         rect(8, 56, 114, 18, fill=linear((0, '#120706', 0), (0.5, '#120706', 0.75))),
         cast(ring(4, 8, 122, 70, 3.4, 11, 'hollow', 9), BRONZE if chosen else rim, 2)))


PLACES = {
    'city': use(hall(84, 2, 'gold', 5, 8, 15), 65, 62),
    'mission': use(gate(96, ''), 65, 62),
    'world': path('M0 62L22 34L38 48L62 22L86 50L104 36L130 62V80H0Z', fill=linear('#5b7b6a', '#24382e')) +
             use(solid('M0 0V-26L18 -20L0 -13Z', CRIMSON), 62, 30)
}
for name, scene in PLACES.items():
    for state in ('up', 'selected'):
        picture('global', f'{name}_{state}', 130, 84, place_tab(scene, state == 'selected'))

picture(
    'global', 'botttomBgBar', 586, 60, rect(0, 8, 586, 52, fill=linear('#4a1a12', '#2a100c', '#120706')),
    cast('M0 6H586V11H0Z'), rect(0, 0, 586, 6, fill=linear((0, '#000', 0), (1, '#000', 0.5))),
    *(use(cloud(34, BRONZE[4], 2), x, 40, opacity=0.5, flip=flip)
      for x, flip in ((60, False), (120, False), (526, True), (466, True))), grid=(200, 0, 186, 60))
picture(
    'global', 'zm_di_2', 320, 110,
    path('M0 110V0C90 8 140 50 200 66C240 78 290 84 320 110Z', fill=linear((0, '#120706', 0.9),
                                                                           (1, '#120706', 0.1), angle=0)),
    path('M0 1C90 9 140 51 200 67C240 79 290 85 319 109', fill='none', stroke=BRONZE[3], stroke_width=2))

# ---- plates, boxes and dividers shared by many windows


def glass(name, width, height, grid, colour='#0c0605', opacity=0.8, cut=6, rim=0, tone=BRONZE):
    picture('global', name, width, height,
            path(box_path(0, 0, width, height, cut), fill=colour, opacity=opacity),
            cast(ring(0.5, 0.5, width - 1, height - 1, rim, cut), tone, 1.2) if rim else '', grid=grid)


glass('greyBgWithAlpha', 40, 40, (12, 12, 16, 16), '#15110f', 0.85)
glass('secretaryTipBg', 270, 84, (20, 20, 230, 44), '#1a0d0a', 0.94, 8, 2)
glass('rewardTipBg', 60, 60, (14, 14, 32, 32), '#1a0d0a', 0.94, 6, 1.8)
glass('tipBg', 100, 100, (20, 20, 60, 60), GROUND, 1, 6, 2.4)
glass('country_bg', 80, 80, (20, 20, 40, 40), '#24120e', 0.96, 6, 2)
glass('itemIcon_bg', 78, 78, (10, 10, 58, 58), '#1a0f0d', 1, 4, 1.8)
for index, colour in enumerate(('#15110f', '#0f1a26', '#0f2018', '#26120f'), 1):
    glass(f'blackchat{index}', 60, 44, (14, 14, 32, 16), colour, 0.82, 7)


def plate(width, height, colour='#7a2418', clouds=True):
    """A strip of lacquer that fades at its ends, for a name or a title."""
    fade = [(0, colour, 0), (0.2, colour, 0.95), (0.8, colour, 0.95), (1, colour, 0)]
    gold = [(0, BRONZE[4], 0), (0.25, BRONZE[5], 1), (0.75, BRONZE[5], 1), (1, BRONZE[4], 0)]
    return (rect(0, 1, width, height - 2, fill=linear(*fade, angle=0)) +
            rect(0, 1, width, height * 0.45, fill=linear((0, '#ffb38a', 0.14), (1, '#ffb38a', 0))) +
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
picture('global', 'boxImgOpen', 60, 60,
        ellipse(30, 26, 28, 20, fill=radial((0, '#fff0a8', 1), (1, '#ffb83c', 0))),
        solid('M8 14C10 4 18 2 30 2C42 2 50 4 52 14L48 24H12Z', tones('#6b3216'), 90, 2),
        use(ingot(GOLD), 14, 10, 0.54), solid('M6 34H54V54H6Z', tones('#94491f'), 90, 2),
        *(solid(f'M{x} 34H{x + 6}V54H{x}Z', GOLD, 0, 1.6) for x in (12, 42)),
        solid('M5 32H55V37H5Z', GOLD, 90, 1.6), gleam(18, 14, 6), gleam(44, 20, 4))
picture('global', 'upArrow', 24, 28, solid('M12 2L23 14H16V27H8V14H1Z', GREEN, 60, 2))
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
    if rank < 4:
        picture('global', f'js-paiming{rank}', 54, 56, medal(rank))
bubble = 'M10 2H170Q178 2 178 10V62Q178 70 170 70H60L40 88L42 70H10Q2 70 2 62V10Q2 2 10 2Z'
picture('global', 'talk_bg', 180, 90,
        path(bubble, fill=linear(PAPER[5], PAPER[4], PAPER[3]), stroke=BRONZE[2], stroke_width=2))

# ---- what stands at the edges of the city

picture(
    'faceUI-mobile', 'face_header', 344, 118,
    path('M44 10H300L338 30V84L300 104H44Z', fill=linear((0, '#1a0d0a', 0.95), (0.75, '#2a120c', 0.85),
                                                         (1, '#2a120c', 0.35), angle=0)),
    path('M100 11H300L337 30V84L300 103H100', fill='none', stroke=BRONZE[3], stroke_width=1.6),
    use(cloud(60, BRONZE[4], 2), 250, 58, opacity=0.14), circle(58, 58, 52, fill='#120806'),
    cast('M4 58A54 54 0 1 1 112 58A54 54 0 1 1 4 58ZM12 58A46 46 0 1 1 104 58A46 46 0 1 1 12 58Z', BRONZE, 2.6))
picture('faceUI-mobile', 'face_level', 46, 26,
        path('M6 1H40L45 13L40 25H6L1 13Z', fill=linear('#8c1f16', '#4a1710'), stroke=BRONZE[4], stroke_width=1.6))
picture('faceUI-mobile', 'face_vip', 62, 24,
        path('M4 1H58L61 12L58 23H4L1 12Z', fill=linear('#ffe08a', '#d9912e', '#9a5a14'), stroke='#3a1c05',
             stroke_width=1.2))
for season, (colour, sign) in enumerate((('#4f8f4a', '春'), ('#c4502a', '夏'), ('#b3842a', '秋'), ('#4d7fa6', '冬')), 1):
    picture('faceUI-mobile', f'face_season{season}', 36, 36,
            circle(18, 18, 16.5, fill=radial(tones(colour)[4], tones(colour)[2]), stroke=BRONZE[4], stroke_width=1.6),
            text(sign, 18, 24.5, 19, fill='#fff6dc', font_weight='bold'))


def slip(thing, colour, width=252, height=56):
    """A paper slip that hangs from the left edge, with a seal at its head."""
    return (path(f'M0 4H{width - 14}L{width - 2} {height / 2}L{width - 14} {height - 4}H0Z',
                 fill=linear((0, '#1a0d0a', 0.95), (0.7, colour, 0.85), (1, colour, 0.55), angle=0), stroke=BRONZE[3],
                 stroke_width=1.4) + use(thing, 4, -2, 0.94))


picture('faceUI-mobile', 'quest_tip', 252, 56, slip(scroll(CRIMSON, '任'), '#4a1710'))
picture('faceUI-mobile', 'activity_tip', 252, 56, slip(peach(PINK), '#27407a'))
picture('faceUI-mobile', 'baojian_tip', 66, 60, use(blade(GOLD), 4, 0))
picture('faceUI-mobile', 'exp_tip', 56, 56, use(elixir(GREEN), 0, -2, 0.94))
picture('faceUI-mobile', 'assist_tip', 300, 44,
        path('M12 2H288L298 22L288 42H12L2 22Z', fill=linear('#143a30', '#0b2019'), stroke=BRONZE[4], stroke_width=1.6))
glass('announce_bg', 60, 36, (16, 10, 28, 16), '#1a0d0a', 0.82, 8)
picture('faceUI-mobile', 'face_capital', 650, 40,
        path('M0 0H650L636 38H14Z', fill=linear((0, '#1a0d0a', 0.92), (1, '#2a120c', 0.75))),
        path('M1 0L15 37.4H635L649 0', fill='none', stroke=BRONZE[3], stroke_width=1.6))
for page, (thing, colour, sign) in {
        10001: (crystal(AZURE), '#6a3b80', '钻'), 10002: (coins(GOLD), '#8c1f16', '金'),
        10003: (star(AZURE), '#27407a', '登'), 10004: (coins(SILVER), '#3d1d60', '基')}.items():
    tone = tones(colour)
    picture('faceUI-mobile', f'ad_{page}', 126, 96,
            path(box_path(1, 1, 124, 94, 9, 'hollow'), fill=radial(tone[4], tone[2], tone[1], y=0.3, r=0.8)),
            use(cloud(70, tone[5], 2), 64, 60, opacity=0.25), circle(63, 38, 34, fill=radial((0, '#fff3cf', 0.6),
                                                                                             (1, '#fff3cf', 0))),
            use(thing, 33, 6), cast(ring(1, 1, 124, 94, 3, 9, 'hollow', 7), BRONZE, 2))
