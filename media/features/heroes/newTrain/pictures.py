"""The drill field."""
from album import picture
from buildings import banner, hall, wall
from emblems import drum, target
from features.heroes.hero.pictures import RED, dimmed, framed
from landscape import *


def field(w, h, horizon):
    """Trodden earth before a wall; the soldiers are drawn over it."""
    return framed(w, h, rect(0, 0, w, horizon, fill=linear('#8fb4c8', '#f2dcae')), range_(w, horizon, horizon * 0.8, 4, '#7f8f98', '#f2dcae', 1.3),
                  use(wall(w + 20, 30, 32), w / 2, horizon), use(hall(130, 1, 'red', 5, 12, 26), w * 0.62, horizon + 4, 0.8),
                  rect(0, horizon, w, h, fill=linear('#c9a870', '#8a6a40', box=(0, horizon, 0, h))),
                  rect(0, horizon, w, h, fill='#4a3018', opacity=0.3, filter=wash('.02 .08', 3, 5, 3, -1.5)),
                  *(banner(x, horizon + 12, 70, '#b3392a', '武') for x in (24, w * 0.36, w - 54)),
                  use(drum(RED), w * 0.78, horizon - 22, 0.8), use(target(RED), w * 0.17, horizon - 20, 0.66), dimmed(w, h, 0.4))


picture('train', 'train_field', 574, 246, field(574, 246, 78))
