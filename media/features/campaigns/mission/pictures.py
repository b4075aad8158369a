"""The maps of the campaign and the objects on them."""
import emblems
from album import effect, picture
from buttons import GOLD_LEAF, VERMILION, medallion
from effects import FIRE, GOLD as LIGHT, halo, ripple
from features.campaigns.mission.country import FALL, PINES, SPRING, country
from features.quests.quest.pictures import pressable, roundel
from features.world.map.pictures import TERRAINS
from frames import cast
from landscape import *
from things import GOLD


def chapter(number_, body):
    picture('missionBackgroundImage', number_, 1280, 800, body)
    picture('missionSmallBGImage', number_, 160, 100, group(body, transform='scale(0.125)'))


ROAD = ((-40, 640), (285, 535), (495, 375), (735, 535), (1005, 445), (1320, 520))
SIDE = (((495, 375), (775, 315)),)
chapter(1, country(1280, 800, ROAD, ('#b9b878', '#93aa5c', '#74984e'), 'green', SPRING, 3,
                   (34, ((-40, 330), (200, 300), (330, 200), (620, 150), (980, 230), (1320, 200))), SIDE))
chapter(2, country(1280, 800, ROAD, ('#d2b882', '#c0a868', '#a0924e'), 'dry', FALL, 8, None, SIDE, '#ffb070'))
chapter(3, country(1280, 800, ROAD, ('#9fae78', '#7f9c5c', '#5c8a4c'), 'green', SPRING, 12,
                   (110, ((-40, 760), (300, 720), (640, 715), (960, 650), (1340, 700))), SIDE, '#ff8a50'))
chapter(4, country(1280, 800, ROAD, ('#aab4a8', '#7f9480', '#587260'), 'snow', PINES, 17, None, SIDE, '#d8e8f0'))

GREY = filter_(tag('feColorMatrix', type='saturate', values=0), margin=0)
for terrain in (1, 2, 3, 4, 5, 61):
    picture('world', f'terrains{terrain}', 150, 110, group(use(TERRAINS[terrain], 75, 97), filter=GREY))

picture('world', 'flag', 46, 66, banner(6, 62, 54, '#b3291c', sway=4))
picture('world', 'arrow', 240, 20, *(
    path(f'M{x} 2h7l9 8l-9 8h-7l8 -8Z', fill='#ffd860', stroke='#5a2a08', stroke_width=1.4) for x in range(40, 190, 19)))
picture('world', 'mw_di', 72, 82, cast('M26 64H46L36 81Z'), circle(36, 35, 34, fill='#1c0d07'),
        cast(emblems.disc(36, 35, 35) + emblems.disc(36, 35, 30)))
pressable('world', 'branch', 88, 88, roundel(88, emblems.chart(GOLD)))
for name, angle in (('zdb_button_1', 0), ('zdb_button_2', 180)):
    pressable('world', name, 56, 56, medallion(56, VERMILION, 'up', use(cast('M-6 -11L10 0L-6 11L-2 0Z', GOLD_LEAF, 1.2), angle=angle)))

effect('missionflash', {'R': (150, halo(150, LIGHT))})
effect('reset', {'reset': (200, ripple(200, LIGHT))})
effect('heroKill', {'heroKill': (170, ripple(170, FIRE))}, 8, 16)
