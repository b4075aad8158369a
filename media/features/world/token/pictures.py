"""The four types of calls to arms: a token in front of a banner."""
import things
from album import picture
from landscape import *

for name, colour, tone, sign in (('official', '#b8321f', things.GOLD, '官'), ('personal', '#2f5fa8', things.SILVER, '援'),
                                 ('tribe', '#7a4aa8', things.WOOD, '蛮'), ('rising', '#c79a1c', things.STEEL, '讨')):
    picture('token', f'token_{name}', 116, 116, circle(58, 58, 56, fill=radial((0, '#ffc860', 0.55), (1, '#ff8a3c', 0))),
            use(banner(0, 0, 92, colour), 62, 108, 1, 14), use(banner(0, 0, 92, colour), 54, 108, 1, -14, flip=True),
            use(things.token(tone, sign), 10, 14, 1.6))
