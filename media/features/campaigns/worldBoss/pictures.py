"""The world boss in a storm."""
import emblems
from album import picture
from features.quests.quest.pictures import band, pressable, roundel, vista
from heroes import BLACK_IRON, figure
from landscape import *
from things import GOLD

STORM = ('#0a0c1c', '#26204a', '#6a4a8c')


def bolt(x, height, seed, width=5.0):
    """A flash of lightning from the clouds to the ground, with two branches."""
    steps = scatter(seed, 24)
    main = [(x, 0)]
    for i, step in enumerate(steps[:12]):
        main.append((main[-1][0] + (step - 0.5) * height / 7, height * (i + 1) / 12))
    lines = [(main, width)]
    for start in (4, 7):
        branch = [main[start]]
        for step in steps[12 + start - 4:17 + start - 4]:
            branch.append((branch[-1][0] + (step - 0.2) * height / 9, branch[-1][1] + height / 16))
        lines.append((branch, width * 0.5))
    d = [('M' + 'L'.join(f'{a:.1f} {b:.1f}' for a, b in points), thick) for points, thick in lines]
    return ''.join(
        path(line, fill='none', stroke=colour, stroke_width=round(thick * grow, 1), stroke_linejoin='round', filter=soft)
        for colour, grow, soft in (('#8040ff', 5, blur(9, 0.3)), ('#c9b0ff', 2, blur(2, 0.2)), ('#ffffff', 0.8, None))
        for line, thick in d)


WARLORD = figure(skin=2, shape='broad', head='horns', metal=BLACK_IRON, cloth='#5a1c48', hat='#8c1f16', facial='full', thick=12,
                 scar=True, iris='#ff5a20', marks=['fur', 'tiger'], weapon='axe')
picture('backgrounds', 'worldBossImg', 575, 460, ellipse(288, 230, 280, 226, fill=radial((0, '#a060ff', 0.6), (0.6, '#5a2c8c', 0.35), (1, '#1c1030', 0))),
        bolt(110, 330, 5, 3), bolt(450, 300, 9, 3), use(WARLORD, 44, 2, 0.97), embers(575, 460, 4, colour='#c99aff'))
for number, seed in enumerate((3, 8, 14)):
    picture('backgrounds', f'flashelectric{number}', 1280, 720, rect(0, 0, 1280, 720, fill='#2a1c4c', opacity=0.35), bolt(320 + 320 * number, 720, seed, 7))

picture('worldBoss', 'wb_bg', 940, 548, vista(940, 548, STORM, '#0c0a16', 17), army(940, 540, 26, 4, '#07060e', light='#6a4a8c'))
picture('worldBoss', 'wb_titleImg', 300, 56, band(300, 56, '#5a1c48'))
picture('worldBoss', 'wb_desc', 490, 60, band(490, 60, '#2a1838'))
for name, colour in (('battleopen', '#5a1c48'), ('bossskill', '#3a2c8c'), ('win', '#8c4a16'), ('loss', '#2b2b3a')):
    picture('worldBoss', 'wb_' + name, 856, 83, band(856, 83, colour))
pressable('worldBoss', 'quanbupaiming', 60, 60, roundel(60, emblems.podium(GOLD)))
picture('worldBoss', 9001, 48, 48, use(emblems.medal(GOLD), scale=0.8))  # the title for a high rank
