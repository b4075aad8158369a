"""A feast for the army: a hall with lanterns, jars of liquor and a chest."""
from album import picture
from buildings import lantern
from emblems import jar
from features.quests.quest.pictures import aglow, plate
from heroes import character, half_picture
from landscape import mist, range_
from style import *
from things import GOLD, chest

GREEN = tones('#4a8a5a')

picture('feedArmy', 'feedArmy_bg_hero', 327, 330, plate(327, 330, linear('#2a1218', '#7a2e1e', '#c87a3a')),
        group(range_(319, 250, 90, 8, '#7a3a28', '#c88048') + mist(319, 180, 60, '#f0a860', 0.5, 5), transform='translate(4 0)',
              clip_path=define('clipPath', rect(0, 0, 319, 326))),
        *(lantern(x, y, size) for x, y, size in ((48, 46, 11), (96, 30, 8), (236, 34, 9), (284, 56, 12))))
picture('feedArmy', 'feedArmy_hero_shadow', 220, 206, group(
    use(half_picture(character(20032) | dict(weapon=None)), 0, 0, 0.44),
    filter=filter_(tag('feColorMatrix', values='0 0 0 0 .05 0 0 0 0 .03 0 0 0 0 .03 0 0 0 .85 0'))))
picture('feedArmy', 'feedArmy_large_chest', 160, 144, aglow(144, ''), use(chest(GOLD), 14, 4, 2.2))
picture('feedArmy', 'feedArmy_progress_chest', 58, 54, use(chest(GOLD), 0, -2, 0.95))
picture('feedArmy', 'feedArmy_zhuyeqing', 110, 110, aglow(110, jar(GREEN)))
picture('festival', 9720, 60, 60, jar(GREEN))
