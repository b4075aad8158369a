"""The wells of the wish pond."""
from album import picture
from buttons import AMBER, plaque
from frames import cast
from style import *

water = (ellipse(102, 178, 84, 24, fill='#0a1418') + ellipse(102, 180, 78, 20, fill=radial('#9fe8ff', '#3a8ab8', '#123850')) +
         ''.join(ellipse(102, 180, r, r / 4, fill='none', stroke='#dff8ff', stroke_width=1.2, opacity=o) for r, o in ((20, 0.8), (42, 0.5), (64, 0.3))) +
         cast('M18 178A84 24 0 0 1 186 178A84 24 0 0 1 18 178ZM26 179A76 19 0 0 0 178 179A76 19 0 0 0 26 179Z', BRONZE, 2.2))
picture('material', 'ResourcesBg', 204, 300, path(box_path(1, 1, 202, 298, 8), fill=linear('#2c1a14', '#1a0d0a')),
        circle(102, 70, 78, fill=radial((0, '#7fd8ff', 0.4), (1, '#7fd8ff', 0))), water, cast(ring(1, 1, 202, 298, 2.4, 8)))
