"""The pointers and pictures of the tutorial."""
import emblems
from album import picture
from buttons import VERMILION
from effects import GOLD as LIGHT, halo
from features.quests.quest.pictures import roundel, vista
from frames import cast
from landscape import *
from things import GOLD, STEEL, solid, steed

for frame in range(10):
    lift = 10 * abs(math.cos(frame / 10 * math.pi))
    picture('global', f'Arrow{frame:02}', 52, 60, use(solid('M17 1H35V22H49L26 49L3 22H17Z', GOLD), 0, 10 - lift))
picture('global', 'trialTip_bg', 203, 72, path(box_path(1, 1, 201, 70, 8), fill=linear(PAPER[5], PAPER[4])),
        cast(ring(0, 0, 203, 72, 4, 9)), grid=(50, 30, 80, 20))

for number_, (thing, tone) in enumerate(((emblems.swords(STEEL), VERMILION), (emblems.shield(STEEL), tones('#3b6ea5')),
                                         (steed(GOLD), tones('#2f8f46'))), 1):
    picture('tutorialImage', f'order{number_}', 110, 110, roundel(110, thing, tone))
picture('tutorialImage', 'beats', 120, 32, solid('M2 12H92V2L118 16L92 30V20H2Z', GOLD))
picture('tutorialImage', 'opened', 260, 260, halo(260, LIGHT)(0.2), use(roundel(130, emblems.key(GOLD)), 65, 65))
picture('tutorialImage', 'raiders', 520, 240, vista(520, 240, ('#2a1420', '#8a3a22', '#e8a050'), '#24141a', 4, True, True),
        *(banner(x, 215, 96, '#d8b030', '黄') for x in (90, 250, 400)), army(520, 212, 26, 8, '#140a06', light='#e8a050'),
        cast(ring(0, 0, 520, 240, 5, 4)))
