"""The war of the leagues: its banners and the field on which they meet."""
import emblems
from album import picture
from entries import entry
from features.quests.quest.pictures import band, flanks, plate, vista
from frames import bracket_corners, cast
from heroes import portrait
from landscape import *
from things import GOLD, book


def league(name, width, height, *parts):
    picture('crossAlliance', name, width, height, *parts)


CAMPS = {1: ('#27407a', '龙'), 2: ('#8a8f98', '虎'), 3: ('#a3271a', '凤')}

league('reg_di', 600, 580, plate(600, 580, linear('#4a1d15', '#2a110d', '#180a07'), 4, 10), bracket_corners(600, 580, 1.3))
league('reg_title', 600, 92, band(600, 92), flanks(600, 92, 420), *(use(emblems.pennant(tones(CAMPS[n][0]), CAMPS[n][1]), x, 14, 1.0) for n, x in ((1, 50), (3, 490))))
league('reg_timeDi', 340, 42, band(340, 42, '#2a110d'))
league('sch_ditu', 730, 474, group(
    vista(730, 474, ('#1c2434', '#5a3a40', '#d08a54'), '#241614', 17, True), army(730, 460, 26, 5, '#0e0806', light='#a8603c'),
    *(banner(x, 470, height, colour, sign, 5) for x, height, (colour, sign) in zip((270, 334, 408), (170, 200, 165), CAMPS.values())),
    rect(0, 0, 730, 474, fill='#120806', opacity=0.25), clip_path=define('clipPath', path(box_path(1, 1, 728, 472, 8)))),
       cast(ring(0.5, 0.5, 729, 473, 3, 8), BRONZE, 1.6))
league('goalrewardbg', 689, 396, plate(689, 396, linear('#4a1d15', '#2a110d', '#180a07'), 4, 10), bracket_corners(689, 396, 1.3),
       use(emblems.pennant(tones(CAMPS[2][0]), CAMPS[2][1]), 314, 24, 1.0))
league('alliance_crown', 44, 44, use(emblems.crown(GOLD), scale=44 / 60))
for camp, (colour, sign) in CAMPS.items():
    league(f'alliance_camp{camp}', 40, 40, use(emblems.shield(tones(colour), sign), scale=40 / 60))
picture('world', 'btn_leagueRanking', 78, 78, entry(emblems.podium(GOLD), '#7a2418'))
picture('world', 'btn_leagueRules', 78, 78, entry(book(GOLD, '规'), '#27407a'))

for hero in (20000, 20053, 20304):
    portrait(hero)
