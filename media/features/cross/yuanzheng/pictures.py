"""A host under foreign banners, on the march at dusk."""
import emblems
from album import picture
from features.quests.quest.pictures import band, vista
from landscape import *
from things import GOLD, STEEL

picture('yuanzheng', 'fk_reward_bg', 940, 548, vista(940, 548, ('#141018', '#3a2430', '#9a5a38'), '#140e10', 72, is_bare=True), army(940, 536, 26, 7, '#0c0809', light='#8a5a3a'),
        *(banner(x, 470, 110, colour) for x, colour in ((60, '#27407a'), (470, '#8c1f16'), (880, '#2f6b3f'))), rect(0, 0, 940, 548, fill='#0c0809', opacity=0.3))
picture('yuanzheng', 'jishi-heidikuang', 600, 56, rect(0, 0, 600, 56, fill=linear((0, '#000', 0), (0.25, '#000', 0.7), (0.75, '#000', 0.7), (1, '#000', 0), angle=0)))
for name, colour in (('supply', '#5a4a1d'), ('gaoji', '#1d3a5a'), ('yuanzheng', '#5a1d14')):
    picture('yuanzheng', f'kf_{name}_title', 400, 56, band(400, 56, colour))
picture('yuanzheng', 'kf_versus', 44, 44, use(emblems.swords(STEEL), 0, 0, 44 / 60))
picture('yuanzheng', 'kf_attack', 60, 60, emblems.swords(GOLD))
picture('yuanzheng', 'kf_defend', 60, 60, emblems.shield(STEEL))
picture('yuanzheng', 'Kf_Num_Bg', 32, 32, circle(16, 16, 15, fill=radial('#ff7a50', '#b3231a'), stroke='#ffe3a0', stroke_width=1.6))
