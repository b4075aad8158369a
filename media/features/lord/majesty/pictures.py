"""The background of the lord's portrait, the symbols of his window and the plaques of his titles."""
from album import picture
from buttons import medallion
from emblems import brush, bust, swords
from landscape import range_, sun
from scenes import gilded, hall_of_shadows
from things import *

RED = tones('#b8321f')


def gilt_rim(w, h):
    return rect(2, 2, w - 4, h - 4, 4, fill='none', stroke=linear(BRONZE[5], BRONZE[2]), stroke_width=4)


def vista(w, h, sky, hills):
    """Three ranges under a low sun."""
    return (rect(0, 0, w, h, fill=linear(*sky)) + sun(w * 0.72, h * 0.3, h * 0.08) +
            ''.join(range_(w, h * base, h * 0.3, seed, mix(hills, sky[-1], far), sky[-1] if far else hills)
                    for base, seed, far in ((0.62, 4, 0.55), (0.8, 9, 0.3), (1.02, 17, 0))))


def sign_button(resource, name, size, tone, thing):
    for state in ('up', 'down'):
        picture(resource, f'{name}_{state}', size, size, medallion(size, tone, state, use(thing, -15, -15, 0.5)))


picture('mainCity', 'majesty_screen', 480, 556, vista(480, 556, ('#2a1420', '#8a3a26', '#d98a4a'), '#2a1410'), gilt_rim(480, 556))
sign_button('mainCity', 'g_icon_btn', 46, RED, brush(GOLD))
sign_button('mainCity', 'jueweiIcon', 70, RED, seal(GOLD, '爵'))
sign_button('mainCity', 'majesty_imagery', 70, tones('#2f6a8a'), bust(GOLD))
picture('mainCity', 'gaiming_small', 60, 60, ticket(RED, '名'))
picture('mainCity', 'majesty_full', 32, 32, medallion(32, RED, 'up', text('!', 0, 10, 28, fill='#ffe9b8', font_weight='bold')))
picture('mainCity', 'vs', 80, 48, use(swords(STEEL), 16, 0, 0.8))
picture('mainCity', 'c_upArrow', 24, 24, solid('M12 2L22 13H16V22H8V13H2Z', tones('#4cc04c')))
picture('mainCity', 'c_downArrow', 24, 24, solid('M12 22L22 11H16V2H8V11H2Z', RED))
picture('global', 'chakannew', 30, 30, medallion(30, tones('#2f6a8a'), 'up', text('i', 0, 9, 26, fill='#ffe9b8', font_weight='bold')))
picture('backgrounds', 'changeNameBg', 872, 110, hall_of_shadows(872, 110))

# Plaques with the names of titles, in Chinese and in English. Unknown titles have a star.
picture('titleIcon', 'unknown', 240, 72, solid('M4 36L26 10H214L236 36L214 62H26Z', tones('#7a6a4a')),
        path('M12 36L29 15H211L228 36L211 57H29Z', fill='none', stroke=GOLD[4], stroke_width=2), use(star(GOLD), 102, 17, 0.6))
for number, (chinese, english, colour) in enumerate((
        ('初露锋芒', 'Rising Star', '#2f8a72'), ('虎威将军', 'Tiger General', '#2f4f98'),
        ('国之栋梁', 'Pillar of State', '#6a3b9a'), ('天下无双', 'Peerless', '#b8321f')), 1):
    for name, letters in ((number, gilded(chinese, 120, 49, 36)),
                          (f'{number}_en', text(english, 120, 46, 29, 'Liberation Serif', fill='#fff3c4', font_weight='bold',
                                                   stroke='#2a0e08', stroke_width=3, paint_order='stroke'))):
        picture('titleIcon', name, 240, 72, solid('M4 36L26 10H214L236 36L214 62H26Z', tones(colour)),
                path('M12 36L29 15H211L228 36L211 57H29Z', fill='none', stroke=GOLD[4], stroke_width=2), letters)
