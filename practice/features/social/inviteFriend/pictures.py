"""Friends who come from afar."""
from album import picture
from features.social.autoAssist.pictures import evening, framed
from landscape import *

picture('inviteFriend', 'invite_bottom', 920, 244,
        framed(920, 244, evening(920, 244, '#7a2f24', 14), army(920, 242, 26, 7, '#1a0d0c', light='#8a4a2a')))
