"""The banners of the three countries' teams."""
import emblems
import things
from album import picture
from heroes import portrait
from style import *
from things import GOLD, STEEL

COUNTRIES = (('wei', '#3568b8', '魏'), ('shu', '#2f8f46', '蜀'), ('wu', '#c0341f', '吴'))


def team(name, width, height, *parts):
    picture('crossCountryTeamBattle', name, width, height, *parts)


for index, (country, colour, sign) in enumerate(COUNTRIES):
    tone = tones(colour)
    team(f'flag_{country}', 150, 190, path('M10 4V188', stroke='#2a160a', stroke_width=7, stroke_linecap='round'),
         path('M14 12H140V140L118 166L96 142L74 168L52 142L30 164L14 142Z', fill=linear(tone[5], tone[3], tone[1], angle=80),
              stroke=GOLD[3], stroke_width=4, stroke_linejoin='round', filter=shadow(2, 4, 4)),
         path('M24 22H130V134', fill='none', stroke=GOLD[5], stroke_width=1.5, opacity=0.7),
         text(sign, 77, 108, 78, fill='#fff3cf', font_weight='bold', filter=shadow(0, 3, 2)))
    team(f'countryType_2{index + 1}', 72, 72, circle(36, 36, 34, fill=GOLD[2]), circle(36, 36, 31, fill=radial(tone[5], tone[3], tone[1])),
         text(sign, 36, 51, 40, fill='#fff3cf', font_weight='bold', filter=shadow(0, 2, 1)))

for hero in (20000, 20053, 20246):
    portrait(hero)
for title, (sign, colour) in enumerate((('十', '#8a5a2c'), ('百', '#7c8a98'), ('千', '#c9902c'), ('万', '#c0341f')), 1):
    tone = tones(colour)
    team(title, 92, 92, path('M22 50L12 88L34 78L46 90L58 78L80 88L70 50Z', fill=linear('#c0341f', '#6a140c', angle=90), stroke='#2a0c06'),
         circle(46, 38, 34, fill=GOLD[1]), circle(46, 38, 31, fill=GOLD[4]), circle(46, 38, 27, fill=radial(tone[5], tone[3], tone[1])),
         text(sign, 46, 52, 38, fill='#fff3cf', font_weight='bold', filter=shadow(0, 2, 1)))
team('cctb_title', 500, 84, path('M10 42Q110 4 250 12Q390 4 490 42Q390 80 250 72Q110 80 10 42Z',
     fill=linear('#a82a18', '#5a120c', angle=90), stroke=GOLD[4], stroke_width=3, filter=shadow(0, 3, 3)))
team('cctb_no_reward', 260, 130, use(things.chest(STEEL), 80, 6, 1.7, opacity=0.45))
lanes = 'M315 230L315 90M315 230L110 300M315 230L520 300'
team('cctb_battle', 630, 420, path(lanes, fill='none', stroke='#3a1208', stroke_width=16, stroke_linecap='round', opacity=0.55, filter=blur(3, 0.2)),
     path(lanes, fill='none', stroke='#ffd766', stroke_width=7, stroke_linecap='round', stroke_dasharray='3 14'),
     circle(315, 230, 66, fill=radial((0, '#fff0b8', 0.95), (1, '#fff0b8', 0))), use(emblems.swords(STEEL), 267, 180, 1.6))
