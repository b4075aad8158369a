"""The lucky wheel."""
from album import picture
from emblems import podium
from features.bag.weapon.pictures import boss
from features.events.festive import disc_of, stage
from things import GOLD

picture('luckyRotary', 'lucky_bg', 1060, 660, stage(1060, 660, '#f08a30', (700, 316)))
picture('luckyRotary', 'lucky_ring', 572, 572, disc_of(572, 12))
boss('luckyRotary', 'btn1_rank', 72, podium(GOLD))
