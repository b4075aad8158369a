"""The large pictures behind the login screen, the windows and the start of the game."""
from album import picture
from frames import bracket_corners, cast
from landscape import *


def dusk_over_the_pass():
    """An army gathers before a mountain fortress at sunset."""
    w, h = 1280, 720
    return ''.join((rect(
        0, 0, w, h,
        fill=linear((0, '#10181f'), (0.22, '#2b2f38'), (0.42, '#7d4a3c'), (0.58, '#d9814a'),
                    (0.7, '#f5b76c'))), sky_clouds(w, 420, '#3a2226', 11, '.002 .012', 3.6, -1.75, 0.9),
                    sun(880, 330, 62), sky_clouds(w, 400, '#ffb678', 23, '.003 .02', 3.4, -1.95,
                                                  0.4), range_(w, 420, 210, 7, '#8a5a52', '#e7a468', 1.5),
                    mist(w, 340, 130, '#f6bf80', 0.5, 3), range_(w, 470, 250, 21, '#5a3d40', '#c98458',
                                                                 1.7), mist(w, 400, 120, '#eaa86c', 0.55, 9),
                    group(use(hall(150, 4, 'clay', 5, 10, 28, 1), 330, 395, 1.05),
                          use(hall(90, 2, 'clay', 3, 8, 24, 1), 180, 428),
                          use(hall(90, 3, 'clay', 3, 8, 24, 1), 486, 430),
                          use(hall(80, 1, 'clay', 3, 6, 24, 1), 90, 440),
                          use(hall(80, 1, 'clay', 3, 6, 24, 1), 590, 442),
                          filter=tint('#b0613a', 0.38)), mist(w, 380, 100, '#d98a50', 0.6, 29),
                    group(use(wall(760, 118, 34), 330, 590), use(gate(310, '虎牢关', lit=1), 330, 592, 1.08),
                          use(hall(80, 2, 'clay', 3, 0, 24, 1, False), 676, 476),
                          use(hall(80, 2, 'clay', 3, 0, 24, 1, False), -6, 476), filter=tint('#7a3a28', 0.4)),
                    crag([(690, 640), (700, 560), (760, 500), (800, 470), (850, 530), (930, 560), (1010, 520),
                          (1080, 430), (1130, 380), (1190, 300), (1240, 250), (1330, 215), (1330, 760),
                          (690, 760)], '#3f2526', '#5a2e22', 4,
                         '#c9743f'), pine(1165, 345, 120, '#1d1112',
                                          2), pine(1235, 265, 150, '#170d0e',
                                                   5), pine(1085, 440, 80, '#23150f', 7),
                    mist(w, 530, 110, '#c06c40', 0.6,
                         19), *(banner(x, 650, size, '#8c1f16', sign, 7)
                                for x, size, sign in ((120, 150, '魏'), (505, 120, ''), (740, 165, '蜀'),
                                                      (940, 120, ''), (1130, 160, '吴'))),
                    rect(0, 600, w, 120, fill=linear((0, '#3a1c16', 0), (0.25, '#2a1512', 0.9),
                                                     (1, '#0c0605', 1))), army(w, 606, 17, 3, '#2a1613'),
                    army(w, 628, 24, 5, '#1e0f0e'), army(w, 660, 36, 8, '#120908', light='#8a4a2a'),
                    army(w + 40, 704, 56, 13, '#080404', light='#6d3820'), embers(w, h, 4),
                    rect(0, 0, w, h, fill=radial((0, '#000', 0), (0.6, '#000', 0), (1, '#000', 0.62),
                                                 r=0.78))))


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
    """The ground of the windows that do not fill the screen, with its own border and title ledge. Its uppermost
    part lies outside the screen."""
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


def title():
    """The game's name in gold, with its seal."""
    face = linear('#fff3c4', '#f4c862', '#c98a2c', '#f2cf78', '#8f5a1c')
    letters = dict(font='Liberation Serif', font_weight='bold', letter_spacing=3)

    def line(value, x, y, size):
        return (text(value, x, y + 3, size, fill='#000', stroke='#000', stroke_width=9, opacity=0.55,
                     filter=blur(3, 0.1), **letters) +
                text(value, x, y, size, fill='#2a0e08', stroke='#2a0e08', stroke_width=7,
                     stroke_linejoin='round', **letters) +
                text(value, x, y, size, fill=face, filter=relief(2.4, 0.9, 0.5, 16, margin=0.05), **letters))

    stamp = (path(box_path(0, 0, 62, 108, 7), fill='#a5231a', filter=rough(3.2, 0.12, 3, 5)) +
             path(box_path(5, 5, 52, 98, 4), fill='none', stroke='#ffe7c8', stroke_width=2, opacity=0.9) +
             text('三', 31, 47, 42, fill='#ffefd6', font_weight='bold') +
             text('国', 31, 93, 42, fill='#ffefd6', font_weight='bold'))
    return ''.join((use(stamp, 14, 20), line('THREE', 277, 74, 70), line('KINGDOMS', 277, 132, 62),
                    use(cloud(30, BRONZE[5], 2), 428, 54), use(cloud(30, BRONZE[5], 2), 126, 54, flip=True)))


picture('boot', 'PLogo', 800, 250, use(title(), scale=5 / 3))
