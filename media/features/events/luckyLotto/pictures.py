"""The lotto."""
from album import picture
from features.events.festive import stage

picture('luckyLotto', 'lotto_bg', 1220, 692, stage(1220, 692, '#f08a50', (840, 330), 0, 0))
