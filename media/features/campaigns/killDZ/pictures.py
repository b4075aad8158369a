"""The tyrant in chains before the burning city, and the boy emperor."""
import effects
import emblems
from album import effect, picture
from features.quests.quest.pictures import band, pressable, roundel, vista
from heroes import character, figure
from landscape import *
from things import GOLD, chest

HAN_DI = figure(head='crown', body='robe', cloth='#c99a1c', angry=False, thick=4)
SCAFFOLD = (path('M236 446H704L728 548H212Z', fill=linear('#6a4226', '#2c1810')) +
            ''.join(path(f'M{470 + 40 * n} 446L{470 + 44 * n} 548', stroke='#1c0e08', stroke_width=2, opacity=0.6) for n in range(-5, 6)) +
            rect(222, 430, 496, 20, 3, fill=linear('#9a6a3c', '#4a2a18'), stroke='#1c0e08', stroke_width=2))
picture('killDZ', 'killDZ_background', 940, 548, vista(940, 548, ('#1c0a0a', '#6a1c10', '#d0602c'), '#1c0c0a', 33),
        rect(0, 464, 940, 84, fill=linear('#3a1610', '#140705')), use(wall(1000, 110, 30), 470, 470), army(940, 536, 26, 3, '#100604', light='#c8602c'), SCAFFOLD, embers(940, 548, 9))
INSIDE = define('clipPath', circle(70, 70, 64))
for name, look in (('dongzhuo', figure(**character(20004))), ('handi', HAN_DI)):
    picture('killDZ', 'image_' + name, 300, 284, use(look, 0, 0, 0.6))
    pressable('killDZ', 'btn_' + name, 140, 140, roundel(140, '') + group(use(look, 2, 16, 0.272), clip_path=INSIDE))
picture('killDZ', 'killDZ_event_bg', 500, 44, band(500, 44, '#5a1410'))
picture('killDZ', 'icon_whip', 40, 40, path('M5 36L14 25', stroke='#8a5a2c', stroke_width=5, stroke_linecap='round', fill='none') +
        path('M14 25C24 14 8 8 20 5C34 2 38 14 30 20C24 25 34 30 37 24', fill='none', stroke='#e0a860', stroke_width=2.6, stroke_linecap='round'))
pressable('killDZ', 'btn_rewards', 64, 64, use(chest(GOLD), 2, 2))
pressable('killDZ', 'btn_rank', 47, 90, path(box_path(0, 0, 47, 90, 8, 'cut'), fill=linear('#7a2418', '#34100c'), stroke=BRONZE[3], stroke_width=2) +
          use(emblems.podium(GOLD), 4, 25, 0.66))
picture('global', 'killDZ_fighting_bubble', 536, 110,
        path('M20 4H516Q530 4 530 18V78Q530 92 516 92H290L268 108L256 92H20Q6 92 6 78V18Q6 4 20 4Z', fill=linear(PAPER[5], PAPER[4], PAPER[3]),
             stroke=BRONZE[2], stroke_width=2.4))


def lash(turn):
    """The animation of a whip: the line extends and flashes at its end."""
    reach = 40 + 150 * min(turn * 1.6, 1)
    fade = round(1 - max(turn - 0.6, 0) * 2.4, 2)
    return (path(f'M10 190Q{reach * .5:.0f} 20 {reach:.0f} 110', fill='none', stroke='#ffd9a0', stroke_width=6, opacity=fade, stroke_linecap='round') +
            use(effects.burst(120, effects.FIRE, 8)(turn), reach - 60, 50))


effect('killDZWhip', {'killDZWhip': (220, lash)}, count=10, fps=20)
effect('killDZComfort', {'killDZComfort': (220, effects.drift(220, effects.STAR, effects.GOLD, 18))}, count=12, fps=14)
effect('killDZFire', {'killDZFire': (260, effects.flame(260))})
