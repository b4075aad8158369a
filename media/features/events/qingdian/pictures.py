"""The celebration hunt: a painted scroll under lacquer tiles."""
from album import picture
from effects import BLUE as COOL, GOLD as LIGHT, ripple
from emblems import anvil, calendar, drum, pennant, podium, scales, slips, swords, target
from features.events.very.pictures import festive_night, framed, sky_lanterns, skyline
from features.quests.quest.pictures import aglow, band, plate, pressable, roundel
from features.rewards.common.pictures import PURPLE, RED, rays, rim
from frames import cast, flourish, inner_shadow
from landscape import mist, pine, range_, sun
from style import *
from things import GOLD, SILVER, WOOD, chest, gleam, scroll, seal, solid, ticket

NAME = 'qingdian'


def painted_scroll(width, height):
    """Boats on the way to a great feast, in ink and colours on silk."""
    silk = linear('#e8d8a8', '#f2e6c0', '#e0c890')
    hills = ''.join(range_(width, height * base, height * rise, seed, colour, '#e8d8a8') for base, rise, seed, colour in (
        (0.5, 0.36, 3, '#8aa89c'), (0.62, 0.3, 6, '#4c7a74'), (0.74, 0.2, 9, '#2c5650')))
    sail = lambda x, y, s: use(path('M0 0Q16 -34 2 -52Q-20 -30 -14 0Z', fill='#c8442c', stroke='#5a1a10', stroke_width=1.4) +
                               path('M-26 2H26L18 14H-16Z', fill='#5a3418', stroke='#2a140a', stroke_width=1.4), x, y, s)
    return (rect(0, 0, width, height, fill=silk) + sun(width * 0.76, height * 0.22, 26, '#f09060', '#e87040') + hills +
            mist(width, height * 0.56, height * 0.18, '#f4ead0', 0.8, 5) + skyline(width * 0.5, height * 0.76, height * 0.12, '#8a3a24', 4) +
            rect(0, height * 0.74, width, height * 0.26, fill=linear('#9cc0b4', '#5c9088')) + sail(width * 0.62, height * 0.84, 1.1) + sail(width * 0.8, height * 0.92, 1.5) +
            sail(width * 0.28, height * 0.95, 1.3) + pine(width * 0.05, height, height * 0.5, '#1c3a30', 2) + rect(
                0, 0, width, height, fill='#b08a50', opacity=0.12, filter=grain(0.8, 0.5)) + inner_shadow(0, 0, width, height, 16, 0, 0.5))


def tile(size):
    knot = text('庆', size / 2, size * 0.66, size * 0.46, fill=GOLD[3], opacity=0.9) + ''.join(
        use(cloud(13, GOLD[3], 1.4), x, y, flip=x > size / 2, opacity=0.7) for x in (20, size - 20) for y in (19, size - 17))
    return plate(size, size, linear('#9a3020', '#6a1c14', '#4a120e'), 2, 6) + rect(
        10, 10, size - 20, size - 20, 4, fill='none', stroke=GOLD[3], stroke_width=1, opacity=0.5) + knot


picture('backgrounds', 'qingdian_bg', 1280, 690, festive_night(1280, 690, 41, 36, ('#120a20', '#44182c', '#9a3a22', '#e89a48')), rim(1280, 690))
picture('qingdianImg', 1, 616, 352, painted_scroll(616, 352))
picture(NAME, 'grid', 88, 88, tile(88))
for index in range(8):
    picture(NAME, f'baowuJiefeng{index:02}', 120, 120, ripple(120, LIGHT)(0.08 + index / 9))
pressable(NAME, 'bonusbtn', 96, 96, aglow(96, chest(GOLD)))
picture(NAME, 'littlebg', 74, 22, rect(0, 0, 74, 22, 4, fill='#140806', opacity=0.8))
for name, thing in (('menu8', scroll(PAPER + ['#ffffff'], '务')), ('upmenu2', slips(WOOD))):
    pressable(NAME, name, 120, 120, roundel(120, thing, RED))
picture(NAME, 'hunt_ticket', 48, 48, use(ticket(RED, '宝'), scale=0.8))

picture(NAME, 'windowbg', 100, 100, framed(100, 100, linear('#3a1410', '#180a0c'), 10), grid=(40, 40, 20, 20))
picture(NAME, 'title', 400, 60, band(400, 60))
picture(NAME, 'decorate', 120, 60, use(flourish(), 74, 32, 1.5))
pressable(NAME, 'backBtn', 64, 52, use(cast('M4 26L26 6V18H56V36H26V48Z', GOLD, 2), 0, 0))

for number, (thing, tone) in enumerate(((calendar(RED, '朝'), RED), (calendar(PURPLE, '签'), PURPLE), (seal(GOLD), RED), (pennant(RED, '招'), PURPLE),
                                        (anvil(SILVER), RED), (drum(RED), PURPLE), (swords(SILVER), RED), (podium(GOLD), PURPLE), (target(RED), RED)), 23411):
    picture('guoyunImage', number, 90, 90, roundel(90, thing, tone))
