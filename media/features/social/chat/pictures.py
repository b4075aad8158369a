"""The chat with its emoticons, notices, and the advertisements after the login."""
from album import picture
from buildings import hall
from buttons import VERMILION, button, round_button
from entrance import gold_text
from frames import GROUND, cast, inner_shadow, panel
from heroes import character, figure
from landscape import *
from style import *
from things import *

SANS = dict(font='Liberation Sans', font_weight='bold')

# ---- the faces, in a space of 52

DARK = '#4a2008'
SKIN = radial('#fff0a0', '#ffd23f', '#ef9a1f', '#b45a10', x=0.38, y=0.3, r=0.8)


def line(d, width=3, colour=DARK, **more):
    return path(d, fill='none', stroke=colour, stroke_width=width, stroke_linecap='round', stroke_linejoin='round', **more)


def eyes(left='', right=None):
    """Draws the eyes of an emoticon: open and round by default, or the given drawings, each in a box 10 wide."""
    dot = ellipse(0, 0, 2.8, 3.8, fill=DARK) + circle(-0.8, -1.4, 1.1, fill='#fff')
    return use(left or dot, 18, 22) + use(right or left or dot, 34, 22)


def tear(x, y, size=1):
    return use(path('M0 0C3 5 4 7 4 9.4A4 4 0 0 1 -4 9.4C-4 7 -3 5 0 0Z', fill='#6fc8ff', stroke='#2a7fc0', stroke_width=1), x, y, size)


HAPPY = line('M-4 1.6Q0 -4.6 4 1.6')
SHUT = line('M-4 -0.6Q0 3.4 4 -0.6')
HEART = path('M0 5.4C-7 0 -6 -5 -2.6 -5C-1 -5 0 -4 0 -3C0 -4 1 -5 2.6 -5C6 -5 7 0 0 5.4Z', fill='#d8232a')
SMILE = line('M16 32Q26 42 36 32')
GRIN = path('M14 30H38C38 40 32 44 26 44C20 44 14 40 14 30Z', fill='#7a1c10', stroke=DARK, stroke_width=2) + path(
    'M16 31H36V34H16Z', fill='#fff') + ellipse(26, 41, 6, 3, fill='#ff7a6a')
BLUSH = ''.join(ellipse(x, 30, 5, 3, fill='#ff5a3c', opacity=0.5) for x in (11, 41))
FROWN = line('M18 38Q26 30 34 38')
FACES = {
    'smile': eyes() + SMILE,
    'laugh': eyes(HAPPY) + GRIN,
    'wink': eyes('', SHUT) + line('M17 32Q28 42 37 30'),
    'love': eyes(use(HEART, 0, 0, 1.25)) + SMILE + BLUSH,
    'cool': path('M6 17H46V20C45 28 40 29 35 29C30 29 28 26 27 22H25C24 26 22 29 17 29C12 29 7 28 6 20Z', fill='#1a1210') +
            line('M11 21L15 25M30 21L34 25', 2, '#8fb4cf') + line('M19 36Q27 40 35 34'),
    'shy': eyes(SHUT) + line('M21 35Q26 39 31 35') + BLUSH + BLUSH,
    'tongue': eyes('', HAPPY) + line('M15 31Q26 38 37 31') + path(
        'M23 35H33V40A5 5 0 0 1 23 40Z', fill='#ff6a5a', stroke='#a5281c', stroke_width=1.4),
    'think': eyes() + line('M13 14L22 15M30 12Q35 9 40 13') + line('M20 37L32 35'),
    'sad': eyes() + line('M12 15L21 12M40 15L31 12') + FROWN,
    'cry': eyes(SHUT) + FROWN + tear(14, 26, 1.1) + tear(38, 26, 1.1),
    'angry': eyes() + line('M11 12L22 17M41 12L30 17', 3.6) + line('M18 38Q26 31 34 38'),
    'shock': eyes(circle(0, 0, 5, fill='#fff', stroke=DARK, stroke_width=1.6) + circle(0, 0, 1.8, fill=DARK)) + ellipse(
        26, 38, 5, 6.4, fill='#7a1c10', stroke=DARK, stroke_width=1.6),
    'sleep': eyes(SHUT) + ellipse(26, 37, 3.4, 2.6, fill='#7a1c10') + text('z', 42, 16, 17, fill='#2a7fc0', **SANS) + text(
        'z', 48, 7, 11, fill='#2a7fc0', **SANS),
    'sweat': eyes() + line('M18 36H34') + tear(42, 6, 1.2)
}


def face(features):
    return ''.join((ellipse(26, 47, 17, 3, fill='#000', opacity=0.35, filter=blur(1.4, 0.5)),
                    circle(26, 26, 22.5, fill=SKIN, stroke='#7a3808', stroke_width=1.6),
                    ellipse(19, 12, 9, 4.4, fill='#fff', opacity=0.5), features))


for name, features in FACES.items():
    picture('emote', 'emote_' + name, 52, 52, face(features))
picture('emote', 'emote_wine', 52, 52, solid('M18 10H34V14C45 18 47 30 42 40C40 46 36 48 26 48C16 48 12 46 10 40C5 30 7 18 18 14Z',
                                             tones('#8a4a2c'), 70, 2.4),
        solid('M14 4C20 1 32 1 38 4L36 13H16Z', tones('#b02a16'), 80, 2),
        path('M26 20L37 31L26 42L15 31Z', fill='#b02a16', stroke='#ffd05e', stroke_width=1.4), text('酒', 26, 36, 14, fill='#ffe9b8'))
petals = ''.join(use(ellipse(0, -9, 6.4, 9, fill=radial('#ffd3dc', '#f27a98', '#b8324f', y=0.85)), 26, 24, 1, angle)
                 for angle in range(0, 360, 72))
picture('emote', 'emote_flower', 52, 52, line('M26 30Q25 42 21 50', 3, '#3c7a35'),
        path('M24 42C30 34 37 35 41 38C36 43 30 45 24 42Z', fill='#4f9a45'), petals, circle(26, 24, 4.4, fill='#ffd23f', stroke='#b45a10'))

# ---- the chat

BUBBLE = 'M20 26H74Q82 26 82 34V60Q82 68 74 68H48L32 82L34 68H20Q12 68 12 60V34Q12 26 20 26Z'
picture('global', 'chatBtnNew', 92, 114,
        group(path(BUBBLE, fill=linear(PAPER[5], PAPER[4], PAPER[3]), stroke=BRONZE[2], stroke_width=3),
              *(circle(x, 47, 4.6, fill='#7a2418') for x in (31, 47, 63)), transform='translate(10 14) scale(.9)'))
GEAR = ''.join(rect(-3.6, -16, 7.2, 8, 1.6, transform=f'rotate({angle})', fill='#f0d9a8') for angle in range(0, 360, 45)) + path(
    'M-11 0A11 11 0 1 1 11 0A11 11 0 1 1 -11 0ZM-4.6 0A4.6 4.6 0 1 1 4.6 0A4.6 4.6 0 1 1 -4.6 0Z', fill='#f0d9a8', fill_rule='evenodd')
round_button('chat_settings', 44, VERMILION, GEAR)
round_button('chat_emotes', 44, VERMILION, use(face(FACES['smile']), -17, -17, 0.65))
picture('global', 'icon_notice', 26, 26, path('M3 10L15 4V20L3 15Z', fill=linear('#ffe995', '#d8912b'), stroke='#3a1c05', stroke_width=1.4),
        path('M5 15L8 23H12L10 16Z', fill='#c07a1c', stroke='#3a1c05', stroke_width=1.2), line('M18 8Q21 12 18 16M21 5Q26 12 21 19', 1.8, '#ffd05e'))

fade = [(0, '#5a1a12', 0), (0.14, '#5a1a12', 0.94), (0.86, '#5a1a12', 0.94), (1, '#5a1a12', 0)]
rim = linear((0, BRONZE[4], 0), (0.2, BRONZE[5], 1), (0.8, BRONZE[5], 1), (1, BRONZE[4], 0), angle=0)
picture('global', 'marqueeBg', 720, 103, rect(0, 28, 720, 46, fill=linear(*fade, angle=0)),
        rect(0, 26, 720, 2, fill=rim), rect(0, 74, 720, 2, fill=rim),
        *(use(cloud(42, BRONZE[4], 1.8), x, 56, flip=flip) for x, flip in ((46, True), (674, False))),
        path('M340 26L360 12L380 26L360 34Z', fill=BRONZE[4], stroke=BRONZE[1], stroke_width=1.4), circle(360, 24, 4, fill='#c4452a'))

# ---- notices

panel('eventtip_bg2', 100, (15, 15, 70, 70), 4, 6, '#2a1512', line=8)
panel('eventtipnoticebg', 100, (15, 15, 70, 70), 1.6, 3, '#180b09', opacity=0.9)
round_button('eventtip_close', 44, VERMILION, line('M-8 -8L8 8M8 -8L-8 8', 4.6, '#ffe9b8'))
round_button('dialog_closeBtnHD', 60, VERMILION, line('M-8 -8L8 8M8 -8L-8 8', 4.6, '#ffe9b8'))
button('act_btn', 180, 54, VERMILION)
picture('global', 'noticetitlebg', 580, 44, rect(0, 0, 580, 44, fill=linear((0, '#7a2418', 0), (0.3, '#7a2418', 0.9), (0.7, '#7a2418', 0.9), (1, '#7a2418', 0), angle=0)),
        *(rect(0, y, 580, 1.6, fill=rim) for y in (0, 42.4)))
picture('global', 'eventtiptitlebg', 420, 72, ellipse(210, 38, 200, 30, fill=radial((0, '#ff8a4a', 0.5), (1, '#7a2418', 0))),
        path('M30 12H390L410 36L390 60H30L10 36Z', fill=linear('#8b2c1d', '#47140f'), stroke=BRONZE[1], stroke_width=2),
        cast('M28 10H392L414 36L392 62H28L6 36ZM31 14L12 36L31 58H389L408 36L389 14Z', BRONZE, 2),
        use(cloud(30, BRONZE[4], 2), 70, 44, flip=True), use(cloud(30, BRONZE[4], 2), 350, 44))
picture('global', 'eventtiptitle', 220, 44, ellipse(110, 22, 108, 20, fill=radial((0, '#ffb060', 0.35), (1, '#ffb060', 0))))


def strip_of_hills(width, height):
    """A camp below the mountains at first light."""
    return ''.join((rect(0, 0, width, height, fill=linear('#27303c', '#8c5644', '#f0a864')), sun(width * 0.7, height * 0.55, height * 0.2),
                    range_(width, height * 0.95, height * 0.55, 7, '#7a5250', '#e09a60', 1.5), mist(width, height * 0.5, height * 0.4, '#f6bf80', 0.5, 3),
                    range_(width, height * 1.1, height * 0.5, 21, '#4a3236', '#a86a4a', 1.7), army(width, height * 0.97, height * 0.17, 5, '#1e0f0e'),
                    rect(0, 0, width, height, fill=linear((0, '#000', 0.1), (0.7, '#000', 0), (1, '#1a0b08', 0.9)))))


picture('backgrounds', 'notice', 868, 118, strip_of_hills(868, 118))

# The board for notices of the operator: dark wood with clouds.
picture('serviceNote', 'dadiban_bg', 300, 300, path(box_path(0, 0, 300, 300, 14), fill='#070302'),
        rect(7, 7, 286, 286, 6, fill=radial('#43241b', '#24110d', r=0.8)), inner_shadow(7, 7, 286, 286, 30, 6, 0.6),
        cast(ring(1, 1, 298, 298, 7, 14)), path(box_path(16, 16, 268, 268, 4), fill='none', stroke=BRONZE[3], stroke_width=1.4, opacity=0.7),
        grid=(60, 60, 180, 180))
picture('serviceNote', 'huodongbiaoti', 760, 96, rect(0, 8, 760, 80, fill=linear((0, '#7a2418', 0), (0.25, '#8b2c1d', 1), (0.75, '#8b2c1d', 1), (1, '#7a2418', 0), angle=0)),
        *(rect(0, y, 760, 2.4, fill=rim) for y in (7, 87)), use(cloud(60, BRONZE[4], 2.4), 150, 62, flip=True), use(cloud(60, BRONZE[4], 2.4), 610, 62))

# ---- advertisements: a hero and a short text


def advert(width, height, hero, colour, title, words, flip=False):
    low = height * 0.86
    big = min(height / 474 * 1.02, width * 0.00098)
    at = width * (0.02 if flip else 0.98) - (0 if flip else 500 * big)
    middle = width * (0.68 if flip else 0.33)
    return ''.join((rect(0, 0, width, height, fill=linear(mix(colour, '#10181f', 0.75), mix(colour, '#2b1a14', 0.35), mix(colour, '#f5b76c', 0.55))),
                    sky_clouds(width, height * 0.7, '#ffb678', hero % 40, '.003 .02', 3.4, -1.9, 0.4), sun(middle, height * 0.42, height * 0.24),
                    range_(width, low, height * 0.5, hero % 17, mix(colour, '#5a3d40', 0.6), '#d99a60', 1.6), mist(width, height * 0.55, height * 0.3, '#f6bf80', 0.5, 3),
                    use(hall(height * 0.5, 3, 'gold', 5, 8, 24, 1), middle, low), army(width, height * 0.98, height * 0.08, hero % 9, '#1a0d0c', light='#8a4a2a'),
                    embers(width, height, hero % 13), use(figure(**character(hero)), at, height - 474 * big + 6, big),
                    rect(0, 0, width, height, fill=linear((0, '#000', 0), (0.62, '#000', 0), (1, '#120605', 0.85))),
                    gold_text(title, middle, height * 0.26, min(height * 0.15, width * 0.068)),
                    text(words, middle, height * 0.38, min(height * 0.062, width * 0.027), fill='#fff3cf', stroke='#2a0c06', stroke_width=5, paint_order='stroke', **SANS),
                    cast(ring(1, 1, width - 2, height - 2, 5, 8), BRONZE, 2)))


for name, hero, colour, title, words in ((1, 20023, '#8c1f16', 'Red Cliffs', 'A new campaign awaits your banner'),
                                         (2, 20353, '#27407a', 'Join a Joint Army', 'March together, share the spoils'),
                                         (11, 20023, '#8c1f16', '赤壁之战', '新的战役，静候主公的旌旗'),
                                         (12, 20353, '#27407a', '加入集团', '并肩出征，共享战果')):
    picture('adverttip', name, 1024, 373, advert(1024, 373, hero, colour, title, words, name % 2 == 0))
# The positions of the buttons match carouselAds.xml, with the close button in a corner and the link at the bottom.
for name, corner, hero, colour, title, words in (
        (10001, (995, 105), 20013, '#8c1f16', 'Gold Festival', 'Every purchase brings a gift'),
        (10002, (1020, 79), 20014, '#6a3b80', 'The Jade Vault', 'Rare treasures, for a few days only'),
        (10003, (1179, 11), 20314, '#2f6b3f', 'Stay With Us', 'Log in daily and claim your reward'),
        (10004, (1064, 69), 20317, '#27407a', 'Level Funds', 'Grow, and grow rich'),
        (10011, (995, 105), 20013, '#8c1f16', '金币盛典', '每笔充值，皆有好礼'),
        (10012, (1020, 79), 20014, '#6a3b80', '玉石宝库', '稀世珍宝，限时数日'),
        (10013, (1179, 11), 20314, '#2f6b3f', '日日相伴', '每日登录，领取奖励'),
        (10014, (1064, 69), 20317, '#27407a', '等级基金', '等级越高，回报越丰')):
    right, top = round((corner[0] + 40) / 1.25), round((corner[1] + 20) / 1.25)
    width, height = 2 * right - 1024, 568 - top
    page = group(advert(width, height, hero, colour, title, words, name % 2 == 0),
                 clip_path=define('clipPath', path(box_path(0, 0, width, height, 8))))
    picture('adverttip', name, 1024, 576, use(page, 1024 - right, top))
