"""Portraits of heroes and lords: a few types of face and dress, varied by the number of the portrait."""
from album import picture
from landscape import wash
from wardrobe import *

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
           age=0, angry=True, thick=6, scar=False, feathers=False, style=0, iris='#5a2f16', trim='#c99a3c'):
    """What lies behind a half-length figure, its trunk and its head, in a space 500 wide and 474 high."""
    hair, woman = HAIRS[hair], shape == 'woman'
    outline = {'man': MAN, 'broad': BROAD, 'woman': WOMAN}[shape]
    trunk = 'translate(250 268) scale(1.14) translate(-250 -300)'
    neck, visage = face(outline, SKINS[skin], hair, woman, age, angry, iris, thick=thick, scar=scar)
    crown = {
        'helmet': lambda: helmet(metal, GILT, cloth), 'topknot': lambda: topknot(hair),
        'cap': lambda: scholar_cap(hair, cloth), 'headband': lambda: headband(hair, cloth),
        'feathers': lambda: feather_crown(hair), 'crown': lambda: ruler_crown(hair),
        'lady': lambda: lady_hair(hair, style) + locks(hair)
    }[head]()
    return (group(cape(cloth) if body == 'armour' else '', transform=trunk) +
            (long_hair(hair) if woman or head in ('headband', 'feathers') else ''), neck + group(
                armour(metal, GILT, cloth) if body == 'armour' else robe(cloth, trim=trim),
                fan() if feathers else '', transform=trunk), visage + beard(facial, hair) + crown)


def figure(light=True, **look):
    return group(*layers(**look), filter=edge_light() if light else None)


# Those whom everyone knows look like themselves.
KNOWN = {
    20001:
        dict(skin=1, head='crown', body='robe', cloth='#2b2b3a', facial='short', age=1), 20002:
            dict(skin=0, head='topknot', body='robe', cloth='#2f6b3f', facial='goatee', angry=False), 20005:
                dict(skin=0, head='crown', body='robe', cloth='#7d1f1a', facial='goatee', angry=False,
                     thick=5), 20006:
                         dict(skin=3, head='cap', facial='long', cloth='#2f6b3f', metal=GREENED, thick=8),
    20007:
        dict(skin=2, shape='broad', head='headband', facial='full', metal=BLACK_IRON, thick=10), 20008:
            dict(skin=0, metal=SILVERED, cloth='#3b6ea5'), 20012:
                dict(head='cap', body='robe', cloth='#4b6474', facial='goatee', angry=False, thick=4,
                     feathers=True), 20013:
                         dict(skin=1, head='feathers', metal=BLACK_IRON),
    20014:
        dict(skin=4, shape='woman', head='lady', body='robe', cloth='#b8475e', angry=False), 20023:
            dict(skin=4, shape='woman', head='lady', metal=GOLDEN, cloth='#a5341f', style=1), 20032:
                dict(skin=1, hair=3, metal=BRONZED, cloth='#b06a24', facial='long', age=2, thick=7), 20038:
                    dict(skin=0, head='topknot', metal=BLUED, cloth='#8c1f16', angry=False), 20104:
                        dict(skin=2, shape='broad', head='topknot', metal=BLACK_IRON, cloth='#2b2b3a',
                             facial='short', thick=8, scar=True), 20314:
                                 dict(skin=0, head='crown', body='robe', cloth='#2f6b3f', facial='goatee',
                                      angry=False),
    20317:
        dict(skin=1, head='crown', body='robe', cloth='#27407a', facial='short', age=1), 20353:
            dict(skin=0, hair=4, head='crown', body='robe', cloth='#8c1f16', facial='short',
                 iris='#3c7a5a'), 30076:
                     dict(skin=1, head='crown', cloth='#27407a', metal=BLUED, facial='short', age=1), 30079:
                         dict(skin=0, head='crown', cloth='#2f6b3f', metal=GREENED, facial='goatee'), 30082:
                             dict(skin=0, hair=4, head='crown', cloth='#8c1f16', metal=GOLDEN, facial='short',
                                  iris='#3c7a5a'), 100001:
                                      dict(skin=1, shape='broad', metal=BLACK_IRON, cloth='#8c1f16',
                                           facial='short', thick=8), 100002:
                                               dict(skin=0, head='topknot', metal=SILVERED, cloth='#3b6ea5'),
    100003:
        dict(skin=0, head='cap', body='robe', cloth='#6a3b80', angry=False, thick=5, feathers=True), 100004:
            dict(skin=4, shape='woman', head='lady', metal=SILVERED, cloth='#a5341f', style=2), 100005:
                dict(skin=4, shape='woman', head='lady', body='robe', cloth='#2f7f86', angry=False,
                     style=1), 100006:
                         dict(skin=4, shape='woman', head='lady', body='robe', cloth='#8a4aa0', angry=False,
                              style=2), 100007:
                                  dict(skin=4, shape='woman', head='lady', metal=GOLDEN, cloth='#3b6ea5',
                                       angry=False)
}


def character(identity):
    """The look of a hero: always the same for the same number."""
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
            (0, 0, 1)), age=age, cloth=cloth, metal=dice.choice(METALS),
        facial=dice.choice(('', '', 'goatee', 'short', 'long', 'full') if not age else ('goatee', 'short',
                                                                                        'long')))
    if dice.random() < 0.3:
        return look | dict(head=dice.choice(('cap', 'topknot')), body='robe', angry=False, thick=dice.randint(
            4, 5), feathers=dice.random() < 0.4)
    return look | dict(shape=dice.choice(
        ('man', 'broad')) if look['facial'] in ('full', 'short') else 'man', head=dice.choice(
            ('helmet', 'helmet', 'topknot', 'headband')), thick=dice.randint(6, 9), scar=dice.random() < 0.15)


def backdrop(cloth, size=100):
    tone = tones(cloth)
    return rect(0, 0, size, size, fill=radial(mix(
        tone[4], '#d8b98a', 0.35), tone[2], tone[0], x=0.36, y=0.36, r=0.8)) + rect(
            0, 0, size, size, fill='#f0d9b0', opacity=0.16, filter=wash('.03 .05', 3, 4, 3, -1.4))


def head_picture(look, size=100):
    return backdrop(look.get('cloth', CLOTHS[0]), size) + use(figure(**look, light=False), -52 * size / 100,
                                                              -16 * size / 100, 0.41 * size / 100)


def half_picture(look):
    return use(figure(**look), 24, 44, 0.912)


def portrait(identity):
    look = character(identity)
    kind = 'character' if identity > 99999 else 'hero'
    picture(kind + 'HeadImage', identity, 100, 100, head_picture(look))
    picture(kind + 'HalfImage', identity, 503, 473, half_picture(look))


for identity in sorted({*KNOWN, *range(20001, 20041), *range(20100, 20110), 20045, 20307, 30046}):
    portrait(identity)
