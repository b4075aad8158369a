#include "game/net/message/cocos.h"
#include "tests/tour/visit.h"

namespace realm {

using namespace game;

VISIT("Mission") {
  player.tolerates("leaves the stage");  // the map fills the stage, so a very flat stage cuts off its edge
  player.tolerates("leaves its frame");  // the rotated arrow to the next raid exceeds its frame
  player.open();
}
VISIT("MissionResourceOnekey") {
  player.open();
  player.wait(400);
  CocosCGMessage::CG_RESOURCE_RAID_PANEL(105);
}

}  // namespace realm
