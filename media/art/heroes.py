"""Portraits of heroes and lords, combined from a few types of faces and clothes. The id of the portrait determines the
variation."""
from album import PICTURES, picture
from attributes import *
from landscape import wash

IRON, BLACK_IRON, SILVERED, GOLDEN, BRONZED, GREENED, BLUED = (
    tones(c) for c in ('#7d8b98', '#4a4e58', '#c9d2d8', '#d8a43a', '#a06a36', '#4f7d56', '#44688f'))
METALS = (IRON, BLACK_IRON, SILVERED, GOLDEN, BRONZED, GREENED, BLUED)
CLOTHS = ('#8c1f16', '#3b6ea5', '#2f6b3f', '#6a3b80', '#b06a24', '#4b6474', '#2b2b3a', '#a03c52')


def edge_light(colour='#ffb870', amount=0.75):
    """A low sun behind the shoulder: a warm line down the shaded side."""
    return filter_(tag('feOffset', in_='SourceAlpha', dx=-4, dy=2, result='moved'),
                   tag('feComposite', in_='SourceAlpha', in2='moved', operator='out', result='edge'),
                   tag('feGaussianBlur', in_='edge', stdDeviation=1.3, result='soft'),
                   tag('feFlood', flood_color=colour, flood_opacity=amount),
                   tag('feComposite', in2='soft', operator='in'),
                   tag('feComposite', in2='SourceAlpha', operator='in', result='light'),
                   tag('feMerge',
                       tag('feMergeNode', in_='SourceGraphic') + tag('feMergeNode', in_='light')),
                   margin=0.02)


def layers(skin=0, hair=0, shape='man', head='helmet', body='armour', facial='', metal=IRON, cloth=CLOTHS[0],
           age=0, angry=True, thick=6, scar=False, feathers=False, style=0, iris='#5a2f16', trim='#c99a3c',
           hat=None, marks=(), weapon=None, ground=None, lions=True, build=1.0, eyes=1):
    """What lies behind a half-length figure, its trunk and its head, in a space 500 wide and 474 high. build is the width
    of the head and, in a robe, of the shoulders."""
    hair, woman = HAIRS[hair], shape == 'woman'
    outline = {'man': MAN, 'broad': BROAD, 'woman': WOMAN}[shape]
    wide = 1.04 if woman else 1.14 * (build if body == 'robe' else min(build, 1))  # a cloak fills the picture
    trunk = f'translate(250 268) scale({wide:.3f} 1.14) translate(-250 -300)'
    skull = f'translate(250 262) scale({build} {1.5 - build / 2 if build < 1 else 1}) translate(-250 -262)'
    hat = hat or cloth
    crown = {
        'helmet': lambda: helmet(metal, GILT, hat), 'topknot': lambda: topknot(hair),
        'cap': lambda: scholar_cap(hair, hat), 'headband': lambda: headband(hair, hat),
        'feathers': lambda: feather_crown(hair), 'crown': lambda: ruler_crown(hair),
        'lady': lambda: lady_hair(hair, style) + locks(hair), 'hood': lambda: hood(hair, hat),
        'turban': lambda: turban(hair, hat), 'bald': lambda: bald(hair, SKINS[skin]),
        'straw': lambda: straw_hat(hair, hat), 'official': lambda: official_hat(hair, hat),
        'lion': lambda: lion_helmet(metal, hat), 'horns': lambda: horned_helmet(metal, hat),
        'wings': lambda: winged_helmet(metal, hat), 'tribal': lambda: tribal_crown(hair)
    }[head]()
    flows = woman or head in ('headband', 'feathers', 'turban', 'tribal')
    return (WEAPONS.get(weapon, '') + group(cape(cloth) if body == 'armour' else '', transform=trunk) +
            group(long_hair(hair) if flows else '', transform=skull),
            group(neck(SKINS[skin], woman), transform=skull) + group(
                armour(metal, GILT, cloth, lions and not woman) if body == 'armour' else robe(
                    cloth, trim=trim, woman=woman),
                fan(SKINS[skin], cloth, trim) if feathers else '', transform=trunk),
            group(face(outline, SKINS[skin], hair, woman, age, angry, iris, thick, scar, eyes),
                  *(MARKS[mark] for mark in marks), beard(facial, hair), crown, transform=skull))


def figure(light=True, **look):
    return group(*layers(**look), filter=edge_light() if light else None)


WEI, SHU, WU = '#27407a', '#2f6b3f', '#8c1f16'
SAGE = dict(body='robe', angry=False, thick=4)
LADY = dict(skin=4, shape='woman', head='lady')

# Well-known heroes have an individual appearance.
# yapf: disable
KNOWN = {
    20001: dict(build=1.05, skin=1, head='official', body='robe', cloth='#2b2b3a', hat='#7d1f1a', facial='short',
                age=1, marks=['fur'], weapon='sword', ground=WEI),  # Cao Cao
    20029: dict(head='topknot', body='robe', cloth=SHU, facial='goatee', angry=False, weapon='sword'),  # Liu Bei
    20003: dict(build=0.91, skin=4, hair=2, head='official', body='robe', cloth='#4a2c6a', hat='#241a34',
                facial='goatee', thick=4, iris='#c99a3c', age=1),  # Sima Yi
    20004: dict(build=1.16, skin=2, shape='broad', head='crown', body='robe', cloth='#5a1c48', facial='full',
                thick=10, age=1, marks=['fur']),  # Dong Zhuo
    20005: dict(hair=4, head='crown', body='robe', cloth='#7d1f1a', facial='short', thick=5, iris='#3c9a6a',
                weapon='sword'),  # Sun Quan
    20006: dict(eyes=0.8, skin=3, head='hood', facial='long', cloth=SHU, metal=GREENED, thick=8, weapon='glaive',
                ground='#b0862c'),  # Guan Yu
    20007: dict(build=1.12, eyes=1.5, skin=2, shape='broad', head='headband', facial='full', metal=BLACK_IRON,
                thick=11, weapon='serpent'),  # Zhang Fei
    20008: dict(head='wings', metal=SILVERED, cloth='#3b6ea5', hat='#f0ece4', weapon='spear'),  # Zhao Yun
    20009: dict(skin=4, head='lion', metal=SILVERED, cloth='#2f7f86', hat='#c4301f', weapon='spear'),  # Ma Chao
    20010: dict(skin=1, head='topknot', metal=BLUED, cloth=WEI, facial='short', thick=8, marks=['eyepatch'],
                weapon='glaive'),  # Xiahou Dun
    20011: dict(skin=1, head='horns', metal=BLUED, cloth='#4a3a8a', facial='moustache', weapon='axe'),  # Zhang Liao
    20012: SAGE | dict(build=0.94, head='cap', cloth='#dfe3dc', hat='#4b6474', trim='#3b5a6a', facial='goatee',
                       feathers=True, ground='#3c7a78'),  # Zhuge Liang
    20013: dict(build=0.96, skin=1, head='feathers', metal=BLACK_IRON, thick=8, iris='#b3261e', weapon='halberd'),  # Lü Bu
    20014: LADY | dict(body='robe', cloth='#b8475e', angry=False, marks=['veil', 'petal']),  # Diaochan
    20015: dict(build=1.15, eyes=1.2, skin=1, shape='broad', head='turban', hat='#6b4a2c', metal=BRONZED, cloth=WEI,
                thick=9, marks=['tiger'], weapon='mace'),  # Xu Chu
    20016: dict(skin=2, hair=1, head='turban', hat='#c4301f', metal=BRONZED, cloth='#1f6a7a', scar=True,
                marks=['bells'], weapon='sword'),  # Gan Ning
    20017: dict(skin=1, head='wings', metal=GOLDEN, cloth=WU, facial='short', weapon='bow'),  # Taishi Ci
    20018: SAGE | dict(build=0.95, skin=0, hair=1, head='cap', cloth='#d9642a', hat='#b3261e', weapon='sword'),  # Lu Xun
    20019: dict(skin=1, head='hood', hat='#ece8e0', cloth='#ece8e0', facial='moustache', weapon='spear', ground=WU),  # Lü Meng
    20020: dict(hair=4, head='headband', hat='#e9ac35', metal=GOLDEN, cloth=WU, thick=7, marks=['tiger'],
                weapon='spear'),  # Sun Ce
    20021: LADY | dict(body='robe', cloth='#3b6ea5', angry=False, style=2, marks=['petal']),  # Da Qiao
    20022: LADY | dict(hair=1, body='robe', cloth='#58a05a', angry=False, style=1),  # Xiao Qiao
    20023: LADY | dict(hair=4, head='headband', metal=GOLDEN, cloth='#a5341f', weapon='bow'),  # Sun Shangxiang
    20024: SAGE | dict(build=1.1, skin=2, head='straw', cloth='#5a6a3a', hat='#3a3a48', facial='short', thick=8,
                       weapon='staff'),  # Pang Tong
    20025: dict(hair=1, head='headband', hat=SHU, metal=GREENED, cloth='#2f7f66', thick=5, weapon='spear'),  # Jiang Wei
    20026: dict(build=1.07, skin=3, head='horns', metal=BLACK_IRON, cloth='#4a5a24', facial='full', thick=9,
                weapon='glaive'),  # Wei Yan
    20027: dict(build=1.08, metal=GOLDEN, cloth='#b0862c', hat='#f0ece4', facial='moustache', angry=False, age=1,
                marks=['fur'], weapon='sword'),  # Yuan Shao
    20028: SAGE | dict(build=0.93, hair=3, head='bald', cloth='#7a8a6a', facial='long', age=2, thick=8,
                       weapon='gourd'),  # Hua Tuo
    20002: dict(build=1.1, eyes=1.3, skin=2, shape='broad', head='tribal', metal=BRONZED, cloth='#6a4a1c',
                facial='full', thick=10, marks=['paint', 'tiger'], weapon='axe'),  # Meng Huo
    20030: dict(build=0.92, skin=1, hair=2, head='turban', hat='#f0c52c', body='robe', cloth='#c99a1c',
                facial='long', age=1, marks=['sigil'], weapon='staff', ground='#4a3a5a'),  # Zhang Jiao
    20031: SAGE | dict(build=0.94, skin=0, head='headband', hat='#8fa6e0', cloth='#3a4a8a', marks=['fur']),  # Guo Jia
    20032: dict(build=0.95, skin=1, hair=3, metal=BRONZED, cloth='#b06a24', facial='long', age=2, thick=7,
                weapon='bow'),  # Huang Zhong
    20033: dict(build=1.1, skin=2, hair=3, shape='broad', head='headband', cloth=WU, facial='full', age=2, thick=9,
                scar=True, weapon='mace'),  # Huang Gai
    20036: SAGE | dict(build=0.95, head='official', cloth='#5a7ab0', hat='#1c2440', facial='moustache'),  # Xun Yu
    20037: SAGE | dict(build=1.1, skin=1, shape='broad', head='cap', cloth='#9a5a2c', hat='#5a2a1c', facial='short',
                       thick=6),  # Lu Su
    20038: dict(build=0.96, skin=0, head='topknot', metal=SILVERED, cloth='#b3261e', facial='moustache',
                angry=False, thick=6, marks=['fur'], weapon='sword'),  # Zhou Yu
    20039: dict(build=0.93, skin=1, hair=2, head='turban', hat='#5a7a4a', cloth='#5a6a4a', facial='goatee', age=1,
                weapon='spear'),  # Liao Hua
    20104: dict(build=1.12, eyes=1.25, skin=2, shape='broad', head='bald', metal=BLACK_IRON, cloth='#2b2b3a',
                facial='short', thick=11, scar=True, weapon='halberd', ground=WEI),  # Dian Wei
    20117: LADY | dict(body='robe', cloth='#c9803a', angry=False, style=1),  # the innkeeper of the post house

    # The rulers of the three countries, and the lords whom a player can be.
    20314: dict(head='crown', body='robe', cloth=SHU, facial='goatee', angry=False),
    20317: dict(build=1.05, skin=1, head='crown', body='robe', cloth=WEI, facial='short', age=1, marks=['fur']),
    20353: dict(build=0.97, hair=4, head='crown', body='robe', cloth=WU, facial='short', iris='#3c7a5a'),
    30076: dict(build=1.05, skin=1, head='crown', cloth=WEI, metal=BLUED, facial='short', age=1),
    30079: dict(head='crown', cloth=SHU, metal=GREENED, facial='goatee'),
    30082: dict(build=0.97, hair=4, head='crown', cloth=WU, metal=GOLDEN, facial='short', iris='#3c7a5a'),
    100001: dict(build=1.07, skin=1, shape='broad', metal=BLACK_IRON, cloth=WU, facial='short', thick=8),
    100002: dict(head='topknot', metal=SILVERED, cloth='#3b6ea5'),
    100003: dict(head='cap', body='robe', cloth='#6a3b80', angry=False, thick=5, feathers=True),
    100004: LADY | dict(metal=SILVERED, cloth='#a5341f', style=2),
    100005: LADY | dict(body='robe', cloth='#2f7f86', angry=False, style=1),
    100006: LADY | dict(body='robe', cloth='#8a4aa0', angry=False, style=2),
    100007: LADY | dict(metal=GOLDEN, cloth='#3b6ea5', angry=False),
}
# yapf: enable


def character(identity):
    """Returns the appearance of a hero, which depends only on the id."""
    if identity in KNOWN:
        return KNOWN[identity]
    dice = random.Random(identity)
    cloth = dice.choice(CLOTHS)
    if dice.random() < 0.16:
        return dict(skin=4, shape='woman', head='lady', body=dice.choice(
            ('armour', 'robe')), metal=dice.choice(METALS), cloth=cloth, angry=dice.random() < 0.4,
                    style=dice.randrange(3), hair=dice.choice((0, 0, 1)))
    age = dice.choice((0, 0, 0, 1, 2))
    look = dict(
        skin=dice.choice((0, 0, 1, 1, 2)), hair=dice.choice((2, 3)) if age == 2 else dice.choice(
            (0, 0, 1)), age=age, cloth=cloth, metal=dice.choice(METALS), lions=False,
        facial=dice.choice(('', '', 'goatee', 'short', 'long', 'full') if not age else ('goatee', 'short',
                                                                                        'long')))
    if dice.random() < 0.3:
        return look | dict(head=dice.choice(('cap', 'topknot', 'official')), body='robe', angry=False,
                           thick=dice.randint(4, 5), feathers=dice.random() < 0.4, build=dice.choice(
                               (0.94, 0.97, 1.03)))
    shape = dice.choice(('man', 'broad')) if look['facial'] in ('full', 'short') else 'man'
    return look | dict(
        shape=shape, head=dice.choice(
            ('helmet', 'helmet', 'topknot', 'headband', 'turban', 'hood', 'horns', 'wings')),
        thick=dice.randint(6, 9), scar=dice.random() < 0.15,
        build=dice.choice((1.04, 1.08, 1.12) if shape == 'broad' else (0.95, 0.98, 1.02)))


def backdrop(cloth, size=100):
    tone = tones(cloth)
    return rect(0, 0, size, size, fill=radial(mix(
        tone[4], '#d8b98a', 0.35), tone[2], tone[0], x=0.36, y=0.36, r=0.8)) + rect(
            0, 0, size, size, fill='#f0d9b0', opacity=0.16, filter=wash('.03 .05', 3, 4, 3, -1.4))


BARE = dict(weapon=None, feathers=False, lions=False)  # for a head: their halves would be seen beside the chin


def head_picture(look, size=100):
    """From the hat to the chin. A circular cut must not remove either."""
    return backdrop(look.get('ground') or look.get('cloth', CLOTHS[0]), size) + use(
        figure(**look | BARE, light=False), -32.5 * size / 100, -1 * size / 100, 0.33 * size / 100)


FADES_OUT = define('mask', rect(-100, -100, 703, 573, fill=linear('#ffffff', '#000000', box=(0, 408, 0, 470))))


def half_picture(look):
    """A half-length picture. In most windows its lower edge is visible."""
    return group(use(figure(**look), 24, 44, 0.912), mask=FADES_OUT)


def portrait(identity):
    """Adds the portraits of a hero, unless they exist. Features call this for heroes that the list below does not
    contain."""
    look = character(identity)
    kind = 'character' if identity > 99999 else 'hero'
    if (kind + 'HeadImage', str(identity)) in PICTURES:
        return
    picture(kind + 'HeadImage', identity, 100, 100, head_picture(look))
    picture(kind + 'HalfImage', identity, 503, 473, half_picture(look))


for identity in sorted({*KNOWN, *range(20001, 20041), *range(20100, 20110), 20045, 20054, 20058, 20062, 20064, 20074, 20128, 20151, 20167, 20175, 20192, 30045, 20234, 20222, 20221, 20307, 20124, 20172, 20186, 20321, 30001, 30046, 30400}):
    portrait(identity)

# A silhouette for heroes with an unknown id.
shadow = group(figure(light=False), filter=filter_(
    tag('feFlood', flood_color='#1c100b', flood_opacity=0.9), tag('feComposite', in2='SourceAlpha', operator='in'), margin=0))
for kind in ('hero', 'character'):
    picture(kind + 'HeadImage', 'unknown', 100, 100, backdrop('#7a6450'), use(shadow, -11, 8, 0.245))
    picture(kind + 'HalfImage', 'unknown', 503, 473, group(use(shadow, 24, 44, 0.912), mask=FADES_OUT))
    picture(kind + 'BattleImage', 'unknown', 132, 98, use(shadow, -9, -2, 0.3))
