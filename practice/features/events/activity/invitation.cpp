/*
 * Fills the message and the button label in the world model before opening the activity window,
 * which has no request of its own here. The click on its alert box is accepted without an answer.
 */
#include "game/model/world/world_model_locator.h"
#include "game/net/message/common.h"
#include "practice/server/realm.h"
#include "practice/server/visit.h"
#include "practice/server/words.h"

namespace practice {
using namespace game;

ANSWERS {
  server.on(CommonCGMessage::CG_ALERT_BOX_CLICK, [] {});  // a server only counts it
}

VISIT("ActivityWindow") {
  WorldModelLocator& world = WorldModelLocator::getInstance();
  world.activityMsg =
      say(player.session(), "Tell us what you think of the siege season. | 请告诉我们您对攻城赛季的看法。");
  world.activityBtnLabel = say(player.session(), "Answer | 前往");
  player.open();
}

}  // namespace practice
