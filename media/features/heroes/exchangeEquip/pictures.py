"""The grounds and borders of the heroes in the line-up."""
from album import picture
from frames import cast
from style import *

HUES = ('#3f8a4a', '#3f6fb0', '#c08a2a', '#b83a2a', '#8248b8', '#2a9a9a', '#d06a20', '#c8386a')


def banner_of(hue):
    return rect(0, 0, 224, 380, 6, fill=radial(mix(hue, '#fff4da', 0.2), mix(hue, '#080504', 0.75), y=0.45, r=0.8)) + use(cloud(130, '#fff', 4), 104, 130, opacity=0.12)


for quality, hue in enumerate(HUES, 2):
    picture('dianjiang', f'heroQulity_{quality}', 224, 380, banner_of(hue))
picture('dianjiang', 'recruitBg', 224, 380, banner_of('#3a3028'), text('募', 112, 240, 120, fill='#000', opacity=0.3))
for name, hue in (('jiexing_border', '#8fd8ff'), ('recd_border', '#ffc840'), ('equip_haldBorder', '#ff7ae0')):
    picture('dianjiang', name, 232, 388, cast(ring(1, 1, 230, 386, 5, 10), tones(hue), 2))
