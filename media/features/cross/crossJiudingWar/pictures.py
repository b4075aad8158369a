"""The war of the nine urns: its bronze, and the ground of its windows."""
import emblems
import things
from album import PICTURES, picture
from entries import entry
from features.quests.quest.pictures import band, flanks, plate, pressable, roundel, vista
from frames import cast, inner_shadow
from landscape import *
from scenes import brazier
from things import GOLD, SILVER, WOOD


def war(name, width, height, *parts, **more):
    picture('crossJiudingWar', name, width, height, *parts, **more)


def urns(count, step, scale=1.0):
    return ''.join(use(emblems.cauldron(BRONZE), step * i, 0, scale) for i in range(count))


def scroll_ground(width, height):
    """Paper on a lacquered board, for long texts."""
    return (path(box_path(0, 0, width, height, 10), fill='#120806', opacity=0.9) +
            path(box_path(10, 10, width - 20, height - 20, 4), fill=linear(PAPER[5], PAPER[4], PAPER[3]), filter=grain(0.5, 0.14)) +
            path(box_path(18, 18, width - 36, height - 36, 4), fill='none', stroke=PAPER[1], stroke_width=1.2, opacity=0.7) +
            cast(ring(1, 1, width - 2, height - 2, 4, 10), BRONZE, 2))


war('jiudingTitle', 600, 92, band(600, 92), flanks(600, 92, 420), use(emblems.cauldron(BRONZE), 44, 14, 1.1), use(emblems.cauldron(BRONZE), 490, 14, 1.1))
war('ruleBg', 800, 450, scroll_ground(800, 450))
war('ruleCountdownBg', 440, 44, band(440, 44, '#2a110d'))
pressable('crossJiudingWar', 'rewardBtn', 72, 72, roundel(72, things.chest(GOLD)))
pressable('crossJiudingWar', 'btn_jiudingShop', 72, 72, roundel(72, things.coins(GOLD)))

war('cityBg', 310, 360, group(
    vista(310, 360, ('#2b3a4a', '#a8704c', '#f2c88a'), '#33241e', 9, True), use(wall(330, 70, 26), 160, 318), use(gate(190, '城'), 155, 330),
    rect(0, 318, 310, 42, fill=linear('#5a3a22', '#2a150c')), clip_path=define('clipPath', path(box_path(2, 2, 306, 356, 8)))),
    cast(ring(0.5, 0.5, 309, 359, 3, 8), BRONZE, 1.6))
war('cityBar', 560, 48, band(560, 48, '#4a1d15'))
war('cityBg2', 560, 150, plate(560, 150, linear('#3a1a12', '#1e0d09')))
pressable('crossJiudingWar', 'maxLevelBtn', 44, 44, roundel(44, emblems.ladder(WOOD)))
war('jiantouBig', 44, 28, cast('M2 10H24V2L42 14L24 26V18H2Z', GOLD, 2, 1))
war('destroyStageBg', 900, 340, plate(900, 340, linear('#4a1d15', '#24100c')), inner_shadow(3, 3, 894, 334, 24, 6, 0.6),
    use(emblems.cauldron(BRONZE), 640, 20, 0.9), flanks(1330, 100, 120))

war('donateBg', 320, 440, plate(320, 440, radial('#7a4a2c', '#3a1a12', '#160906', y=0.4, r=0.8)), use(brazier(0, 0), 56, 400), use(brazier(0, 0), 264, 400))
war('flagBg', 176, 200, ellipse(60, 190, 44, 8, fill='#000', opacity=0.5, filter=blur(3)), banner(60, 190, 176, '#8c1f16', '鼎', 6),
    cast('M57.5 4H62.5V184H57.5Z', GOLD, 1), cast('M36 192L46 180H74L84 192Z', BRONZE, 1.6), circle(60, 6, 6, fill=radial('#fffbe0', '#ffc04a', '#a8521a')))
war('shopBg', 360, 540, plate(360, 540, radial('#8a5a34', '#43200f', '#160906', y=0.42, r=0.8)),
    *(group(rect(16, y, 328, 8, fill=linear(WOOD[4], WOOD[2])), *(use(thing, 26 + i * 64, y - 46, 0.8) for i, thing in enumerate(row)))
      for y, row in ((190, (emblems.jar(GOLD), things.chest(WOOD), emblems.cauldron(BRONZE), emblems.jar(SILVER), things.scroll(GOLD))),
                     (290, (things.scroll(GOLD), emblems.jar(WOOD), emblems.cup(SILVER), things.chest(GOLD), emblems.jar(GOLD))))))
war('kingNameBg', 292, 68, band(292, 68))
war('timeBg', 604, 46, band(604, 46))
if ('backgrounds', 'crossTournamentBg') not in PICTURES:
    picture('backgrounds', 'crossTournamentBg', 1280, 720, vista(1280, 720, ('#101826', '#3a2c3c', '#a8603c'), '#1a1014', 33, True),
            army(1280, 690, 40, 9, '#0e0806', light='#8a4a2a'), rect(0, 0, 1280, 720, fill='#100604', opacity=0.5))

# The menu over the map.
for index, (thing, colour) in enumerate(((things.book(GOLD, '规'), '#27407a'), (things.chest(GOLD), '#7a2418'), (things.coins(GOLD), '#8a5516'),
                                         (emblems.slips(tones('#2f8f46')), '#1e6d55'), (emblems.cart(GOLD), '#5a2f86')), 1):
    picture('global', f'jiudingMenu{index}', 78, 78, entry(thing, colour))
