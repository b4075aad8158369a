"""Gold, and the backgrounds of its offers."""
from album import picture
from buildings import lantern
from buttons import GOLD_LEAF, VERMILION
from currencies import AZURE, CRIMSON, PURPLE
from emblems import parcel, purse, scales
from features.quests.quest.pictures import DUSK, aglow, roundel, vista
from features.shops.sacrifice.pictures import framed_card
from frames import cast
from heroes import character, half_picture, portrait
from items import tray
from scenes import hall_of_shadows
from style import *
from things import GOLD, WOOD, chest, coins, crystal, gleam, ingot, ticket


def pile(rows):
    """Ingots in a pyramid, 150 x 120."""
    size = 1.5 / (0.55 + 0.45 * rows)
    ingots = ''.join(use(ingot(GOLD), 75 + (i - count / 2) * 44 * size - 8 * size, 66 - 30 * size + ((count - 1) - (rows - 1) / 2) * 21 * size, size)
                     for count in range(1, rows + 1) for i in range(count))
    return ellipse(75, 62, 74, 58, fill=radial((0, '#ffb060', 0.25 + 0.07 * rows), (1, '#ffb060', 0))) + ingots + gleam(92, 40, 3 + rows)


def festive(w, h, sky, seed):
    lanterns = ''.join(path(f'M{x} 0V{y - 12}', stroke='#1a0c08', stroke_width=2) + lantern(x, y, 14) for x, y in ((60, 44), (120, 28), (w - 190, 30)))
    return vista(w, h, sky, '#1c1216', seed) + lanterns


def card(tone, *emblem):
    return (cast(box_path(6, 6, 188, 118, 12), tone, 2, 3) + cast(ring(14, 14, 172, 102, 2, 8), GOLD_LEAF, 1) +
            use(cloud(22), 34, 96) + use(cloud(22), 166, 36, flip=True) + ''.join(emblem))


for rows in range(1, 7):
    picture('backgrounds', f'very_pile{rows}', 150, 120, pile(rows))
picture('backgrounds', 'goldshop', 1135, 662, hall_of_shadows(1135, 662), use(pile(6), -20, 420, 2.4), use(pile(5), 800, 430, 2.3),
        rect(0, 0, 1135, 662, fill='#0c0504', opacity=0.5))
for number, tone in enumerate((CRIMSON, AZURE, PURPLE), 90001):
    picture('itemImage', number, 90, 90, aglow(90, purse(tone)))
for number, colour in ((1, BRONZE[2]), (2, GOLD[4])):
    picture('global', f'sc-fanye{number}', 30, 30, circle(15, 15, 4 + 2 * number, fill=colour, stroke=INK[0]))
portrait(20225)
picture('characterHalfImage', 30400, 503, 473, half_picture(character(20038)))

picture('windowVery', 'very_bj', 580, 520, framed_card(580, 520, '#a8483a', use(pile(5), 250, 110, 1.7), use(card(VERMILION, use(pile(1), 32, 6, 0.9)), 90, 170, 1, -10)))
picture('windowVery', 'gift_parcel', 250, 250, aglow(250, parcel(CRIMSON)))


def knot():
    """A red knot for luck on its cord, 60 x 220."""
    return (path('M30 0V130', stroke='#c4301f', stroke_width=3) +
            ''.join(use(cast(ring(-size, -size, 2 * size, 2 * size, 4, 4), VERMILION, 1.4), 30, 76, 1, 45) for size in (20, 13, 6)) +
            ''.join(path(f'M30 132Q{30 + dx} 150 {30 + dx} 214', stroke='#c4301f', stroke_width=2, fill='none') for dx in range(-9, 10, 3)) +
            circle(30, 130, 6, fill=GOLD[4]))


picture('windowVery', 'zhongguojie', 60, 220, knot())

picture('tehui', 'title_bg', 920, 62, rect(0, 0, 920, 62, 6, fill=linear('#1c0e0a', '#7a2418', angle=0)), cast(ring(0, 0, 920, 62, 2, 6), BRONZE, 1))
picture('tehui', 'xia_jiantou', 16, 12, path('M1 1H15L8 11Z', fill=GOLD[5]))
picture('discountBuy', 'temporary_shop_bg', 1101, 564, festive(1101, 564, DUSK, 14))
picture('discountBuy', 'locked_box', 220, 220, aglow(220, chest(WOOD)))
picture('discountShop', 'discount_seal', 84, 84, roundel(84, ''))
picture('discountShop', 'titleTask', 84, 84, roundel(84, scales(GOLD)))
picture('superBuy', 'ticket', 60, 60, ticket(CRIMSON))

picture('weeklyCard', 'weekly_bg', 904, 620, festive(904, 620, DUSK, 17))
for name, colour in (('LeXiangBanDiBan', '#2f9d7a'), ('DianCangBanDiBan', '#c8402a')):
    picture('weeklyCard', name, 400, 470, framed_card(400, 470, colour, rect(4, 12, 392, 52, fill=colour, opacity=0.55), use(cloud(24), 40, 40), use(cloud(24), 360, 40, flip=True)))
picture('newyuexianghaoli', 'yuexianghaolidiban', 1024, 544, festive(1024, 544, ('#10142c', '#2c2c54', '#8a5a5a'), 23),
        circle(330, 170, 110, fill=radial((0, '#fff2cc', 0.5), (1, '#fff2cc', 0))), circle(330, 170, 58, fill='#fbeec8'))
picture('newyuexianghaoli', 'yuekadaitu', 220, 150, use(card(VERMILION, circle(100, 64, 44, fill='#fbeec8', opacity=0.9), use(pile(1), 32, 8, 0.9)), 2, 24, 1, -7))
picture('newyuexianghaoli', 'jinbitubiao', 130, 104, use(pile(3), 0, 0, 130 / 150))
picture('zhigou', 'zhigou_bg', 1104, 564, festive(1104, 564, DUSK, 29))
picture('zhigou', 'pack_bg', 250, 420, framed_card(250, 420, '#c8402a', circle(125, 132, 110, fill=radial((0, '#ffb060', 0.5), (1, '#ffb060', 0)))))
picture('premiumDiamond', 'diamond_bg', 978, 620, vista(978, 620, ('#0c1430', '#1c3c64', '#4a86a8'), '#0c1420', 33),
        use(crystal(AZURE), 120, 8, 1.2, -12), use(crystal(PURPLE), 60, 26, 0.8), use(crystal(AZURE), 770, 4, 1.1, 14))
