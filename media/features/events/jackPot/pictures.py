"""The jackpot."""
from album import picture
from features.bag.weapon.pictures import hall

picture('jackpot', 'jackpot_bg', 940, 540, hall(940, 540, '#e8b040', (470, 268)))
