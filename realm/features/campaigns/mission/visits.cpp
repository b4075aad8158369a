#include "game/net/message/cocos.h"
#include "realm/server/visit.h"

namespace realm {

using namespace game;

VISIT("Mission") {
  player.tolerates("leaves the stage");  // the map covers the stage, so a very flat one cuts its rim off
  player.tolerates("leaves its frame");  // the slanting arrow to the next raid is no frame of its name
  player.open();
}
VISIT("MissionResourceOnekey") {
  player.open();
  player.wait(400);
  CocosCGMessage::CG_RESOURCE_RAID_PANEL(105);
}

}  // namespace realm
