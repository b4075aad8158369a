"""The lock, and the marks of its forms."""
from album import picture
from buttons import JADE_LEAF
from emblems import key
from frames import cast
from style import *
from things import GOLD, solid

picture('passwordProtect', 'mm_lock', 190, 220,
        ellipse(95, 110, 94, 104, fill=radial((0, '#ffc060', 0.3), (1, '#ffc060', 0))),
        cast('M50 92V62A45 45 0 0 1 140 62V92H124V62A29 29 0 0 0 66 62V92Z', BRONZE, 3),
        solid(box_path(22, 84, 146, 100, 16), GOLD, depth=4), cast(ring(32, 94, 126, 80, 2.5, 10), BRONZE, 1.2),
        text('锁', 95, 154, 56, fill='#6a1a10', font_weight='bold'), use(key(GOLD), 104, 140, 1.3))
picture('passwordProtect', 'mm_gou', 36, 36, cast('M3 19L9 13L15 20L28 4L34 9L16 32Z', JADE_LEAF, 2, 1.2))
picture('passwordProtect', 'mm_cha', 36, 36,
        cast('M5 10L10 5L18 13L26 5L31 10L23 18L31 26L26 31L18 23L10 31L5 26L13 18Z', tones('#d8402a'), 2, 1.2))
