"""The pictures before the game: the login screen, the choice of a country and of a character."""
from album import picture
from buttons import GOLD_LEAF, UMBER, VERMILION, medallion, plaque
from frames import cast, inner_shadow
from heroes import BARE, KNOWN, backdrop, figure
from landscape import *
from wardrobe import GILT

SERIF = dict(font='Liberation Serif', font_weight='bold')


def gold_text(value, x, y, size, **more):
    return text(value, x, y, size, fill='#2a0e08', stroke='#2a0e08', stroke_width=size * 0.16,
                stroke_linejoin='round', **SERIF, **more) + text(value, x, y, size, fill=linear(
                    '#fffbe6', '#ffe08a', '#e0a23a'), **SERIF, **more)


def great_button(value, width, height, state, tone=VERMILION):
    """The main button of the screen: larger than others, with clouds over its ends. It contains only a name that is the
    same in all languages; other texts are written by the client."""
    shift = 1.5 if state == 'down' else 0
    wings = ''.join(
        use(cloud(54, GILT[4], 4) + cloud(54, GILT[5], 1.6), x, height * 0.6 + shift, flip=flip)
        for x, flip in ((30, True), (width - 30, False)))
    glow = ellipse(width / 2, height / 2, width * 0.5, height * 0.5, fill=radial((0, '#ffb45c', 0.7),
                                                                                 (1, '#ff8a2c', 0)))
    return (glow + use(plaque(width - 60, height - 24, tone, state, cut=12, ornate=False), 30, 12) +
            group(wings, filter=relief(1.6, 0.8, 0.12, drop=1.4, margin=0.1)) +
            (gold_text(value, width / 2, height * 0.5 + 11 + shift, 36, letter_spacing=2) if value else ''))


for state in ('up', 'down'):
    picture('quickLogin', f'dl-jinru_{state}', 330, 96, great_button('', 330, 96, state))
    picture('quickLogin', f'quick-dl-jinru_{state}', 330, 96, great_button('', 330, 96, state))
    picture('quickLogin', f'dl_kaishiyouxi_{state}', 330, 96, great_button('', 330, 96, state))
    picture(
        'quickLogin', f'btn_gonggao_{state}', 72, 72,
        medallion(
            72, UMBER, state,
            use(
                path('M-9 -8H8V8H-9Z', fill=PAPER[5], stroke=INK[1], stroke_width=1) +
                path('M-6 -4H5M-6 0H5M-6 4H2', stroke=INK[3], stroke_width=1.6) +
                cast('M-12 -11H11V-7H-12ZM-12 7H11V11H-12Z', GOLD_LEAF, 1.4), 0, 0)))


def ribbon(width, height, strength=0.82):
    """A dark strip that fades out at both ends, for a line of text over a picture."""
    fade = [(0, '#0c0605', 0), (0.18, '#0c0605', strength), (0.82, '#0c0605', strength), (1, '#0c0605', 0)]
    gold = [(0, BRONZE[4], 0), (0.3, BRONZE[4], 0.9), (0.7, BRONZE[4], 0.9), (1, BRONZE[4], 0)]
    return rect(0, 1, width, height - 2, fill=linear(*fade, angle=0)) + ''.join(
        rect(0, y, width, 1.4, fill=linear(*gold, angle=0)) for y in (0, height - 1.4))


def plate(width, height, cut, kind):
    """A dark background with a thin border, for a line that can be tapped."""
    return (path(box_path(1, 1, width - 2, height - 2, cut, kind), fill=linear('#2a1510', '#0c0605'), opacity=0.92) +
            cast(ring(1, 1, width - 2, height - 2, 2, cut, kind), BRONZE, 1.2))


picture('quickLogin', 'account_bg', 330, 52, plate(330, 52, 24, 'round'))
picture('quickLogin', 'server_bg', 440, 58, plate(440, 58, 9, 'hollow'),
        rect(304, 12, 1.4, 34, fill=linear((0, BRONZE[3], 0), (0.5, BRONZE[4]), (1, BRONZE[3], 0))))
picture('quickLogin', 'login_shade', 16, 170,
        rect(0, 0, 16, 170, fill=linear((0, '#080404', 0), (0.55, '#080404', 0.72), (1, '#080404', 0.9))),
        grid=(4, 0, 8, 170))
picture(
    'quickLogin', 'account_icon', 34, 34, circle(17, 17, 16, fill='#120806'),
    cast('M17 5A7 7 0 1 1 17 19A7 7 0 1 1 17 5ZM17 20C25 20 29 24 30 30H4C5 24 9 20 17 20Z', GOLD_LEAF, 2))
SWITCH = 'M5 8H21V3L31 10L21 17V12H5ZM29 26H13V31L3 24L13 17V22H29Z'
picture('quickLogin', 'switch_icon', 34, 34, cast(SWITCH, GOLD_LEAF, 1.6, 0.8))
for frame in range(8):  # the client shows them six and eight times as large
    shine = math.sin(frame / 8 * math.pi)
    reach = round(5 + 8 * shine, 1)
    ray = path(f'M0 {-reach}Q0.55 0 0 {reach}Q-0.55 0 0 {-reach}Z')
    picture(
        'quickLogin', f'star{frame:02}', 32, 32,
        group(
            circle(16, 16, 15.5, fill=radial((0, '#fff0c8', 0.85), (0.1, '#ffd890', 0.5),
                                             (0.35, '#ffb45c', 0.2), (1, '#ff9a4a', 0))),
            group(
                use(ray, 16, 16) + use(ray, 16, 16, angle=90), fill=radial(
                    (0, '#fff6dc', 0.9), (0.4, '#ffdca0', 0.4), (1, '#ffc070', 0), circle=(0, 0, reach))),
            opacity=round(shine, 2)))
picture('quickLogin', 'img_select_role', 420, 64, ribbon(420, 64, 0.7))
picture('quickLogin', 'img_select_force', 460, 64, ribbon(460, 64, 0.7))
picture('global', 'a18plus', 180, 75, path(box_path(2, 2, 176, 71, 8), fill='#fff'),
        path(box_path(6, 6, 168, 63, 5), fill='#1f6fc4'),
        text('18+', 90, 52, 44, 'Liberation Sans', fill='#fff', font_weight='bold'))

# ---- the countries: Wei, Shu, Wu and the free lords

COUNTRIES = {0: ('国', '#77706a'), 1: ('魏', '#2f5fa8'), 2: ('蜀', '#2f8a52'), 3: ('吴', '#b8321f'), 4: ('群', '#a8772a')}


def emblem(sign, colour):
    """A bronze mirror with the country's sign on a lacquer ground, clouds around it."""
    tone = tones(colour)
    rays = ''.join(path('M-2.4 -44L0 -58L2.4 -44Z', transform=f'rotate({a})') for a in range(0, 360, 15))
    ring_ = ''.join(f'M{60 - r} 60A{r} {r} 0 1 1 {60 + r} 60A{r} {r} 0 1 1 {60 - r} 60Z' for r in (47, 38))
    swirl = ''.join(
        group(use(cloud(13, tone[5], 1.2), 0, -28.5), transform=f'rotate({a} 60 60) translate(60 60)')
        for a in range(0, 360, 60))
    return ''.join(
        (circle(60, 62, 54, fill='#000', opacity=0.45, filter=blur(3, 0.2)),
         use(group(rays, fill=linear(BRONZE[4], BRONZE[2]), stroke=BRONZE[0], stroke_width=0.8), 60,
             60), circle(60, 60, 48, fill='#120806'),
         circle(60, 60, 40, fill=radial(tone[4], tone[3], tone[1], x=0.4, y=0.35,
                                        r=0.75)), group(swirl, opacity=0.35), cast(ring_, BRONZE, 3),
         circle(60, 60, 37.4, fill='none', stroke=tone[5], stroke_width=1, opacity=0.7),
         text(sign, 60, 79, 52, fill='#1a0a06', stroke='#1a0a06', stroke_width=5, font_weight='bold',
              opacity=0.8),
         text(sign, 60, 79, 52, fill=linear('#fffbe6', '#ffe08a', '#d9972f'), font_weight='bold',
              filter=relief(2, 0.8, 0.4, margin=0.05))))


for country, (sign, colour) in COUNTRIES.items():
    picture('global', f'countryType_{country}', 120, 120, emblem(sign, colour))

# ---- the making of a lord

for lord in (identity for identity in KNOWN if identity > 99999):
    look = KNOWN[lord]
    picture(
        'CreateRoleNew', f'xzrw_zj_{lord}', 134, 168,
        group(
            group(backdrop(look['cloth'], 168), use(figure(**look | BARE, light=False), -72, -14, 0.56),
                  clip_path=define('clipPath', path(box_path(3, 3, 128, 162, 8))))),
        inner_shadow(3, 3, 128, 162, 12, 8, 0.7), cast(ring(1, 1, 132, 166, 4, 9), BRONZE, 2))
picture('CreateRoleNew', 'xzrw_chen_di', 146, 180,
        path(box_path(1, 1, 144, 178, 12), fill='#0c0605', opacity=0.8),
        path(box_path(3, 3, 140, 174, 10), fill='none', stroke='#ffcf7a', stroke_width=2, opacity=0.5))
picture('CreateRoleNew', 'xzrw_cj', 420, 70, ribbon(420, 70, 0.6))
picture('CreateRoleNew', 'xzrw_srk', 240, 44, path(box_path(0, 0, 240, 44, 5), fill='#0a0504', opacity=0.92),
        inner_shadow(2, 2, 236, 40, 8, 4, 0.8), cast(ring(0.8, 0.8, 238.4, 42.4, 2.2, 5), BRONZE, 1.4))


def die(state):
    pips = ''.join(circle(x, y, 3.6, fill='#8c1f16') for x, y in ((-8, -8), (8, -8), (0, 0), (-8, 8), (8, 8)))
    return medallion(
        64, UMBER, state,
        use(
            path(box_path(-16, -16, 32, 32, 6), fill=linear('#fffaf0', '#dccdb0'), stroke='#3a1c0c',
                 stroke_width=1.6) + pips, 0, 0, 0.72, -12))


for state in ('up', 'down'):
    picture('CreateRoleNew', f'xzrw_sz_{state}', 64, 64, die(state))
    picture('CreateRoleNew', f'xzrw_fh_{state}', 64, 64,
            medallion(64, UMBER, state, use(cast(SWITCH, GOLD_LEAF, 1.6, 0.8), -16, -16, 0.95)))
    picture('CreateRoleNew', f'xzrw_an_{state}', 330, 96, great_button('', 330, 96, state))


def council_hall(w=1808, h=1017):
    """From a commander's hall at night, out over the palace: its light is on the right, where he stands."""
    floor, light = 800, 1400
    view = (rect(0, 0, w, h, fill=linear('#10141c', '#2b2228', '#6b3a2a', '#a85c34', box=(0, 0, 0, floor))),
            range_(w, 660, 300, 21, '#2c2028', '#7a4430', 1.6), mist(w, 560, 170, '#b5683a', 0.4, 3, '.002 .01'),
            group(*(use(hall(width, storeys, 'gold', 5, 20, 44), x, floor - 20)
                    for x, width, storeys in ((230, 240, 1), (620, 300, 2), (1010, 240, 1))),
                  filter=tint('#3a2019', 0.74)),
            circle(light, 560, 560, fill=radial((0, '#ffc880', 0.75), (0.5, '#e8843c', 0.3), (1, '#e8843c', 0))))
    rail = path(''.join(f'M{x} {floor}V{floor - 74}' for x in range(20, w, 68)) +
                f'M0 {floor - 74}H{w}M0 {floor - 52}H{w}M0 {floor - 10}H{w}', stroke='#2a0f0b', stroke_width=9)
    boards = rect(0, floor, w, h - floor, fill=linear('#5a2f20', '#2a120c', '#120706')) + path(
        ''.join(f'M{w / 2 + t * 150} {floor}L{w / 2 + t * 330} {h}' for t in range(-6, 7)), stroke='#120706',
        stroke_width=3, opacity=0.5)
    pillars = ''.join(
        rect(x - 40, 0, 80, floor + 60, fill=linear('#1a0705', '#7d2417', '#4a120c', '#140504', angle=0)) +
        cast(box_path(x - 52, floor + 44, 104, 40, 12), BRONZE, 3) for x in (4, w - 4))
    swags = ''.join(
        path(f'M{x} 0H{x + 302}V10Q{x + 151} 80 {x} 10Z', fill=linear('#2a0a07', '#6e1b13'), stroke=BRONZE[2],
             stroke_width=3) +
        path(f'M{x} 2Q{x + 151} 54 {x + 302} 2M{x} -6Q{x + 151} 30 {x + 302} -6', fill='none', stroke='#1a0604',
             stroke_width=4, opacity=0.5) for x in range(-2, w, 302))
    lamp = path('M1600 20V130', stroke='#120706', stroke_width=3) + use(lantern(0, 0), 1600, 170, 5)
    shade = linear((0, '#080404', 0.45), (0.55, '#080404', 0.4), (0.75, '#080404', 0), angle=0)
    return ''.join((*view, rail, boards, pillars, lamp, swags, rect(0, 0, w, h, fill=shade),
                    rect(0, 0, w, h, fill=radial((0, '#000', 0), (0.6, '#000', 0.05), (1, '#000', 0.6), r=0.76))))


picture('backgrounds', 'xzrw_bj', 1808, 1017, council_hall())
