"""The token collection."""
from album import picture
from features.bag.weapon.pictures import hall
from frames import cast
from style import *
from things import token

picture('collectToken', 'token_bg', 460, 540, hall(460, 540, '#50b090', (230, 248)))
picture('collectToken', 'optionalaward', 84, 84, path(box_path(1, 1, 82, 82, 8, 'hollow'), fill=radial('#5a2a14', '#1c0d08')),
        use(token(tones('#e8b040'), '?'), 12, 12), cast(ring(1, 1, 82, 82, 3, 8, 'hollow')))
# Running lights around a cell. They move by one place in every frame.
for frame in range(8):
    lamps = ''
    for index in range(32):
        side, along = divmod(index, 8)
        x, y = ((6 + along * 11, 6), (94, 6 + along * 11), (94 - along * 11, 94), (6, 94 - along * 11))[side]
        lit = (index - frame) % 4
        lamps += circle(x, y, (5, 4, 3, 2.4)[lit], fill=('#fffbe0', '#ffc860', '#e08020', '#7a3a10')[lit])
    picture('collectToken', f'zhuanpan{frame:02}', 100, 100, lamps)
picture('collectToken', 'selected_light', 100, 100, rect(5, 5, 90, 90, 8, fill='#ffd070', opacity=0.3),
        rect(5, 5, 90, 90, 8, fill='none', stroke='#fff0b0', stroke_width=5, filter=blur(1, 0.1)))
