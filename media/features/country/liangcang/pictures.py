"""Pictures of the granary, its fields, prisoners, guards, carriages and technologies."""
import emblems
import heroes
import things
from album import PICTURES, effect, picture
from buildings import banner, gate, hall
from currencies import AZURE, CRIMSON, GREEN
from effects import GOLD as LIGHT, sparks
from features.country.country.pictures import DUSK, NIGHT, boss, seal, small
from features.quests.quest.pictures import aglow, vista
from landscape import *
from things import GOLD, RICE, STEEL, WOOD


def fields(width, height, sky, hills, soil, crop, growth, seed):
    """Furrows in perspective, with plants whose height is growth."""
    horizon, plants = height * 0.6, ''
    for row in range(7):
        depth = (row + 1) / 7
        y, step = horizon + (height - horizon) * depth ** 1.5, 8 + 18 * depth
        plants += path(f'M0 {y:.0f}H{width}', stroke=mix(soil, '#000000', 0.35), stroke_width=1 + 3 * depth)
        size = growth * (0.3 + depth)
        if growth:
            plants += path(''.join(f'M{x:.0f} {y:.0f}l{-size / 3:.1f} {-size * 0.8:.1f}M{x:.0f} {y:.0f}v{-size:.1f}M{x:.0f} {y:.0f}l{size / 3:.1f} {-size * 0.8:.1f}'
                                   for x in (step * (n + row % 2 / 2) for n in range(int(width / step) + 1))),
                           stroke=crop, stroke_width=1 + 1.6 * depth, stroke_linecap='round')
    return (rect(0, 0, width, height, fill=sky[-1]) + vista(width, horizon + 30, sky, hills, seed, True) +
            rect(0, horizon, width, height - horizon, fill=linear(mix(soil, sky[-1], 0.4), soil)) +
            use(hall(110, 1, 'clay', 3), width * 0.3, horizon + 6, 0.9) + plants)


for name, *season in (('lcPrepare', DUSK, '#22161a', '#4a3424', '', 0), ('lcWinter', ('#46566a', '#9aaab8', '#e4eaee'), '#4a5a66', '#d8e0e6', '', 0),
                      ('lcSpring', ('#5a8ab0', '#b0d0d8', '#f4e8d0'), '#3f7d5a', '#6a4a2c', '#9fdc6a', 9),
                      ('lcSummer', ('#2a6ab0', '#7ab4dc', '#e0f0e8'), '#1e5a36', '#3f6a2c', '#5fbc4a', 24),
                      ('lcAutumn', ('#4a4a6a', '#d09050', '#f8d890'), '#6a3a1c', '#8a6424', '#f0c850', 30)):
    picture('backgrounds', name, 560, 384, fields(560, 384, *season, 14))
small('liangcang', 'lcPicture', 72, things.grain_sack(RICE))
picture('liangcang', 'full', 44, 44, seal('M-20 2L-6 17L21 -16', '#ff6a50', 44))
if ('heroHalfImage', '20054') not in PICTURES:
    picture('heroHalfImage', 20054, 503, 473,
            heroes.half_picture(dict(skin=1, head='cap', body='robe', cloth='#3f6a5a', facial='long', age=1, angry=False)))

picture('fief', 'fief_reward_bg', 220, 260, fields(220, 260, DUSK, '#22161a', '#4a3a1c', '#a8863e', 14, 6))
effect('fiefProduct2', {'L': (280, sparks(280, LIGHT, 26, endless=True))})
picture('shien', 'ground', 340, 418, vista(340, 418, ('#3a2a3a', '#c07a3c', '#ffe2a0'), '#3a1c14', 23, True), use(hall(220, 2, 'gold'), 170, 372),
        army(340, 412, 28, 6, '#160a08', light='#c98a4a'))
picture('backgrounds', 'guard_bg', 276, 476, vista(276, 476, NIGHT, '#0a1210', 23), use(gate(250, '禁', 'gold'), 138, 300),
        rect(0, 300, 276, 176, fill=linear('#2a2420', '#0c0806')), banner(14, 440, 170, '#8c1f16', '卫'),
        *(army(276, y, size, y, '#0c0706', light='#8a6a3a') for y, size in ((380, 22), (424, 32), (474, 44))))
picture('countrytechnology', 'guardBtn', 120, 120, boss(120, '#8c1f16', use(emblems.drum(GOLD), 15, 13, 1.5)))
small('countrytechnology', 'technology_book', 40, emblems.slips(RICE))
for number_, thing in enumerate((emblems.sprout(GREEN), things.bow(WOOD), things.steed(WOOD), emblems.shield(AZURE, '城')), 9301):
    picture('techIcon', number_, 76, 76, boss(76, '#27407a', use(thing, 8, 8)))

small('slave', 'slave_camp', 56, emblems.shackles(STEEL))
for number_, thing in enumerate((things.logs(WOOD), emblems.sprout(GREEN), emblems.pickaxe(STEEL), emblems.anvil(STEEL),
                                 emblems.cart(WOOD), emblems.hammer(GOLD))):
    picture('slave', f'slave_work{number_}', 96, 96, aglow(96, thing))

picture('backgrounds', 'countryTransport_bg', 1280, 720, vista(1280, 720, DUSK, '#140c0c', 27), rect(0, 0, 1280, 720, fill='#120806', opacity=0.6))
picture('countryTransport', 'zzys_cb', 220, 200, circle(110, 100, 100, fill=radial((0, '#ffb060', 0.35), (1, '#ffb060', 0))),
        banner(150, 130, 116, '#8c1f16', '粮', 5), use(emblems.cart(WOOD), 16, 24, 2.9))
picture('countryTransport', 'zzys_jt', 24, 24, things.solid('M2 8H12V2L23 12L12 22V16H2Z', GOLD))
picture('countryTransport', 'zzys_mdd', 36, 36, use(emblems.pennant(CRIMSON), scale=0.6))
picture('countryTransport', 'zzys_jie', 64, 64, boss(64, '#8c1f16', use(emblems.swords(STEEL), 11, 11, 0.7)))

for name, colour in (('tt_tipIcon', '#574640'), ('tt_tipIconLight', '#d9a020')):
    picture('country', name, 32, 32, boss(32, colour, use(emblems.sprout(GREEN), 3, 2, 0.44)))
