"""The large pictures behind the login screen, the windows and the start of the game."""
from album import picture
from effects import flame
from frames import bracket_corners, cast
from landscape import *


def brazier(x, y):
    """An iron basket of embers, by the middle of its rim."""
    return use(
        circle(0, -6, 46, fill=radial((0, '#ffb04a', 0.7), (1, '#ff7a2c', 0))) + use(flame(44)(0.3), -22, -40) +
        path('M-14 0H14L9 9H2V26H-2V9H-9Z', fill='#1c0d09', stroke='#8a4a2a', stroke_width=0.8), x, y)


def dusk_over_the_pass():
    """An army in front of a mountain fortress at sunset. The middle has few details, because the game's name and the
    login button are placed there. Other screen formats cut off up to 100 units on each side, or 65 at the top and
    bottom."""
    w, h, keep = 1280, 720, 260
    sky = (rect(0, 0, w, h, fill=linear((0, '#10181f'), (0.22, '#2b2f38'), (0.42, '#7d4a3c'), (0.58, '#d9814a'),
                                        (0.7, '#f5b76c'))),
           sky_clouds(w, 420, '#3a2226', 11, '.002 .012', 3.6, -1.75, 0.9), sun(1005, 285, 56),
           sky_clouds(w, 400, '#ffb678', 23, '.003 .02', 3.4, -1.95, 0.4))
    mountains = (range_(w, 420, 210, 7, '#8a5a52', '#e7a468', 1.5), mist(w, 340, 130, '#f6bf80', 0.5, 3),
                 range_(w, 470, 250, 21, '#5a3d40', '#c98458', 1.7), mist(w, 400, 120, '#eaa86c', 0.55, 9))
    town = group(use(hall(150, 4, 'clay', 5, 10, 28, 1), keep, 395, 1.05),
                 *(use(hall(width, storeys, 'clay', 3, 8, 24, 1), keep + x, y)
                   for x, y, width, storeys in ((-150, 476, 90, 3), (156, 476, 90, 2), (-240, 476, 80, 1),
                                                (262, 478, 80, 1))), filter=tint('#b0613a', 0.38))
    fortress = group(use(wall(920, 118, 41), 400, 590), use(gate(310, '虎牢關', lit=1), keep, 592, 1.08),
                     filter=tint('#7a3a28', 0.4))
    cliff = (crag([(770, 640), (790, 540), (830, 470), (870, 452), (910, 500), (960, 530), (1020, 505), (1080, 430),
                   (1130, 380), (1190, 300), (1240, 250), (1330, 215), (1330, 760), (770, 760)], '#3f2526', '#5a2e22',
                  4, '#c9743f'), pine(1178, 330, 120, '#1d1112', 2), pine(1240, 262, 150, '#170d0e', 5),
             pine(1068, 456, 80, '#23150f', 7))
    banners = (banner(x, 650, size, colour, sign, 7) for x, size, colour, sign in (
        (108, 160, '#2f5fa8', '魏'), (962, 165, '#2f8a52', '蜀'), (1100, 160, '#b8321f', '吳')))
    host = (rect(0, 600, w, 120, fill=linear((0, '#3a1c16', 0), (0.25, '#2a1512', 0.9), (1, '#0c0605', 1))),
            army(w, 606, 17, 3, '#2a1613'), army(w, 628, 24, 5, '#1e0f0e'),
            army(w, 660, 36, 8, '#120908', light='#8a4a2a'), army(w + 40, 704, 56, 13, '#080404', light='#6d3820'))
    return ''.join((*sky, *mountains, town, mist(w, 380, 100, '#d98a50', 0.6, 29), fortress, *cliff,
                    mist(w, 530, 110, '#c06c40', 0.6, 19), brazier(keep - 66, 548), brazier(keep + 66, 548),
                    brazier(1130, 374), *banners, *host, use(embers(w, 370, 4, 50), 0, 350),
                    rect(0, 0, w, h, fill=radial((0, '#000', 0), (0.6, '#000', 0), (1, '#000', 0.62), r=0.78))))


picture('boot', 'login', 1280, 720, dusk_over_the_pass())


def hall_of_shadows(w, h):
    """A quiet ground for full windows: lacquered wood in low light, mountains in gold ink along its foot."""
    ink = BRONZE[3]
    peaks = ''.join(
        path(ridge(w, base, height, seed, 1.4, 24), fill=linear((0, ink, strength), (1, ink, 0), box=(
            0, base - height, 0, base + 30)), stroke=ink, stroke_width=1, stroke_opacity=strength * 1.6)
        for base, height, seed, strength in ((h * 0.86, h * 0.34, 12, 0.07), (h * 0.95, h * 0.3, 31, 0.1),
                                             (h * 1.05, h * 0.26, 52, 0.15)))
    return ''.join(
        (rect(0, 0, w, h, fill=radial('#43241b', '#2d1711', '#180b09', x=0.56, y=0.42, r=0.8)),
         rect(0, 0, w, h, fill='#000', opacity=0.32, filter=wash('.002 .11', 4, 6, 2.2, -1.05)), peaks,
         *(use(cloud(size, BRONZE[4], size / 26), x, y, opacity=0.07, flip=flip)
           for x, y, size, flip in ((w * 0.28, h * 0.25, 90, False), (w * 0.8, h * 0.2, 130, True),
                                    (w * 0.6, h * 0.36, 60, False))),
         rect(0, 0, w, h, fill=radial((0, '#000', 0), (0.65, '#000', 0.1), (1, '#000', 0.65), r=0.75))))


picture('backgrounds', 'tabbg', 1280, 720, hall_of_shadows(1280, 720))


def framed_hall(w, h):
    """The background of windows that do not fill the screen, with a border and a title bar. Its top edge is outside the
    screen."""
    top = 14
    inside = define('clipPath', path(box_path(5, top + 5, w - 10, h - top - 10, 9)))
    frame = cast(ring(1, top + 1, w - 2, h - top - 2, 6, 12), BRONZE, 2)
    return ''.join((path(box_path(0, top, w, h - top, 12), fill='#070302'),
                    group(hall_of_shadows(w, h), clip_path=inside),
                    rect(6, top + 6, w - 12, 56, fill=linear('#6e2317', '#4a1710', '#2a0f0b')),
                    rect(6, top + 6, w - 12, 16, fill=linear((0, '#ffb38a', 0.22), (1, '#ffb38a', 0))),
                    cast(f'M6 74H{w - 6}V78.5H6Z'),
                    rect(6, 78.5, w - 12, 8, fill=linear((0, '#000', 0.6), (1, '#000', 0))), frame,
                    use(bracket_corners(w, h - top, 1.2), 0, top)))


picture('backgrounds', 'bgTabWindow', 1158, 748, framed_hall(1158, 748))


def gilded(value, x, y, size, weight=0, **letters):
    """Letters of raised gold; weight thickens their strokes."""
    face = linear('#fff3c4', '#f4c862', '#c98a2c', '#f2cf78', '#8f5a1c')
    letters |= dict(font_weight='bold', stroke_linejoin='round')
    return (text(value, x, y + 3, size, fill='#000', stroke='#000', stroke_width=9 + weight, opacity=0.55,
                 filter=blur(3, 0.2), **letters) +
            text(value, x, y, size, fill='#2a0e08', stroke='#2a0e08', stroke_width=7 + weight, **letters) +
            text(value, x, y, size, fill=face, stroke=face, stroke_width=weight,
                 filter=relief(2.4, 0.9, 0.5, 16, margin=0.05), **letters))


def stamp(signs):
    return (path(box_path(0, 0, 62, 108, 7), fill='#a5231a', filter=rough(3.2, 0.12, 3, 5)) +
            path(box_path(5, 5, 52, 98, 4), fill='none', stroke='#ffe7c8', stroke_width=2, opacity=0.9) +
            ''.join(text(sign, 31, y, 42, fill='#ffefd6', font_weight='bold') for sign, y in zip(signs, (47, 93))))


def title():
    """The game's name in gold, with its seal."""
    latin = dict(font='Liberation Serif', letter_spacing=3)
    return ''.join((use(stamp('三國'), 14, 20), gilded('THREE', 277, 74, 70, **latin),
                    gilded('KINGDOMS', 277, 132, 62, **latin), use(cloud(30, BRONZE[5], 2), 428, 54),
                    use(cloud(30, BRONZE[5], 2), 126, 54, flip=True)))


def chinese_title(name):
    """The same on a stroke of red ink."""
    ink = path('M34 92C90 50 250 34 446 44C420 60 436 70 452 78C330 104 170 124 28 116C50 108 52 100 34 92Z',
               fill=linear((0, '#6e1410', 0.5), (0.3, '#8c1a12', 0.92), (1, '#6e1410', 0.5), angle=0),
               filter=rough(13, '.02 .22', 3, 4, margin=0.08))
    return ''.join((ink, use(cloud(36, BRONZE[5], 2.4), 70, 104, flip=True), gilded(name[0], 166, 118, 122, 2.5),
                    gilded(name[1], 296, 118, 122, 1), use(stamp('逐鹿'), 370, 40, 0.78)))


for suffix, drawing in ('', title()), ('_zh_CN', chinese_title('三国')), ('_zh_TW', chinese_title('三國')):
    picture('boot', 'PLogo' + suffix, 800, 250, use(drawing, scale=5 / 3))
