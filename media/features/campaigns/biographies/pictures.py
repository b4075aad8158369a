"""The background of the heroes' biographies."""
from album import picture
from features.campaigns.mission.country import SPRING, country
from features.quests.quest.pictures import plate, vista
from frames import cast
from style import *

picture('backgrounds', 'bgBiographies', 1280, 720, vista(1280, 720, ('#1c1630', '#5a3448', '#c8784a'), '#1c1a22', 14, True))
picture('missionBackgroundImage', 11, 1280, 800,
        country(1280, 800, ((-40, 420), (145, 355), (375, 175), (615, 355), (865, 195), (1320, 330)),
                ('#b4b570', '#96ab5c', '#82a154'), 'green', SPRING, 21, (30, ((-40, 520), (380, 450), (760, 480), (1320, 420)))))
picture('brographies', 'story_scroll', 640, 344, use(plate(600, 316, linear('#2e1712', '#1a0d0b'), opacity=0.9), 20, 14), *(
    rect(x, 8, 24, 328, 6, fill=linear('#2a0c08', '#9b3420', '#4a140e', angle=0)) + cast(box_path(x - 3, 0, 30, 14, 4)) +
    cast(box_path(x - 3, 330, 30, 14, 4)) for x in (6, 610)))
