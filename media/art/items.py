"""Item pictures. Names consist of the type and the quality: "sword_4"."""
from album import picture
from frames import cast, inner_shadow
from marks import QUALITIES
from things import *

SHADE = {grade: tones(colour) for grade, colour in enumerate(QUALITIES)}
METAL = {
    1: STEEL, 2: tones('#7fa6c8'), 3: tones('#7fa58a'), 4: GOLD, 5: tones('#c9553a'), 6: tones('#a277c4')
}
NATURAL = {  # types whose colours do not depend on the quality
    'horse': [tones(coat) for coat in ('#b39c84', '#7d5236', '#574640', '#d0a05a', '#9c3a26', '#ece4d8')],
    'peach': [tones(skin) for skin in ('#e6b08a', '#eb9a82', '#ee8a78', '#f0a050', '#ee6a5a', '#e67a9a')]
}

THINGS = {
    'sword': blade, 'spear': spear, 'halberd': halberd, 'sabre': sabre, 'bow': bow, 'armour': cuirass,
    'helmet': war_helmet, 'boots': boots, 'pendant': pendant, 'book': book, 'elixir': elixir, 'chest': chest,
    'horse': steed, 'peach': peach, 'scroll': scroll, 'token': token, 'seal': seal, 'gem': crystal,
    'ore': ore, 'soul': flame, 'ticket': ticket, 'orb': orb
}
FORGED = {'sword', 'spear', 'halberd', 'sabre', 'armour', 'helmet', 'chest'}


def tray(grade):
    tone = SHADE[grade]
    return (rect(0, 0, 78, 78, 4, fill='#0a0504') + rect(
        2, 2, 74, 74, 3, fill=radial(mix(tone[3], '#3a2a22', 0.3), mix(tone[1], '#1a0f0c', 0.3),
                                     mix(tone[0], '#0c0605', 0.4), y=0.6, r=0.72)) +
            use(cloud(50, tone[5], 2), 40, 50, opacity=0.14) + inner_shadow(2, 2, 74, 74, 9, 3, 0.7)), cast(
                ring(0.8, 0.8, 76.4, 76.4, 2.2, 4), [mix(c, '#1a0c08', 0.15) for c in tone], 1.4)


for name, thing in THINGS.items():
    for grade in range(1, 7):
        ground, rim = tray(grade)
        tone = (NATURAL[name][grade -
                              1] if name in NATURAL else METAL[grade] if name in FORGED else SHADE[grade])
        picture('itemImage', f'{name}_{grade}', 78, 78, ground, use(thing(tone), 9, 9), rim)

ground, rim = tray(1)
picture('itemImage', 'ore_earth', 78, 78, ground, use(ore(tones('#8a5a2b')), 9, 9), rim)  # the other elements have a grade's colour
picture('itemImage', 'unknown', 78, 78, ground, use(chest(tones('#8a6a42')), 9, 9), rim)  # for items without a picture

# The mark of a soul contract on portraits, and the symbol of temporary blessings.
picture('soulcontracts', 1, 40, 40, use(flame(GOLD), 0, 0, 40 / 60))
ground, rim = tray(3)
picture('buffLarge', 1, 78, 78, ground, use(elixir(SHADE[3]), 9, 9), rim)
