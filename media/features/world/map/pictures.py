"""The objects on a map: cities, their flags and marks, armies and fog, and the controls around the map."""
import effects
import emblems
import things
from album import effect, picture
from entries import entry
from features.world.map.land import fir, leafy, marker_size, peak
from frames import cast
from heroes import character, head_picture
from hud import plate
from landscape import *
from things import GOLD, SILVER, STEEL, WOOD

RED, GREEN, BLUE, VIOLET = (tones(colour) for colour in ('#c23a24', '#3f9a52', '#3f74c0', '#8a52b8'))
COUNTRIES = {1: ('#3568b8', '魏'), 2: ('#2f8f46', '蜀'), 3: ('#c0341f', '吴')}


def world(name, *more, **options):
    picture('world', name, *more, **options)


def thing(name, size, body):
    """Draws a symbol of size 60 at another size."""
    world(name, size, size, use(body, scale=size / 60))


# ---- cities, with the origin in the middle of their front wall


def walls(width, inside, tone=STONE, roof_tone='clay', high=15):
    """A square of walls seen from the front and above, with towers on its corners."""
    half, back, deep = width / 2, width / 2 - 13, width * 0.36
    ring_ = f'M{-half} {-high}L{-back} {-deep - high}H{back}L{half} {-high}'
    tower = use(hall(44, 1, roof_tone, 2, 0, 20, 0.9, False), scale=0.42)
    return (path(f'M{-half - 3} 5H{half + 12}L{back + 10} {-deep}H{-back}Z', fill='#1c2410', opacity=0.3, filter=blur(2, 0.1)) +
            path(ring_ + 'Z', fill='#bfa97c') + use(wall(back * 4, high * 1.6, 16, tone), 0, -deep - 3, 0.5) +
            path(ring_, fill='none', stroke=tone[1], stroke_width=7, stroke_linejoin='round') +
            path(ring_, fill='none', stroke=tone[4], stroke_width=5, stroke_linejoin='round') +
            use(tower, -back, -deep - high) + use(tower, back, -deep - high) + inside +
            use(wall(width * 2, high * 2, 18, tone), 0, 0, 0.5) + use(gate(96, '', roof_tone), 0, 1, 0.52) +
            use(tower, -half + 3, -high) + use(tower, half - 3, -high))


def houses(*spots, tone='clay'):
    return ''.join(use(hall(60, storeys, tone, 3, 4, 20, 0.9, False), x, y, scale) for x, y, storeys, scale in spots)


TOWN = houses((-26, -36, 1, 0.44), (26, -38, 2, 0.44), (0, -42, 1, 0.4))
EARTH = tones('#b89a68')


def capital(tone):
    return walls(164, houses((-48, -42, 1, 0.55), (48, -42, 1, 0.55), tone=tone) +
                 use(hall(150, 3, 'gold', 5, 16, 30), 0, -40, 0.47), STONE, tone, 19)


def camp():
    stakes = lambda y, reach: path(
        ''.join(f'M{x} {y + 6 - (x / reach)**2 * 12:.1f}v-13l2 -4l2 4v13Z' for x in range(-reach, reach, 5) if y < -20 or abs(x + 2) > 10),
        fill=linear(WOOD[4], WOOD[2]), stroke=WOOD[0], stroke_width=0.7)
    tents = ''.join(use(emblems.tent(tones(colour)), x, y, scale) for colour, x, y, scale in (
        ('#a8793e', -52, -58, 0.72), ('#a8793e', 10, -58, 0.72), ('#8a4a6c', -30, -66, 1)))
    return ellipse(0, -18, 62, 24, fill='#a88c5a') + stakes(-34, 54) + tents + stakes(-2, 60)


def ruins():
    """A destroyed city: walls with gaps, halls without roofs, and smoke."""

    def burnt(body, outline=None, soot=0.3):
        """A burnt building. Only the part inside the outline remains."""
        return group(group(body, clip_path=outline and define('clipPath', path(outline))), filter=tint('#120c08', soot))

    def hulk(width, tilt):
        posts = ''.join(f'M{width * x:.0f} -24l{lean} -19' for x, lean in ((-0.42, 3), (-0.14, -4), (0.4, -2)))
        return (path(posts, stroke='#0d0806', stroke_width=4) + burnt(storey(width, 26, 0, 4, lit=0), soot=0.4) +
                use(burnt(roof(width * 1.15, 24, width * 0.6, 0, TILES['clay'])), width * 0.1, -13, 1, tilt))

    smoke = ''.join(ellipse(x, y, size, size * 0.8, fill=radial((0, '#2b2724', 0.6), (0.6, '#3a3531', 0.34), (1, '#4a4540', 0)))
                    for x, y, size in ((-32, -50, 15), (-27, -62, 17), (-16, -73, 19), (22, -54, 13), (30, -66, 16), (41, -77, 16)))
    rubble = ((-9, 4, 1), (1, 1, 0.8), (11, 4, 1), (-2, 7, 0.8), (19, 7, 0.7), (-20, 7, 0.7), (-34, 6, 0.5), (36, 7, 0.6))
    return ''.join((
        ellipse(0, -20, 74, 34, fill=radial((0, '#241b14', 0.97), (0.75, '#3a2e22', 0.9), (1, '#3d3226', 0))),
        burnt(use(wall(200, 34, 16), 0, -36, 0.5), 'M-45 -36V-58H-29L-22 -52L-16 -53L-4 -46L3 -43L12 -45L19 -52L24 -51L29 -58H45V-36Z'),
        path('M-46 -46L-53 -24M46 -46L51 -30', stroke=STONE[1], stroke_width=6), path('M-46 -47L-53 -25M46 -47L51 -31', stroke=STONE[2], stroke_width=4),
        use(effects.flame(30)(0.7), 9, -67), use(hulk(64, 11), -24, -22, 0.6), use(hulk(54, -14), 26, -25, 0.58), smoke,
        use(effects.flame(30)(0.3), -15, -46), use(effects.flame(18)(0.7), -47, -42), burnt(use(wall(240, 34, 18), 0, 0, 0.5), 'M-60 3V-23H-45L-39 -17L-33 -18L-27 -11L-20 -12L-11 -3L-8 3ZM9 3L14 -6L20 -7L26 -15L33 -14L38 -23H60V3Z', 0.14),
        *(use(path('M-5 0L-3 -5L3 -6L6 0Z', fill=linear(STONE[4], STONE[2]), stroke=STONE[0]), x, y, size) for x, y, size in rubble),
        path('M-12 3L9 -13M15 3L0 -10', stroke='#0d0806', stroke_width=2.6)))


def pass_():
    return (use(peak(3, '#a9a884', '#55605a'), -38, -14, 0.44) + use(peak(8, '#a9a884', '#55605a'), 36, -16, 0.46) +
            use(peak(2, '#a9a884', '#55605a'), 0, -34, 0.46) + use(wall(220, 36, 16), 0, 0, 0.5) + use(gate(130, '', 'clay'), 0, 1, 0.55))


def harbour():
    boat = path('M-14 -4Q0 5 15 -5L11 2Q0 5 -10 2Z', fill='#5a3018') + path('M0 -2V-24Q12 -19 11 -5Z', fill='#e8d3a0', stroke='#5a2a10')
    return (ellipse(0, -14, 73, 29, fill='#c2ab76') + ellipse(0, -14, 70, 26, fill=radial('#68acae', '#4d8f96')) +
            use(walls(104, houses((-20, -32, 1, 0.42), (20, -34, 2, 0.4), tone='clay'), STONE, 'clay'), 0, -6) +
            rect(-6, -6, 12, 18, fill=WOOD[4], stroke=WOOD[1]) + use(boat, 48, 4))


def woodland():
    trees = lambda spots: ''.join(use(leafy(i) if i % 3 else fir(), x, y) for i, (x, y) in enumerate(spots))
    return (trees(((-44, -46), (-20, -54), (10, -54), (40, -48), (54, -28), (-54, -26))) +
            walls(100, houses((-18, -32, 1, 0.42), (20, -32, 1, 0.42), tone='clay'), EARTH, 'clay') + trees(((-54, 6), (54, 7))))


PLAIN = walls(116, TOWN, EARTH)
CITY = walls(134, houses((-34, -36, 1, 0.46), (34, -36, 1, 0.46), (0, -40, 2, 0.62)), STONE, 'clay', 17)
TERRAINS = {1: PLAIN, 2: harbour(), 3: pass_(), 4: CITY, 5: woodland(), 6: CITY, 41: capital('blue'), 42: capital('jade'),
            43: capital('red'), 61: camp(), 101: PLAIN, 201: harbour(), 202: pass_(), 451: capital('clay'), 503: capital('gold'),
            '4_0': ruins()}
FORTRESS = walls(138, houses((0, -38, 3, 0.56)), tones('#6f747c'), 'clay', 22)
for terrain, drawing in TERRAINS.items():
    width, height = marker_size(terrain)
    world(f'terrain{terrain}', width, height, use(drawing, width / 2, height - 13))
    if terrain != '4_0':
        world(f'terrain{terrain}_', width, height, use(FORTRESS, width / 2, height - 13, width / 150))

RIBBONS = dict(lan='#2f5fb0', lv='#25803c', hong='#b02a16', zi='#7a4aa8', huang='#b88a14', wuguishu='#2f7f80',
               purple='#4d2470', xinshili='#9c5630', hui='#5c5750')
for name, colour in RIBBONS.items():
    tone = tones(colour)
    world(f'sj_qi_{name}', 120, 30,
          path('M2 3H118L110 15L118 27H2L10 15Z', fill=linear(tone[4], tone[3], tone[2]), stroke=BRONZE[4], stroke_width=1.5,
               stroke_linejoin='round', filter=shadow(0, 1.4, 1, margin=0.1)), rect(10, 5, 100, 8, fill='#fff', opacity=0.1))

blaze = effects.flame(64)
for frame in range(8):
    picture('global', f'liaoyuan{frame:02}', 110, 80, use(blaze(frame / 8), 0, 20, 0.8),
            use(blaze((frame + 3) % 8 / 8), 56, 18, 0.85), use(blaze((frame + 6) % 8 / 8), 20, 4, 1.1))

# ---- marks on a city


def boss(body, colour, size=56):
    """A small round sign with a point below, that hangs over a city."""
    tone = tones(colour)
    return use(path('M22 50L30 60L38 50Z', fill=BRONZE[3], stroke=BRONZE[0]) + circle(30, 27, 26, fill='#120806') +
               circle(30, 27, 24, fill=radial(tone[4], tone[3], tone[1], x=0.42, y=0.36, r=0.72)) +
               cast(emblems.disc(30, 27, 26) + emblems.disc(30, 27, 22.5), BRONZE, 2) + use(body, 9, 6, 0.7), scale=size / 60)


DONG_ZHUO = group(use(head_picture(character(20004)), -2, -2, 0.64), clip_path=define('clipPath', circle(30, 30, 32)))


def sign(character, colour='#ffe9b8'):
    return text(character, 30, 45, 42, fill=colour, font_weight='bold', filter=shadow(0, 1.5, 1))


FALLEN = emblems.shield(STEEL) + path('M33 2L25 17L34 25L24 37L31 45L27 58', fill='none', stroke='#120806', stroke_width=4.5)
ARROW = 'M22 6H38V30H50L30 54L10 30H22Z'
SIGNS = {
    'random_event_award': (things.chest(GOLD), '#7a2418', 69), 'random_event_battle': (emblems.swords(STEEL), '#7a2418', 69),
    'random_event_choice': (emblems.scales(GOLD), '#24508a', 69), 'random_event_donate': (emblems.purse(RED), '#1e6d55', 69),
    'mq_peopublic': (emblems.company(BLUE, RED), '#8a5516', 72), 'mq_bonus': (emblems.parcel(RED), '#8a5516', 72),
    'country_Constant': (emblems.drum(RED), '#3d1d60', 52), 'colony_constant': (emblems.sprout(GREEN), '#6b5a2c', 52),
    'icon_peddler': (emblems.shop(RED), '#1e6d55', 52), 'tribe-train': (emblems.target(RED), '#5a2f86', 52),
    'tribe-diplomat': (emblems.letter(GOLD), '#5a2f86', 52), 'tribe-diplomat-full': (emblems.cup(GOLD), '#8a5516', 52),
    'getTreasure': (things.ingot(GOLD), '#7a2418', 64), 'dtbxIcon': (things.chest(VIOLET), '#8a5516', 64),
    'yinbingIcon': (emblems.skull(SILVER), '#17323a', 64), 'char_dongzhuo': (DONG_ZHUO, '#4d2470', 72),
    'jiuding_event_1': (emblems.cauldron(GOLD), '#1e6d55', 64), 'jiuding_event_2': (emblems.swords(STEEL), '#4d2470', 64),
    'cityhammer': (emblems.hammer(GOLD), '#7a2418', 56), 'solider': (things.war_helmet(STEEL), '#8a5516', 44),
    'rush': (emblems.swords(GOLD), '#b02a16', 64), 'back': (emblems.shield(SILVER), '#24508a', 64),
    'booty': (things.coins(GOLD), '#7a2418', 56), 'mourn': (emblems.candle(SILVER), '#231d19', 56),
    'countrydie': (FALLEN, '#231d19', 64), 'fog_battle': (emblems.torch(WOOD), '#24508a', 64),
    'country_building': (emblems.hammer(WOOD), '#6b5a2c', 52), 'country_built': (emblems.shield(GOLD), '#24508a', 52),
    'countryType_111': (sign('征'), '#8a5516', 44),
    **{f'countryType_1{country}': (sign(character), colour, 44) for country, (colour, character) in COUNTRIES.items()},
}
for name, (body, colour, size) in SIGNS.items():
    world(name, size, size, boss(body, colour, size))
for country, (colour, character) in {0: ('#d9a441', '封'), **COUNTRIES}.items():
    world(f'fiefEvent_flag_{country}', 44, 70, banner(6, 64, 54, colour, character, 4))
world('goto_btn1', 60, 56, use(things.solid(ARROW, GREEN), 6, 4, 0.8))
world('sj_zhan', 55, 42, use(emblems.swords(RED), 5, -2, 0.76))
thing('sj_yushan', 76, circle(30, 30, 30, fill=radial((0, '#fff3b0', 0.9), (1, '#ffc040', 0))) + emblems.fan(SILVER))
thing('box', 48, things.chest(WOOD))
thing('world_box', 44, things.chest(GOLD))
world('dreamlandheadbg', 66, 66, circle(33, 33, 32, fill='#120806'), cast(emblems.disc(33, 33, 32) + emblems.disc(33, 33, 27), BRONZE, 2))
world('piaozi', 120, 24, rect(0, 0, 120, 24, 12, fill='#120806', opacity=0.78), grid=(14, 0, 92, 24))
world('defence_tower', 60, 96, use(terrace(36, 40, 0) + use(hall(56, 2, 'clay', 2, 0, 20, 0.9, False), 0, -40, 0.7), 30, 92))
for icon, (body, colour) in enumerate(((things.flame(RED), '#7a2418'), (emblems.shield(GOLD), '#24508a'), (emblems.drum(RED), '#8a5516'),
                                       (things.grain_sack(things.RICE), '#1e6d55'), (emblems.fan(SILVER), '#5a2f86')), 1):
    thing(f'sj_zt_{icon}', 28, circle(30, 30, 28, fill=colour, stroke=BRONZE[4], stroke_width=4) + use(body, 7, 7, 0.76))
effect('fiefFlag', {'L': (90, effects.halo(90, effects.GOLD))})
effect('jiceEffect', {'SmokeAndFire_Big': (200, effects.blaze(200))})

puffs = random.Random(3)
world('wu', 360, 260, group(*(
    ellipse(round(180 + puffs.uniform(-85, 85)), round(130 + puffs.uniform(-45, 45)), 84, 62,
            fill=radial((0, colour, 0.98), (0.6, colour, 0.85), (1, colour, 0)))
    for colour in ['#9aa5ad'] * 8 + ['#d5dadc'] * 8 + ['#f2f1ea'] * 4), filter=rough(22, 0.02, 3, 4, margin=0.05)),
    *(use(cloud(size, '#8f9ca6', 2), x, y, flip=x > 180, opacity=0.6) for x, y, size in ((110, 110, 44), (240, 160, 52), (200, 84, 34))))

# ---- armies: four steps of a walk to the right


def footman(step, tone):
    swing = 4.6 * math.sin(step * math.tau / 4)
    return (path(f'M0 -10L{swing:.1f} 0M0 -10L{-swing:.1f} 0', stroke='#241610', stroke_width=3.2) +
            path('M-5 -19Q0 -23 5 -19L6 -8H-6Z', fill=linear(tone[4], tone[2]), stroke=tone[0]) + circle(0, -24, 4, fill='#e0b088') +
            path('M-5 -24Q0 -33 5 -24Z', fill=linear('#d3dade', '#5c6a74'), stroke='#20262b', stroke_width=0.6) +
            path('M7 -2V-34', stroke='#4a2810', stroke_width=1.5) + path('M7 -32L5.4 -35L7 -41L8.6 -35Z', fill='#eef4f5'))


def horse(step, colour):
    swing = 6 * math.sin(step * math.tau / 4)
    legs = ''.join(f'M{x} -16l{side * swing * 0.4:.1f} 8l{side * swing * 0.6:.1f} 8' for x, side in ((-12, 1), (-9, -1), (9, -1), (12, 1)))
    tone = tones(colour)
    return (path(legs, fill='none', stroke=tone[2], stroke_width=3.2, stroke_linecap='round') +
            path('M-16 -24Q-26 -22 -25 -10', fill='none', stroke='#241610', stroke_width=3.5, stroke_linecap='round') +
            path('M-17 -22Q-16 -29 -6 -28H8L15 -40L19 -42L28 -33L26 -30L19 -32L16 -18Q12 -12 0 -14Q-16 -11 -17 -22Z',
                 fill=linear(tone[5], tone[3]), stroke=tone[0]) + path('M7 -29L15 -42', stroke='#241610', stroke_width=3))


def rider(step, tone, coat):
    bob = -abs(math.sin(step * math.tau / 4)) * 1.5
    return horse(step, coat) + use(
        path('M-3 -44Q-16 -38 -17 -27L-4 -30Z', fill=tone[3], stroke=tone[0]) + path('M-5 -43Q0 -47 5 -43L5 -28L3 -18H-1L-6 -28Z',
        fill=linear(GOLD[4], GOLD[1]), stroke=GOLD[0]) + circle(1, -49, 4.4, fill='#e0b088') +
        path('M-4.5 -49Q1 -59 6.5 -49Z', fill=GOLD[4], stroke=GOLD[0], stroke_width=0.7) +
        path('M1 -54q-2 -6 -8 -5', fill='none', stroke='#d5301c', stroke_width=2.4), 0, bob)


def wagon(step):
    spokes = use(path('M-8 0H8M0 -8V8', stroke=WOOD[1], stroke_width=1.6), 0, 0, 1, step * 22.5)
    return (use(horse(step, '#8a5a2c'), 16, 0, 0.85) + path('M-10 -16H12', stroke=WOOD[1], stroke_width=2) +
            use(things.grain_sack(things.RICE), -42, -44, 0.55) + rect(-42, -21, 34, 8, fill=WOOD[3], stroke=WOOD[0]) +
            use(circle(0, 0, 9, fill='none', stroke=WOOD[0], stroke_width=3) + spokes, -25, -9))


for step in range(4):
    foot = ellipse(0, 0, 40, 7, fill='#14200c', opacity=0.3)
    for name, tone, coat in (('hero', RED, '#e8e0d0'), ('host', tones('#d9a441'), '#6b4020'), ('dead', tones('#4d5a66'), '#33383f')):
        world(f'army_{name}{step:02}', 92, 72, use(foot + use(footman(step + 1, tone), -24, -6) + use(rider(step, tone, coat), 10, 0) +
                                                  use(footman(step + 2, tone), -32, 3), 46, 64))
    world(f'army_cart{step:02}', 92, 72, use(foot + wagon(step), 46, 64))
for country, (ribbon, character) in {0: ('hui', ''), 1: ('lan', '魏'), 2: ('lv', '蜀'), 3: ('hong', '吴'), 4: ('zi', '蛮'), 5: ('lan', ''),
                                     6: ('hong', ''), 7: ('lan', ''), 8: ('lv', ''), 9: ('hong', ''), 10: ('huang', '黄'),
                                     11: ('huang', ''), 13: ('huang', '黄'), 14: ('purple', '董'), 15: ('zi', ''),
                                     17: ('xinshili', '刘'), 18: ('xinshili', '袁'), 19: ('xinshili', '马')}.items():
    world(f'army_flag_{country}', 30, 66, banner(5, 62, 54, RIBBONS[ribbon], character, 3))
world('army_chosen', 104, 36, ellipse(52, 18, 47, 14, fill='#ffe38a', fill_opacity=0.3, stroke='#ffe38a', stroke_width=3, filter=shadow(0, 0, 1.5)))

# ---- around the map

for name, body, colour in (('small_map', emblems.chart(PAPER + ['#fffaf0']), '#1e6d55'), ('stratagems', emblems.fan(SILVER), '#5a2f86'),
                           ('provisions', things.grain_sack(things.RICE), '#8a5516'), ('hangup', emblems.swords(GOLD), '#7a2418'),
                           ('assistant', emblems.cog(GOLD), '#24508a'), ('personalToken', things.token(SILVER), '#24508a'),
                           ('officalToken', things.token(GOLD), '#7a2418')):
    world(f'btn_{name}', 78, 78, entry(body, colour))
world('map_title', 322, 44, plate(322, 44))
world('s_city', 10, 10, circle(5, 5, 4, fill='#fff', stroke='#1a0e08', stroke_width=1.4))
world('s_current', 18, 22, path('M9 21L3 10A7 7 0 1 1 15 10Z', fill=linear(GOLD[5], GOLD[3]), stroke=GOLD[0], stroke_width=1.2), circle(9, 7.5, 2.4, fill=GOLD[0]))
for name, (colour, character) in dict(capital_wei=COUNTRIES[1], capital_shu=COUNTRIES[2], capital_wu=COUNTRIES[3],
                                      capital_atk=('#8a5516', '城'), dynasty_boss=('#4d2470', '王')).items():
    thing(f's_{name}', 22, circle(30, 30, 27, fill=colour, stroke=BRONZE[5], stroke_width=4) + sign(character))
thing('s_fighting', 18, emblems.swords(RED))
thing('s_box', 18, things.chest(GOLD))
