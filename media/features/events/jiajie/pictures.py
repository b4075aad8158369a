"""The games of the festival book: a ground for duels, a hall of legends and an adviser's study."""
from album import picture
from effects import GOLD as LIGHT, halo
from emblems import fan, medal, shield, swords
from entrance import gold_text
from features.events.very.pictures import festive_night, framed, sky_lanterns
from features.quests.quest.pictures import band, plate, roundel, vista
from features.rewards.common.pictures import BLUE, PURPLE, RED, rays, rim
from frames import cast, inner_shadow
from style import *
from things import GOLD, SILVER, STEEL, WOOD, bow, gleam, scroll, solid, spear, steed

GREEN = tones('#4a8a4a')


def tent(tone):
    return (solid('M30 8L54 50H6Z', tone, 60) + path('M30 18L38 50H22Z', fill='#1a0c08') + solid('M29 2H31V12H29Z', WOOD, depth=0.5) +
            path('M31 2L44 6L31 10Z', fill='#d8372a'))


SOLDIERS = (spear(STEEL), steed(tones('#a05a2c')), bow(WOOD))
TACTICS = (swords(SILVER), shield(BLUE), tent(GREEN))


def circle_of(things, width=216, height=148):
    """The cycle of the three signs. Each arrow leads to the sign that loses."""
    places, size = ((width / 2, 34), (width - 42, height - 36), (42, height - 36)), 60
    drawn = plate(width, height, '#1a0d0b', 1.4, 8, opacity=0.85)
    for (x, y), (to_x, to_y) in zip(places, places[1:] + places[:1]):
        dx, dy = to_x - x, to_y - y
        long = math.hypot(dx, dy)
        ux, uy = dx / long, dy / long
        start, end = 34, long - 38
        a, b = (x + ux * start, y + uy * start), (x + ux * end, y + uy * end)
        drawn += path(f'M{a[0]:.1f} {a[1]:.1f}L{b[0]:.1f} {b[1]:.1f}', stroke=GOLD[4], stroke_width=4, stroke_linecap='round')
        drawn += use(path('M8 0L-5 -8V8Z', fill=GOLD[4]), round(b[0], 1), round(b[1], 1), angle=round(math.degrees(math.atan2(dy, dx))))
    return drawn + ''.join(use(roundel(60, thing), round(x - size / 2, 1), round(y - size / 2, 1)) for thing, (x, y) in zip(things, places))


def banner(width, height, colour):
    return rect(0, 0, width, height, 4, fill=linear((0, colour, 0.95), (1, colour, 0.3), angle=0)) + rect(0, height - 2, width, 2, fill=BRONZE[3])


def stamp_of_fate(colour, rays_of=None):
    """The background of a word, 200 x 120."""
    light = use(halo(190, rays_of, 12)(0), 5, -35) if rays_of else ''
    tone = tones(colour)
    return light + solid('M10 60L34 28H166L190 60L166 92H34Z', tone, 90, 2.4) + cast(
        'M20 60L40 34H160L180 60L160 86H40ZM25 60L42 38H158L175 60L158 82H42Z', GOLD if rays_of else BRONZE, 1)


def versus(width, height):
    return (rays(width / 2, height / 2, height * 0.62, 0.9) +
            solid(f'M{width * .52} 4L{width * .4} {height * .52}H{width * .5}L{width * .44} {height - 4}L{width * .62} {height * .42}H{width * .52}Z', GOLD) +
            gold_text('V', width * 0.28, height * 0.74, height * 0.72, font_style='italic') +
            gold_text('S', width * 0.74, height * 0.74, height * 0.72, font_style='italic'))


picture('backgrounds', 'miniGame_bg', 1280, 598, festive_night(1280, 598, 8, 44), rect(0, 0, 1280, 598, fill='#0c0408', opacity=0.3), rim(1280, 598))
picture('backgrounds', 'miniGame_bg2', 1280, 598, vista(1280, 598, ('#101830', '#3a4a70', '#b08a70'), '#141a2c', 15), sky_lanterns(1280, 400, 4, 16), rim(1280, 598))
picture('backgrounds', 'jiceBg', 1280, 598, vista(1280, 598, ('#0c1a18', '#24483c', '#a08a50'), '#0c1c18', 25), sky_lanterns(1280, 380, 9, 12), rim(1280, 598))

picture('baodian', 'VS', 220, 145, versus(220, 145))
picture('baodian', 'kezhi_bingzhong', 216, 148, circle_of(SOLDIERS))
picture('baodian', 'kezhi_zhanfa', 216, 148, circle_of(TACTICS))
picture('baodian', 'kuang_di', 118, 118, framed(118, 118, '#1c2434'), text('?', 59, 84, 74, fill=GOLD[4], font_weight='bold'))
for name, colour in (('red', '#a82a1c'), ('blue', '#2c5a9c')):
    picture('baodian', 'battle_' + name, 466, 42, banner(466, 42, colour))
picture('baodian', 'red_ban', 400, 76, band(400, 76, '#a82a1c'))
picture('baodian', 'lan_ban', 400, 76, band(400, 76, '#2c5a9c'))
for number, (soldiers, tactic) in enumerate(zip(SOLDIERS, TACTICS), 1):
    picture('baodian', f'soldierType_{number}', 64, 64, roundel(64, soldiers))
    picture('baodian', f'zd-gsb-100{number}', 68, 68, roundel(68, tactic, PURPLE))
picture('baodian', 'shengli', 200, 120, stamp_of_fate('#c8382a', LIGHT))
picture('baodian', 'pingju', 200, 120, stamp_of_fate('#3a6a8a'))
picture('baodian', 'shibai', 200, 120, stamp_of_fate('#5a5450'))

for game in 'baodian', 'shenJiangChuanQi':
    picture(game, 'jiesuan_bg', 640, 500, plate(640, 500, linear('#4a1812', '#1c0c0c'), 4, 14, opacity=0.95), rays(320, 180, 170, 0.25))
    picture(game, 'jiesuan_title', 420, 84, solid('M0 18H60V66H0L18 42ZM420 18H360V66H420L402 42Z', tones('#8a2014'), 90), solid('M40 6H380V78H40Z', RED, 90),
            cast(ring(46, 12, 328, 60, 2, 4), GOLD, 1))
    picture(game, 'js_shengli', 100, 100, use(halo(100, LIGHT, 12)(0)), use(medal(GOLD), 8, 8, 1.4))
    picture(game, 'js_pingju', 100, 100, use(shield(SILVER), 8, 8, 1.4))
    picture(game, 'js_shibai', 100, 100, use(swords(tones('#7a7068')), 8, 8, 1.4))

picture('shenJiangChuanQi', 'sjcq_wujtouxiang', 142, 142, framed(142, 142, '#3a1410', 6))
picture('shenJiangChuanQi', 'sjcq_item_name', 136, 32, rect(0, 0, 136, 32, fill=linear((0, '#140806', 0.5), (1, '#140806', 0.95))))
picture('shenJiangChuanQi', 'sjcqbantouming', 136, 136, rect(0, 0, 136, 136, fill='#0a0606', opacity=0.62))
picture('shenJiangChuanQi', 'sjcq_gou', 44, 44, solid('M4 22L12 14L19 22L34 5L41 12L19 38Z', tones('#4cb04a'), 90))
picture('jicedashi', 'jice_fan', 200, 200, rays(100, 100, 96, 0.5), use(fan(PAPER + ['#ffffff']), 25, 25, 2.5))
