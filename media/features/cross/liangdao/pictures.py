"""The grain road at dusk: convoys, robbers and loot."""
import emblems
from album import effect, picture
from effects import FIRE, GOLD as LIGHT, glow, swell
from features.quests.quest.pictures import plate, pressable, vista
from features.world.map.land import fir, leafy, peak
from landscape import *
from soldiers import GILT, LINE, figure, horse, limb, lit, pose, rounds, shape, troop
from things import GOLD, RICE, STEEL, WOOD, chest, grain_sack, halberd, war_helmet


def road(name, *more, **options):
    picture('jieliangdao', name, *more, **options)


# ---- the convoy

COAT, CLOTH = tones('#8a5330'), tones('#5f6f3c')


def wheel(x, turn, r=15):
    spokes = ''.join(f'M0 0L{r * math.cos(turn + i * math.tau / 6):.1f} {r * math.sin(turn + i * math.tau / 6):.1f}' for i in range(6))
    return use(circle(0, 0, r, fill='none', stroke=LINE, stroke_width=6) + circle(0, 0, r, fill='none', stroke=WOOD[4], stroke_width=3.4) +
               path(spokes, stroke=WOOD[4], stroke_width=2) + circle(0, 0, 3.4, fill=WOOD[5], stroke=LINE), x, -r - 1)


def sacks(tilt=0):
    sack = shape('M-13 0Q-17 -16 -8 -22Q-10 -27 -4 -28H4Q10 -27 8 -22Q17 -16 13 0Z', lit(RICE)) + limb([(-7, -22), (7, -22)], '#a8462c', 2)
    return ''.join(use(sack, x, y, angle=angle + tilt) for x, y, angle in ((-20, -26, -8), (0, -24, 4), (20, -26, 10), (-10, -42, -4), (11, -42, 6)))


def wagon(stance, tilt=0):
    body = (wheel(22, stance.gait) + limb([(-66, -30), (-30, -24)], WOOD[3], 3) + shape('M-34 -28H36L32 -16H-30Z', lit(WOOD)) + sacks(tilt) +
            wheel(-18, stance.gait))
    draught = use(horse(COAT, '#24150d', CLOTH, stance), -78, 0, flip=True)
    return ellipse(-30, 0, 80, 8, fill=radial((0, '#000', 0.4), (1, '#000', 0))) + draught + use(body, 0, stance.bob)


figure(402001, {'L_Idle': (5, [wagon(pose(wind=t)) for t in rounds(4)]),
                'L_Run': (14, [wagon(pose(pace=0.8, gait=t, wind=t, bob=-1.2 * abs(math.cos(t)))) for t in rounds(6)]),
                'L_Hurt': (8, [wagon(pose(wind=i, bob=-5 + 3 * i), tilt) for i, tilt in enumerate((14, -9, 4))])}, 150, 104, 16)
troop(201001, 'sword')


def ambush(turn):
    """Steel and fire among the sacks."""
    cut = path('M-70 0Q0 -34 70 0Q0 -14 -70 0Z', fill=linear(LIGHT[2], '#fff', LIGHT[1], angle=0))
    return glow(200, FIRE, round(swell(turn), 2), 0.9) + ''.join(
        use(cut, 100, 104, 0.7 + 0.5 * age, angle, opacity=round(swell(age), 2))
        for angle, start in ((-32, 0), (28, 0.2), (-80, 0.42)) if 0 < (age := (turn - start) / 0.5) < 1)


effect(252, {'L': (200, ambush)}, count=12, fps=20, folder='skill')

# ---- the pass


def pass_at_dusk():
    """The road, from the upper right to the lower left."""
    dice = random.Random(8)
    way = 'M1272 60Q1080 100 940 190T640 340T330 500T0 640'
    things = []
    for _ in range(90):
        x, y = dice.uniform(0, 1272), dice.uniform(120, 666)
        off = y - (760 - x * 0.545)  # distance from the road; positive below it
        if abs(off) > 95 and not (x > 960 and y > 470) and not (x < 620 and y < 170):
            things.append((y, use(dice.choice([fir('#15251f', '#3a5a44'), leafy(2, '#1c2a1a', '#3f5630', '#8a8a48'), leafy(6, '#5a3414', '#a8702c', '#e0b050')]),
                                  x, y, dice.uniform(1.3, 2.2))))
    rocks = [(y, use(peak(seed, '#8f8468', '#3d4a40'), x, y, size)) for seed, (x, y, size) in enumerate(
        ((120, 190, 1.5), (330, 150, 1.3), (520, 130, 1.0), (700, 120, 1.1)))]
    track = ''.join(path(way, fill='none', stroke=colour, stroke_width=wide, stroke_linecap='round', opacity=opacity)
                    for colour, wide, opacity in (('#2a2414', 118, 0.5), ('#8f7446', 104, 1), ('#b2935c', 84, 1)))
    ruts = ''.join(path(way, fill='none', stroke='#6e5632', stroke_width=5, transform=f'translate({dx} {dy})', opacity=0.6) for dx, dy in ((-10, -16), (10, 18)))
    return (rect(0, 0, 1272, 666, fill=linear('#3d3a52', '#a85f42', '#56603a', '#38442a')) + sun(1010, 40, 26) +
            range_(1272, 170, 150, 5, '#4a4560', '#a8694a') + rect(0, 150, 1272, 516, fill=linear((0, '#5f6a3c', 0), (0.1, '#5f6a3c'), (1, '#2f3c22'))) +
            rect(0, 150, 1272, 516, fill='#000', opacity=0.25, filter=wash('.01 .02', 4, 6, 3.2, -1.6)) + track + ruts +
            path(way, fill='none', stroke='#3d2f18', stroke_width=84, opacity=0.22, filter=wash('.05 .05', 3, 4, 3, -1.4)) +
            ''.join(body for _, body in sorted(things + rocks, key=lambda thing: thing[0])) +
            mist(1272, 130, 90, '#e0a070', 0.35, 3) + rect(0, 0, 1272, 666, fill=radial((0.5, '#120806', 0), (1, '#120806', 0.55), r=0.75)))


picture('backgrounds', 'liangdaoScreen', 1272, 666, pass_at_dusk())
road('ground', 150, 56, ellipse(75, 28, 74, 27, fill=radial((0, '#1c1408', 0.55), (0.7, '#1c1408', 0.3), (1, '#1c1408', 0))))
road('liangche', 190, 110, use(wagon(pose()), 134, 98))
road('screentextbg', 560, 128, rect(0, 0, 560, 128, 10, fill=linear((0, '#140b0a', 0.86), (0.8, '#140b0a', 0.7), (1, '#140b0a', 0), angle=0)),
     rect(0, 6, 3, 116, fill=BRONZE[4]))

# ---- the windows

road('bg', 1134, 580, vista(1134, 580, ('#241a2c', '#7a3a2c', '#d98a4a'), '#2a1a12', 12, True), rect(0, 0, 1134, 580, fill='#140806', opacity=0.35))
for number_, (thing, colour) in enumerate(((war_helmet(STEEL), '#27407a'), (halberd(GOLD), '#7a2418'), (emblems.torch(tones('#e8882c')), '#574640'),
                                          (emblems.drum(tones('#c23a24')), '#3d1d60')), 1):
    road(f'army{number_}', 92, 92, plate(92, 92, radial(tones(colour)[4], tones(colour)[1]), 2.4, 8), use(thing, 10, 10, 1.2))
road('bonusbg', 544, 377, path(box_path(0, 0, 544, 377, 12), fill='#070302'), path(box_path(2, 2, 540, 373, 11), fill=radial('#8a3a22', '#3a1410', '#1c0a08', y=0.35, r=0.8)),
     use(glow(300, LIGHT, 0.5, 0.9), 190, 32), path(ring(1, 1, 542, 375, 3, 12), fill=BRONZE[4], fill_rule='evenodd'))
fade = linear((0, '#7a2418', 0), (0.25, '#7a2418', 0.95), (0.75, '#7a2418', 0.95), (1, '#7a2418', 0), angle=0)
road('infobg', 370, 66, rect(0, 2, 370, 62, fill=fade))
for number_, sacks_ in enumerate((1, 2, 3), 1):
    road(f'info{number_}', 60, 60, *(use(grain_sack(RICE), x, y, 0.9 - 0.16 * number_) for x, y in ((4, 8), (26, 14), (14, -2))[:sacks_]))
road('bonus', 60, 60, use(emblems.cart(GOLD)))
pressable('jieliangdao', 'box', 108, 108, use(chest(GOLD), 0, 0, 1.8))
