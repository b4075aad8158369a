"""World tasks: a city to be taken, before the hills."""
from album import picture
from buttons import STONE, VERMILION
from features.quests.quest.pictures import DUSK, pressable, vista
from style import *
from things import STEEL, solid


def roof(x, y, half, height):
    return solid(f'M{x - half} {y - 6}Q{x - half * 0.6} {y} {x - half * 0.5} {y - height}H{x + half * 0.5}'
                 f'Q{x + half * 0.6} {y} {x + half} {y - 6}L{x + half - 8} {y + 3}H{x - half + 8}Z', STEEL, 90)


def hall(x, y, half, height):
    posts = ''.join(rect(x + half * step - 1.5, y - height, 3, height, fill=VERMILION[4]) for step in (-1, -0.33, 0.33, 1))
    return rect(x - half, y - height, 2 * half, height, fill=VERMILION[1]) + posts + roof(x, y - height, half + 16, 15)


merlons = ''.join(f'H{x + 8}V106H{x + 13}V99' for x in range(16, 172, 13))
pressable('worldTask', 'worldTask_city', 200, 160,
          ellipse(100, 150, 96, 9, fill='#000', opacity=0.5, filter=blur(3)) + hall(30, 102, 10, 16) + hall(170, 102, 10, 16) +
          hall(100, 102, 36, 26) + hall(100, 62, 24, 20) + solid(f'M8 150L16 99{merlons}H184L192 150Z', STONE, 90) +
          path('M84 150V128Q100 106 116 128V150Z', fill='#140a08', stroke=STONE[1], stroke_width=3))
picture('worldTask', 'worldTask_lock', 36, 36, path('M12 17V12Q12 5 18 5Q24 5 24 12V17', fill='none', stroke=STONE[4], stroke_width=3.5),
        solid('M7 16H29V32H7Z', STONE, 90))
picture('backgrounds', 'worldTask_bg', 666, 260, vista(666, 260, DUSK, '#24161a', 52))
