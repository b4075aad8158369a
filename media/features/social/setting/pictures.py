"""The round buttons of the settings."""
from buttons import JADE, UMBER, VERMILION, medallion
from album import picture
from emblems import bell, bust, cog, company, shield, tent
from style import *
from things import GOLD, SILVER

for name, tone, sign in (('xt_guan', VERMILION, tent(GOLD)), ('xt_luntan', JADE, company(GOLD, SILVER)),
                         ('xt_luntan2', JADE, bust(GOLD)), ('xt_kefu', UMBER, bell(GOLD)),
                         ('btn_kakao_setting', UMBER, cog(GOLD)), ('renzheng', JADE, shield(SILVER, '18'))):
    for state in ('up', 'down'):
        picture('setting', f'{name}_{state}', 60, 60, medallion(60, tone, state, use(sign, -14, -14, 0.47)))
picture('setting', 'renzhengTip', 260, 160, use(shield(SILVER, '18'), 55, 0, 2.6))
