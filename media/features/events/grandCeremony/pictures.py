"""The grand ceremony."""
from album import picture
from features.events.festive import stage
from style import *
from things import ticket

picture('grandCeremony', 'ceremony_bg', 1020, 680, stage(1020, 680, '#f04a4a', (300, 320), 0, 0))
picture('grandCeremony', 'giftCouponIcon', 40, 40, use(ticket(tones('#e84a3a'), '典'), 0, 0, 40 / 60))
