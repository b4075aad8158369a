"""The Central Plain: a map on silk for the chapters, a mountain road for the stages."""
from album import picture
from features.quests.quest.pictures import aglow, band, plate, pressable, roundel, vista
from frames import cast
from landscape import *
from things import GOLD, WOOD, chest

picture('zhulu', 'zhuluBg', 940, 548, vista(940, 548, ('#14202a', '#3c5a5a', '#c8a060'), '#141a18', 41, has_sun=True), army(940, 536, 30, 4, '#10140f', light='#8a7a48'))
picture('zhulu', 'mineBG', 940, 548, vista(940, 548, ('#181420', '#4a3038', '#a8623c'), '#160f10', 43), rect(0, 0, 940, 548, fill='#0c0808', opacity=0.25))
picture('zhulu', 'jishi-heidikuang', 600, 46, rect(0, 0, 600, 46, fill=linear((0, '#000', 0), (0.25, '#000', 0.7), (0.75, '#000', 0.7), (1, '#000', 0), angle=0)))
picture('zhulu', 'blackBg', 940, 140, plate(940, 140, '#100a09', opacity=0.8))
picture('zhulu', 'chapterBand', 200, 44, band(200, 44))
picture('zhulu', 'wujiangTitle', 500, 48, band(500, 48, '#5a1d14'))
picture('zhulu', 'gq_Title', 256, 44, band(256, 44, '#2a110e'))
picture('zhulu', 'npcBg', 342, 268, plate(342, 268, '#140c0a', opacity=0.78))
pressable('zhulu', 'backBtn', 52, 52, roundel(52, cast('M8 30L30 10V22H52V38H30V50Z', GOLD, 2)))
pressable('zhulu', 'zhulu_reward', 52, 52, use(chest(GOLD), 0, 0, 52 / 60))
pressable('zhulu', 'zhulu_HaveReward', 52, 52, use(chest(WOOD), 0, 0, 52 / 60, opacity=0.7))
picture('zhulu', 'bx_unPick', 120, 110, use(chest(WOOD), 8, 2, 1.74))
picture('zhulu', 'bx_Pcik', 120, 110, aglow(110, chest(GOLD)), use(chest(GOLD), 8, 2, 1.74))
