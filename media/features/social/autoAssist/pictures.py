"""The assistant, before the army that he leads."""
from album import picture
from emblems import hourglass, pennant
from frames import cast
from heroes import character, figure
from landscape import *
from style import *
from things import GOLD


def framed(width, height, *parts):
    return (group(*parts, clip_path=define('clipPath', path(box_path(1, 1, width - 2, height - 2, 8)))) +
            cast(ring(1, 1, width - 2, height - 2, 3, 8), BRONZE, 1.6))


def evening(width, height, sky, seed):
    return (rect(0, 0, width, height, fill=linear(mix(sky, '#10181f', 0.7), sky, '#f0b878')) +
            sun(width * 0.22, height * 0.34, min(width, height) * 0.13) +
            range_(width, height * 0.8, height * 0.4, seed, mix(sky, '#3a2a30', 0.6), '#c98a5a', 1.6) +
            mist(width, height * 0.6, height * 0.25, '#f6cf9a', 0.5, seed))


picture('autoAssist', 'assistant', 380, 340,
        framed(380, 340, evening(380, 340, '#2f5478', 9), army(380, 336, 34, 4, '#140d0c', light='#7a5a3a'),
               use(figure(**character(20012)), 30, 22, 0.68)))
picture('autoAssist', 'assist_flag', 36, 36, use(pennant(tones('#b8321e'), '攻'), 0, 0, 0.6))
picture('autoAssist', 'assist_time', 60, 60, hourglass(GOLD))
