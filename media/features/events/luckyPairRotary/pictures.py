"""The double wheel."""
from album import picture
from buttons import GOLD_LEAF
from features.events.festive import disc_of, stage
from frames import cast
from things import GOLD

picture('luckyPairRotary', 'pair_bg', 1040, 680, stage(1040, 680, '#b070f0', (520, 346), 0))
picture('luckyPairRotary', 'luckypairrotary_outer_bg', 580, 580, disc_of(580, 8, ('#5a2470', '#34123f')))
picture('luckyPairRotary', 'luckypairrotary_inner_bg', 330, 330, disc_of(330, 4, ('#3a1a10', '#1e0d08'), 12))
picture('luckyPairRotary', 'luckypairrotary_arrow', 64, 64, cast('M10 4H54L58 16L32 60L6 16Z', GOLD_LEAF, 2.4, 2), cast('M24 14H40L32 34Z', GOLD, 1))
