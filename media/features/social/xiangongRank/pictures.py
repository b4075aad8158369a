"""The field on which the first lords of the realm stand."""
from album import picture
from features.quests.quest.pictures import band, flanks, plate
from features.rewards.common.pictures import rim
from features.social.autoAssist.pictures import evening
from frames import cast
from landscape import *
from style import *
from things import GOLD, SILVER

picture('xiangongRank', 'xiangong_bg', 1280, 720, evening(1280, 720, '#5a1f24', 6),
        army(1280, 716, 52, 11, '#120908', light='#6a3a22'), embers(1280, 720, 5),
        rect(0, 0, 1280, 720, fill=radial((0, '#000', 0.15), (1, '#000', 0.6), r=0.8)), rim(1280, 720))
picture('xiangongRank', 'titles', 560, 84, band(560, 84), flanks(560, 84, 380))
picture('xiangongRank', 'podium_band', 256, 44, band(256, 44))
for place, (metal, cloth) in enumerate(((GOLD, '#8c1f16'), (SILVER, '#27407a'), (tones('#c07a44'), '#2f6b3f')), 1):
    picture('xiangongRank', f'podium{place}', 256, 470,
            plate(256, 470, linear(mix(cloth, '#000000', 0.35), cloth, '#1a0d0b', '#140908'), 4, 12, metal),
            ellipse(128, 170, 116, 120, fill=radial((0, metal[5], 0.45), (1, metal[5], 0))),
            cast(box_path(102, 8, 52, 46, 14), metal, 2))
