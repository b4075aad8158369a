"""Deputy cards from both sides, and the altar at which they are prayed for."""
from album import picture
from buildings import hall, lantern
from effects import GOLD as GLOW, glow
from emblems import cauldron
from features.heroes.hero.pictures import ARROW, RED, dimmed, framed, outlook
from features.heroes.jiangxing.pictures import night
from frames import bracket_corners, cast
from landscape import *
from things import GOLD, token

W, H = 307, 423
HUES = {4: '#d09a2a', 5: '#c23a2a', 6: '#8a48c8'}


def ground(hue):
    rays = ''.join(path('M0 0L-18 -330H18Z', fill='#fff', opacity=0.07, transform=f'rotate({turn})') for turn in range(0, 360, 20))
    return group(rect(0, 0, W, H, fill=radial(mix(hue, '#fff4da', 0.35), hue, mix(hue, '#080504', 0.75), y=0.4, r=0.75)), use(rays, W / 2, 170),
                 clip_path=define('clipPath', rect(2, 2, W - 4, H - 4, 12)))


RIM = cast(ring(1, 1, W - 2, H - 2, 7, 14), BRONZE, 2) + bracket_corners(W, H, 1.4)


def back(hue):
    return ''.join((ground(mix(hue, '#080504', 0.4)), *(use(cloud(70, GOLD[4], 3), x, y, flip=x > 150, opacity=0.6) for x in (75, 232) for y in (70, 355)),
                    circle(W / 2, H / 2, 92, fill='#1a0806', stroke=GOLD[3], stroke_width=6), circle(W / 2, H / 2, 78, fill='none', stroke=GOLD[4], stroke_width=2),
                    text('将', W / 2, H / 2 + 38, 108, fill=linear(GOLD[6], GOLD[3]), font_weight='bold'), RIM))


for quality, hue in HUES.items():
    picture('card', f'card_bg_{quality}', W, H, ground(hue))
for name, hue in zip(('yellow', 'red', 'purple'), HUES.values()):
    picture('card', name + 'DeputyHero', 260, 358, use(back(hue), scale=260 / W))
picture('card', 'bg_cardpray_material', W, H, ground('#2f7a68'))
picture('card', 'card_back', W, H, back('#a82a1e'))
picture('card', 'card_case', W, H, rect(6, 330, W - 12, 87, fill=linear((0, '#0c0504', 0), (0.4, '#0c0504', 0.85), (1, '#0c0504', 0.95))), RIM)
picture('card', 'level_arrow', 36, 28, use(path(ARROW, fill=linear(GOLD[5], GOLD[2])), 0, 14))
picture('card', 'deputyHeroToken', 60, 60, token(RED, '副'))
picture('card', 'card_hall', 684, 476, framed(684, 476, outlook(684, 476, ('#1c1428', '#5a3448', '#d09060'), '#2a1820', 12, (470, 120)), dimmed(684, 476)))
picture('card', 'deputyHeroShopBg', 1120, 584, framed(1120, 584, night(1120, 584, '#6a3a5a', 60), dimmed(1120, 584)))
picture('card', 'pray_effect_bg', 752, 388,
        framed(752, 388, night(752, 388, '#5a3a9a', 21), use(hall(300, 2, 'gold', 7), 376, 350, opacity=0.55), use(glow(320, GLOW, 0.6), 216, 50),
               rect(0, 344, 752, 44, fill=linear('#3a2a26', '#140c0a')), use(cauldron(BRONZE), 277, 182, 3.3),
               *(lantern(x, y, 13) for x, y in ((90, 130), (180, 190), (572, 190), (662, 130))), dimmed(752, 388, 0.5)))
picture('cardGroup', 'biaoji', 22, 22, path('M11 1L21 11L11 21L1 11Z', fill=linear(GOLD[5], GOLD[2])))
picture('cardGroup', 'equip_cur', 30, 30, circle(15, 15, 14, fill=JADE[3], stroke=GOLD[4], stroke_width=1.5), path('M8 15L13 21L22 9', fill='none', stroke='#fff', stroke_width=3))
picture('global', 'check_magnifier', 44, 44, path('M27 27L39 39', stroke=BRONZE[4], stroke_width=6, stroke_linecap='round'),
        circle(18, 18, 13, fill='#9cd0e8', fill_opacity=0.45, stroke=BRONZE[5], stroke_width=4))
