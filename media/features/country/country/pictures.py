"""The country's activities, its dynasty, court, buildings, joint armies, wars and raids."""
import emblems
import heroes
import things
from album import PICTURES, picture
from buildings import banner, gate, hall, wall
from currencies import AZURE, CRIMSON, GREEN, ORANGE, PURPLE
from features.quests.quest.pictures import aglow, vista
from features.world.map.pictures import COUNTRIES
from landscape import *
from scenes import dusk_over_the_pass
from things import GOLD, STEEL, WOOD

DUSK, NIGHT, FIRE = ('#1a1c26', '#6a4038', '#e39a58'), ('#0a1018', '#1a2a3c', '#4a6478'), ('#140605', '#4a120c', '#d0582a')


def small(resource, name, size, thing):
    picture(resource, name, size, size, use(thing, scale=size / 60))


def boss(size, colour, *content):
    middle = size / 2
    return (circle(middle, middle, middle - 2, fill=radial(mix(colour, '#ffffff', 0.25), colour, mix(colour, '#000000', 0.6)),
                   stroke=GOLD[3], stroke_width=2.4) + ''.join(content))


def seal(sign, colour, size=92):
    """A stamp with a character, or with a symbol that is independent of the language."""
    written = text(sign, 0, 19, 52, fill=colour) if len(sign) == 1 else emblems.stroke(sign, colour, 10)
    return use(group(rect(-36, -36, 72, 72, 8, fill='none', stroke=colour, stroke_width=5), written, filter=rough(2.5, 0.2)),
               size / 2, size / 2, size / 92, -12)


def host(width, height, sky, seed):
    """An army under its flags."""
    flags = (banner(width * share, height - 20, height * 0.42, '#8c1f16', '战', 7) for share in (0.06, 0.84))
    return (vista(width, height, sky, '#1a0c0a', seed, is_bare=True) + ''.join(flags) + army(width, height - 34, 22, seed, '#1e0f0e') +
            army(width, height - 8, 38, seed + 1, '#0c0605', light='#8a4a2a') + embers(width, height, seed, 30))


KINDS = {0: things.scroll(CRIMSON, '令'), 1: emblems.swords(STEEL), 2: emblems.ladder(WOOD), 3: emblems.horn(GOLD),
         4: emblems.chart(CRIMSON), 5: things.coins(GOLD), 7: emblems.tent(ORANGE), '8_1': emblems.shield(AZURE, '守'),
         '8_2': emblems.shield(CRIMSON, '守'), 11: emblems.torch(ORANGE), 12: emblems.skull(things.SILVER), 15: emblems.pennant(CRIMSON, '襄')}
for kind, thing in KINDS.items():
    picture('country', f'activityName_{kind}', 64, 64, boss(64, '#27407a', use(thing, 8, 7, 0.8)))
    picture('country', f'activityName2_{kind}', 64, 64, boss(64, '#8c1f16', use(thing, 8, 7, 0.8)))
for resource in ('country', 'countryCopy'):
    picture(resource, 'gj_state_1', 92, 92, seal('M-20 2L-6 17L21 -16', '#f0b840'))
    picture(resource, 'gj_state_2', 92, 92, seal('M-17 -17L17 17M17 -17L-17 17', '#9aa4ac'))
    picture(resource, 'gj_state_other', 92, 92, seal('M-18 0H-14M-2 0H2M14 0H18', '#c8b48c'))
    small(resource, 9001, 40, emblems.medal(GOLD))

# The dynasty
picture('country', 'dynasty_flag', 72, 150, path('M4 6H68V120L36 146L4 120Z', fill=linear('#c8321f', '#6a120a'), stroke=GOLD[3], stroke_width=3),
        rect(0, 0, 72, 8, 4, fill=linear(GOLD[5], GOLD[2])))
picture('country', 'lines', 4, 30, rect(0, 0, 4, 30, 2, fill=linear(GOLD[5], GOLD[2])))
small('country', 'battle', 40, emblems.swords(STEEL))
small('country', 'win', 40, emblems.pennant(CRIMSON))
for country, (colour, _) in COUNTRIES.items():
    picture('country', f'round{country}', 44, 44, boss(44, colour))
if ('heroHalfImage', '30000') not in PICTURES:
    picture('heroHalfImage', 30000, 503, 473, heroes.half_picture(heroes.character(30046)))
# Gifts for a chieftain and for a throne.
picture('investImage', 1001, 400, 490, vista(400, 490, DUSK, '#22161a', 12, True, True), rect(0, 396, 400, 94, fill=linear('#4a2e1e', '#180d0a')),
        use(emblems.cart(WOOD), 24, 268, 2.6), use(things.logs(WOOD), 222, 306, 2.3), use(things.chest(GOLD), 108, 352, 2),
        use(things.silver_ingots(things.SILVER), 248, 388, 1.6))
picture('investImage', 1002, 400, 490, vista(400, 490, ('#28405a', '#7a9ab0', '#e8dcb8'), '#24402e', 31, True, True),
        rect(0, 380, 400, 110, fill=linear('#7fb0c0', '#244a60')), mist(400, 380, 60, '#ffffff', 0.4, 4, '.01 .12'),
        use(wall(420, 56, 18), 200, 420), use(hall(110, 2, 'clay', 3), 290, 366))

# The court
small('country', 'king_prize', 64, emblems.parcel(CRIMSON))
small('country', 'post_seal', 44, things.seal(GOLD))
picture('country', 'notice_roller', 24, 428, rect(3, 8, 18, 412, 4, fill=linear(WOOD[1], WOOD[4], WOOD[1], angle=0)),
        *(rect(0, y, 24, 16, 6, fill=linear(GOLD[2], GOLD[5], GOLD[2], angle=0)) for y in (0, 412)))
picture('country', 'notice_seal', 92, 92, seal('诏', '#b8281a'))

# Buildings
picture('backgrounds', 'countrybuilding_nonate', 310, 376, vista(310, 376, DUSK, '#22161a', 8))
for kind, building in (('FORTRESS', use(gate(260, '塞'), 150, 244)), ('WATCHTOWER', use(hall(110, 4, 'clay', 3), 150, 248)),
                       ('POWDER_STORE', use(hall(220, 1, 'clay', 5), 150, 226) + use(emblems.jar(WOOD, '火'), 200, 176, 1.3)),
                       ('unknown', use(hall(190, 2, 'blue', 4), 150, 244))):
    picture('countrybuildingBig', kind, 300, 260, building)

# The war effort
picture('dongyuan', 'qizhi_di', 240, 376, path('M10 8H230V330L120 372L10 330Z', fill=linear('#9a2416', '#3a0c08'), stroke=GOLD[3], stroke_width=3),
        rect(0, 0, 240, 12, 6, fill=linear(GOLD[5], GOLD[2])), use(emblems.horn(GOLD), 82, 26, 1.3))
picture('dongyuan', 'boxImg', 160, 160, aglow(160, things.chest(GOLD)))

# Joint armies
small('country', 'jt-gu', 56, emblems.drum(CRIMSON))
small('country', 'jt-ling', 72, things.token(GOLD))
picture('country', 'jt-jian', 44, 44, boss(44, '#c8321f', use(things.star(GOLD), 7, 5, 0.5)))
picture('country', 'jt-ditu', 200, 200, use(emblems.tent(WOOD), 10, 10, 3, opacity=0.35))
picture('warBigSkillBGImage', 'zd_tx_5', 900, 380, host(900, 380, FIRE, 5))

# The war
if ('backgrounds', 'bgHero') not in PICTURES:
    picture('backgrounds', 'bgHero', 1280, 720, dusk_over_the_pass(), rect(0, 0, 1280, 720, fill='#240604', opacity=0.68))
small('countryWar', 'box_close', 52, things.chest(GOLD))
picture('countryWar', 'box_open', 52, 52, use(things.chest(STEEL), scale=52 / 60, opacity=0.7),
        path('M14 28L24 38L42 14', fill='none', stroke='#8fe36a', stroke_width=5))
picture('countryWar', 'box_dismiss', 40, 40, boss(40, '#8c1f16', path('M13 13L27 27M27 13L13 27', stroke=GOLD[5], stroke_width=3.5)))
picture('countryWar', 'boxBtn', 120, 120, aglow(120, things.chest(GOLD)))
picture('countryWar', 'bossprogressbg', 530, 338, host(530, 338, FIRE, 9))
picture('countryWar', 'waroverbg', 530, 338, vista(530, 338, NIGHT, '#0a1210', 3))

small('countryCopy', 'booty_chest', 56, things.chest(PURPLE))

# Passages
small('andao', 'ad_buju', 48, emblems.chart(CRIMSON))
small('andao', 'ad_zhunbei', 48, emblems.pickaxe(STEEL))
picture('andao', 'ad_icon', 44, 44, boss(44, '#3f7d6a', use(emblems.pickaxe(STEEL), 4, 4, 0.6)))
picture('andao', 'ad_mark', 36, 36, boss(36, '#27407a'))
picture('andao', 'ad_mark_lit', 36, 36, boss(36, '#c8321f'))
