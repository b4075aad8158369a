"""The alternative costumes of some heroes, each with its name on a scroll."""
from album import picture
from features.heroes.hero.pictures import dimmed, outlook
from heroes import BLACK_IRON, GOLDEN, KNOWN, half_picture, head_picture
from style import *

SKINS = {  # the last three digits identify the hero
    22006: ('武圣', dict(head='crown', metal=GOLDEN, cloth='#1f5a3a')),
    22007: ('虎威', dict(head='horns', cloth='#2b2b3a', marks=['tiger', 'paint'])),
    22008: ('龙胆', dict(head='lion', metal=GOLDEN, cloth='#f0ece4', hat='#3b6ea5')),
    22013: ('鬼神', dict(head='horns', metal=BLACK_IRON, cloth='#5a1c68', hair=3, marks=['paint'])),
    23006: ('春秋', dict(head='cap', body='robe', cloth='#2f6b3f', angry=False, weapon=None)),
    23012: ('观星', dict(head='headband', cloth='#241f52', hat='#8fa6e0', trim='#d8d8f0', marks=['sigil'], weapon='sword')),
    23014: ('拜月', dict(cloth='#cfd8f0', style=2, marks=['petal', 'fur'])),
    23023: ('红妆', dict(head='lady', body='robe', cloth='#c4201a', angry=False, style=1, marks=['petal'], weapon=None)),
}



def name_scroll(skin, name):
    picture('heroSkinNameIcon', skin, 56, 160, rect(6, 8, 44, 144, fill=linear(PAPER[5], PAPER[3])),
            *(rect(1, y, 54, 8, 4, fill=linear(BRONZE[5], BRONZE[2])) for y in (3, 149)),
            *(text(sign, 28, y, 36, fill='#3a120c', font_weight='bold') for sign, y in zip(name, (68, 118))))


name_scroll('unknown', '新装')
for skin, (name, changes) in SKINS.items():
    look = KNOWN[20000 + skin % 1000] | changes
    picture('heroHeadImage', skin, 100, 100, head_picture(look))
    picture('heroHalfImage', skin, 503, 473, half_picture(look))
    name_scroll(skin, name)

picture('godHero', 'tujian_niche', 190, 182, outlook(190, 182, ('#2a1c3a', '#6a4a62', '#d8a878'), '#3a2838', 6, (150, 40)), dimmed(190, 182))
