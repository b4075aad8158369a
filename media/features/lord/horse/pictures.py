"""Horses at a gallop, their pasture, and the signs of the stable."""
from album import picture
from features.lord.majesty.pictures import gilt_rim, sign_button, vista
from scenes import gilded
from things import *

BODY = ('M92 118C110 98 150 110 186 106C208 102 218 78 236 58C246 46 258 40 268 40L272 24L281 42C292 50 304 72 320 92'
        'C324 100 316 110 306 106C296 100 286 94 276 88C268 104 268 128 258 148C250 170 226 178 196 178'
        'C170 180 150 174 134 168C104 174 78 150 92 118Z')
NEAR_LEGS = ('M228 140C246 140 256 150 258 160L292 166C299 168 301 174 298 180L280 212L268 206L282 182L244 182C230 176 222 156 228 140Z',
             'M96 124C120 112 146 134 138 166C134 184 118 196 102 204L88 244L75 241L84 198C92 188 96 178 94 166C86 152 86 134 96 124Z')
FAR_LEGS = ('M214 160L244 160L238 204L246 246L233 248L222 206Z', 'M118 160L152 166L140 202L160 240L148 246L122 206Z')
HOOVES = 'M268 205L281 211L274 224L259 216ZM74 240L89 243L88 255L69 253ZM232 246L247 244L253 256L232 257ZM147 244L160 238L170 250L152 256Z'
MANE = 'M270 40C250 26 236 40 222 38C230 46 214 52 202 54C212 60 200 72 186 76C198 80 190 94 176 104C206 104 216 84 236 62C246 52 258 46 272 48Z'
TAIL = 'M98 116C72 92 48 112 22 104C32 118 42 122 14 134C34 142 40 144 24 166C56 160 66 128 92 130Z'


def charger(coat, hair, cloth):
    body, mane, silk = tones(coat), tones(hair), tones(cloth)
    return ''.join((ellipse(170, 256, 130, 10, fill='#000', opacity=0.35, filter=blur(4)), solid(TAIL, mane),
                    *(solid(leg, tones(mix(coat, '#000000', 0.3))) for leg in FAR_LEGS), solid(BODY, body, depth=5, soft=5, shine=0.25),
                    *(solid(leg, body, depth=3, soft=3, shine=0.25) for leg in NEAR_LEGS), solid(HOOVES, STEEL), solid(MANE, mane),
                    solid('M146 106H204L208 152Q176 164 142 152Z', silk), path('M147 146Q176 157 203 146', fill='none', stroke=GOLD[4], stroke_width=3),
                    solid('M146 94Q174 116 202 90L204 112Q176 126 146 112Z', WOOD),
                    path('M278 48L276 88M300 72L294 98M296 94Q250 122 204 104M208 128Q236 146 260 136', fill='none', stroke=silk[3], stroke_width=4),
                    circle(238, 141, 6, fill=GOLD[4]), circle(288, 62, 3.4, fill='#120a06'), circle(313, 95, 2, fill='#120a06')))


for number, (coat, hair, cloth) in enumerate((('#d0a05a', '#6a4020', '#2f6a8a'), ('#4a4448', '#201c20', '#6a3b9a'),
                                              ('#ece4d8', '#9a9088', '#2f8a52'), ('#a83a22', '#2a1410', '#c9973a'),
                                              ('#7a5636', '#1c120c', '#c8321f')), 1):
    picture('horseBody', number, 360, 270, use(charger(coat, hair, cloth), 12, 0))
    picture('horseHead', number, 90, 90, rect(0, 0, 90, 90, fill=radial(tones(cloth)[3], tones(cloth)[1])), use(steed(tones(coat)), 3, 3, 1.4))
picture('Horse', 'horse_pasture', 450, 306, vista(450, 306, ('#35506a', '#b9a680', '#e0c088'), '#3c4a2c'), gilt_rim(450, 306))
for stars in range(6):
    picture('Horse', f'horse_star_{stars}', 160, 32, *(use(star(GOLD if n < stars else tones('#574a3e')), 32 * n, 0, 32 / 60) for n in range(5)))
for multiple in range(1, 11):
    picture('Horse', f'horse_p{multiple}', 90, 56, gilded(f'×{multiple}', 45, 42, 38))
picture('Horse', 'horse_jiantou', 40, 24, solid('M3 8H22V2L37 12L22 22V16H3Z', tones('#4cc04c')))
LENS = circle(25, 25, 15, fill='#cfe8f4', fill_opacity=0.4, stroke=GOLD[5], stroke_width=6) + path('M36 36L52 52', stroke=GOLD[5], stroke_width=8, stroke_linecap='round')
sign_button('Horse', 'horse_fangdajing', 48, tones('#2f6a8a'), LENS)
sign_button('Horse', 'horse_saddle', 80, tones('#7d3c20'), solid('M25 8H35V25H52V35H35V52H25V35H8V25H25Z', GOLD))
