#include "game/model/world/world_model_locator.h"
#include "game/net/message/common.h"
#include "practice/server/realm.h"
#include "practice/server/visit.h"

namespace practice {
using namespace game;

ANSWERS {
  server.on(CommonCGMessage::CG_ALERT_BOX_CLICK, [] {});  // a server only counts it
}

VISIT("ActivityWindow") {
  WorldModelLocator& world = WorldModelLocator::getInstance();
  world.activityMsg = "Tell us what you think of the siege season.";
  world.activityBtnLabel = "Answer";
  player.open();
}

}  // namespace practice
