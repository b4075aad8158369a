"""Superior weapons, the hall of their collection and the table at which they are drawn."""
from album import effect, picture
from effects import VIOLET, halo
from emblems import anvil, cauldron, fan
from features.bag.weapon.pictures import exhibit, hall, seal_of
from frames import cast, inner_shadow
from style import *
from things import GOLD, SILVER, STEEL, blade, glaive, halberd, serpent, spear

for number, (thing, colour) in enumerate(((glaive(tones('#58c090')), '#e8b040'), (serpent(STEEL), '#f05838'), (halberd(GOLD), '#b070f0'),
                                          (spear(SILVER), '#e8b040'), (fan(SILVER), '#f05838'), (blade(tones('#9fd0f0')), '#b070f0'))):
    picture('NewSuperiorWeaponIcon', 10001 + number, 130, 130, exhibit(thing, colour, 130))
for stage, (letter, colour) in enumerate(zip(('I', 'II', 'III', 'IV'), ('#3a8ad0', '#c8402a', '#8a4ac8', '#c8901c')), 1):
    picture('superiorWeapon', f'sw_stage_{stage}', 40, 40, seal_of(letter, tones(colour)))

picture('superiorWeapon', 'sw_bg_collect', 924, 330, hall(924, 330, '#d07030'))
picture('superiorWeapon', 'sw_place', 177, 250, path(box_path(2, 2, 173, 246, 12, 'hollow'), fill=linear('#2c1610', '#140a08', '#2c1610')),
        circle(88, 112, 62, fill=radial('#3a2418', '#0e0706'), stroke=BRONZE[2], stroke_width=2),
        cast(ring(1, 1, 175, 248, 3, 12, 'hollow')))
picture('superiorWeapon', 'stoveimage', 150, 150, use(cauldron(BRONZE), 9, 22, 2.2))

picture('superiorWeapon', 's_tableBg', 924, 368, hall(924, 368, '#a060e0', (462, 166)), use(anvil(STEEL), 372, 100, 3, opacity=0.9))
picture('superiorWeapon', 's_card', 121, 158, rect(2, 2, 117, 154, 6, fill=linear('#3c1c14', '#160b08')), inner_shadow(2, 2, 117, 154, 6, 6),
        cast(ring(1, 1, 119, 156, 3, 8, 'hollow'), GOLD))
picture('superiorWeapon', 's_tag', 40, 40, seal_of('%', tones('#d03020')))
effect('superiorweaponTable_1', {'L': (160, halo(160, VIOLET, 10))})
