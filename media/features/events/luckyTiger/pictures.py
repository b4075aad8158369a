"""The tiger machine."""
from album import picture
from buttons import VERMILION, slab
from emblems import drum, paw
from features.bag.weapon.pictures import boss
from features.events.festive import stage
from things import GOLD

picture('tiger', 'tiger_bg', 980, 704, stage(980, 704, '#f0a030', (490, 390), 0, 120))
for state in ('up', 'down', 'disabled'):
    picture('tiger', f'renwardBtn_{state}', 220, 70, slab(220, 70, VERMILION, state))
boss('tiger', 'btn_carnival', 64, drum(GOLD))
