"""Three haunted lands, and the spirits that guard their stages."""
import emblems
from album import picture
from features.quests.quest.pictures import band, plate, pressable, vista
from heroes import BLACK_IRON, figure
from landscape import *
from things import GOLD, chest, flame

SPIRITS = ('#3c9a6a', '#3b6ea5', '#8a4aa0', '#b0862c', '#a5341f')
LANDS = ((('#06140f', '#12382a', '#4a8a5a'), '#07120d', '#8ff0b0'), (('#08101c', '#1c3a5a', '#8ab8d8'), '#0c1622', '#d0f0ff'),
         (('#160606', '#5a1a0c', '#e0702c'), '#180a07', '#ffb060'))
ROAD = [(210, 560), (400, 370), (570, 570), (740, 350), (920, 540)]
for layer, (sky, hills, light) in enumerate(LANDS, 1):
    trail = 'M' + 'L'.join(f'{x} {y + 6}' for x, y in ROAD)
    picture('fightsoulMystery', layer, 1136, 670, vista(1136, 670, sky, hills, 60 + layer), path(trail, fill='none', stroke=light, stroke_width=16, opacity=0.18,
            stroke_linejoin='round', filter=blur(5, 0.1)), path(trail, fill='none', stroke=light, stroke_width=4, opacity=0.5, stroke_dasharray='4 16', stroke_linecap='round'),
            mist(1136, 480, 200, light, 0.2, layer), embers(1136, 670, layer, colour=light))
for index, colour in enumerate(SPIRITS):
    ghost = figure(skin=2, head=('horns', 'hood', 'wings', 'lion', 'tribal')[index], metal=BLACK_IRON, cloth=colour, hat=colour, iris='#ffe9a0', thick=9,
                   facial=('full', '', 'short', 'long', 'full')[index], weapon=('axe', 'spear', 'halberd', 'sword', 'mace')[index])
    picture('fightsoulMystery', 10111 + index, 164, 168, ellipse(82, 150, 74, 16, fill=radial((0, colour, 0.9), (1, colour, 0))),
            use(flame(tones(colour)), -8, -10, 3, opacity=0.35), use(ghost, 8, 12, 0.3))
pressable('fsmystery', 'box', 62, 64, use(chest(GOLD), 1, 2))
picture('fsmystery', 'levelbg', 168, 34, plate(168, 34, '#140c12', 1.6, 4, opacity=0.85))
picture('fsmystery', 'fighticon', 60, 60, circle(30, 30, 29, fill=radial((0, '#ffb060', 0.8), (1, '#ff7a20', 0))), emblems.swords(GOLD))
picture('fsmystery', 'titlebg', 400, 56, band(400, 56, '#2a1838'))
picture('fsmystery', 'infobg', 500, 30, band(500, 30, '#0c0a10'))
picture('fsmystery', 'resetcountdownbg', 280, 40, plate(280, 40, '#140c12', 1.6, 4, opacity=0.8))
picture('fsmystery', 'mesteryclosebg', 500, 110, plate(500, 110, '#1c1020', 3, 8, opacity=0.92))
pressable('fsmystery', 'layerHandle', 50, 100, path(box_path(0, 0, 50, 100, 8, 'cut'), fill=linear('#4a2c6a', '#1c1030'), stroke=BRONZE[3], stroke_width=2) +
          use(emblems.ladder(GOLD), 5, 30, 0.66))
picture('fsmystery', 'wipelock', 524, 116, rect(0, 0, 524, 116, 6, fill='#0c0808', opacity=0.62), use(emblems.shackles(tones('#93a8b8')), 232, 28))
picture('fsmystery', 'wipeoncebg', 523, 329, rect(0, 0, 523, 329, fill=linear((0, '#0c080c', 0), (0.25, '#1c1020', 0.95), (1, '#2a1838', 0.96), angle=0)),
        *(rect(60, y, 463, 2, fill=linear((0, BRONZE[3], 0), (1, BRONZE[4], 1), angle=0)) for y in (2, 325)))
picture('fsmystery', 'wipemorebg', 545, 497, rect(0, 0, 545, 497, fill=linear((0, '#0c080c', 0), (0.25, '#1c1020', 0.95), (1, '#2a1838', 0.96), angle=0)),
        *(rect(60, y, 485, 2, fill=linear((0, BRONZE[3], 0), (1, BRONZE[4], 1), angle=0)) for y in (2, 493)))
picture('fsmystery', 'wipetimebg', 130, 44, band(130, 44, '#5a1d14'))
for name, colour in (('waitwipebg', '#140c10'), ('wippingbg', '#27304a'), ('overwipebg', '#3a2c14'), ('bagfulltipbg', '#3a100c')):
    picture('fsmystery', name, 820, 80, plate(820, 80, linear(colour, mix(colour, '#000000', 0.4)), 1.6, 5, opacity=0.9))
