"""Friends who come from afar."""
from album import picture
from features.social.autoAssist.pictures import framed
from landscape import *

picture('inviteFriend', 'invite_bottom', 920, 244,
        framed(920, 244, rect(0, 0, 920, 244, fill=linear('#3a1f24', '#7a2f24', '#e0a070')),
               range_(920, 250, 120, 14, '#5a3030', '#c98a5a', 1.6)))
