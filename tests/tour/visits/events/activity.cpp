/*
 * Opens the activity window with a bilingual message and button label, both stored in the shared
 * world model before the window opens.
 */
#include "game/model/world/world_model_locator.h"
#include "realm/server/words.h"
#include "tests/tour/visit.h"

namespace realm {
using namespace game;

VISIT("ActivityWindow") {
  WorldModelLocator& world = WorldModelLocator::getInstance();
  world.activityMsg =
      say(player.session(), "Tell us what you think of the siege season. | 请告诉我们您对攻城赛季的看法。");
  world.activityBtnLabel = say(player.session(), "Answer | 前往");
  player.open();
}

}  // namespace realm
