"""The adviser and her four topics."""
from album import picture
from buttons import UMBER, medallion
from emblems import company, ladder, swords
from features.social.autoAssist.pictures import evening, framed
from heroes import character, figure
from landscape import *
from style import *
from things import GOLD, SILVER, STEEL, coins

picture('littleSecretary', 'secretaryBg', 336, 532,
        framed(336, 532, evening(336, 532, '#7a3a58', 21), pine(300, 300, 150, '#1c0f16', 4),
               use(figure(**character(20022)), -72, 82, 0.96)))
for topic, sign in enumerate((ladder(GOLD), coins(GOLD), swords(STEEL), company(GOLD, SILVER)), 1):
    picture('littleSecretary', f'secretary_topic{topic}', 88, 88, medallion(88, UMBER, 'up', use(sign, -15, -15, 0.5)))
for state in ('up', 'down'):
    picture('littleSecretary', f'arrowPoint_{state}', 48, 48,
            medallion(48, UMBER, state, path('M-10 -5H10L0 9Z', fill=GOLD[4])))
