"""The training grounds: the square, its eight houses, and the players' seats."""
import emblems
from album import picture
from buttons import VERMILION
from features.quests.quest.pictures import aglow, band, flanks, pressable, roundel, vista
from frames import cast
from landscape import *
from things import GOLD, SILVER, STEEL, WOOD, bow, glaive, scroll, spear, steed, token

# Roof, number of storeys, colour of the flags, and a symbol of the training.
HOUSES = (('clay', 1, '#7a6a4a', emblems.target(WOOD)), ('clay', 1, '#3a7a4a', bow(WOOD)), ('red', 1, '#8a4a2a', steed(WOOD)),
          ('blue', 1, '#2f5f9a', spear(STEEL)), ('blue', 2, '#3a4a8a', emblems.swords(SILVER)), ('jade', 2, '#1e6d55', scroll(GOLD)),
          ('red', 2, '#b3291c', glaive(GOLD)), ('gold', 3, '#c8862a', token(GOLD, '龙')))
SKY = '#1c1c30', '#5a3a3a', '#d08a50'


def square(width, height, top):
    """Paved ground that runs towards the horizon."""
    middle = width / 2
    rows = ''.join(f'M0 {top + (height - top) * (i / 9)**1.8:.1f}H{width}' for i in range(1, 9))
    columns = ''.join(f'M{middle + i * width / 26:.1f} {top}L{middle + i * width / 7:.1f} {height}' for i in range(-13, 14))
    return (rect(0, top, width, height - top, fill=linear('#6a4a38', '#3a2620', '#1c1210')) +
            path(rows + columns, fill='none', stroke='#120a08', stroke_width=1.4, opacity=0.5))


picture('backgrounds', 'background_crossTraining', 1280, 720, vista(1280, 720, SKY, '#241a24', 17, True, True), square(1280, 720, 420),
        use(wall(1300, 46, 40), 640, 424), *(use(hall(150, 1, 'clay'), x, 426) for x in (180, 1100)), use(hall(250, 2, 'red'), 640, 428),
        *(banner(x, 452, 120, VERMILION[3], '练') for x in (84, 350, 890, 1152)), embers(1280, 720, 5, 40),
        rect(0, 0, 1280, 720, fill='#0c0a12', opacity=0.42))

for number, (tone, storeys, flag, practised) in enumerate(HOUSES, 1):
    picture('crossTraining', f'render_house_{number}', 280, 232, vista(280, 232, SKY, '#241a24', 40 + number, is_bare=True), square(280, 232, 150),
            use(hall(150 + 6 * storeys, storeys, tone, height=30), 140, 166), banner(30, 168, 84, flag), banner(226, 168, 84, flag),
            rect(0, 160, 280, 72, fill=linear((0, '#0c0706', 0), (0.45, '#0c0706', 0.85), (1, '#0c0706', 0.95))),
            cast(ring(1, 1, 278, 230, 4, 6)), use(roundel(54, practised), 8, 8))
    picture('crossTraining', f'title_house_{number}', 500, 64, band(500, 64, flag), flanks(500, 64, 330))
picture('crossTraining', 'title_lobby', 500, 64, band(500, 64), flanks(500, 64, 330))
picture('crossTraining', 'icon_self', 58, 58, roundel(58, emblems.bust(GOLD), JADE))

for name, thing in (('btn_xundi', emblems.compass(GOLD)), ('btn_notice', emblems.bell(GOLD)), ('res_battleResult', emblems.slips(WOOD))):
    pressable('crossTraining', name, 60, 60, roundel(60, thing))
pressable('global', 'btn_revenge', 60, 60, roundel(60, emblems.swords(STEEL)))  # the reports open anywhere
plus = 'M24 12H36V24H48V36H36V48H24V36H12V24H24Z'
for name, tone in (('btn_buy_count', JADE), ('btn_buy_exp', JADE)):
    pressable('crossTraining', name, 38, 38, roundel(38, cast(plus, GOLD, 2), tone))
for name, flip in (('btn_turnLeft', True), ('btn_turnRight', False)):
    arrows = cast('M12 12L30 30L12 48V36L18 30L12 24ZM30 12L48 30L30 48V36L36 30L30 24Z', GOLD, 2)
    pressable('crossTraining', name, 44, 44, roundel(44, use(arrows, 60 if flip else 0, 0, flip=flip)))

for name, cloth, rim in (('seat', '#7a2c1e', WOOD), ('seat_super', '#c8922e', GOLD)):
    tone = tones(cloth)
    picture('crossTraining', name, 170, 74, ellipse(85, 46, 84, 27, fill='#000', opacity=0.45, filter=blur(3)),
            ellipse(85, 42, 78, 26, fill=rim[2]), ellipse(85, 37, 78, 26, fill=linear(rim[4], rim[3])),
            ellipse(85, 35, 68, 21, fill=radial(tone[4], tone[3], tone[1])), ellipse(85, 35, 58, 17, fill='none', stroke=rim[5], stroke_width=1.6, opacity=0.7))
picture('crossTraining', 'diwen', 240, 200, use(aglow(200, emblems.tent(tones('#8a7a68'))), 20, 0, opacity=0.7))
