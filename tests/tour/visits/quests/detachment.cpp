/*
 * Visits two dispatch views in a chain: the second starts from the first by name.
 */
#include "tests/tour/visit.h"

namespace realm {

VISIT("DispatchHeroWindow") {
  player.open("TaskDispatchWindow");
  player.tap("DispachtTask.choose");
  player.tap("DispachtTask.onkey");
}
VISIT("DispatchHeroListPanel") {
  player.open("DispatchHeroWindow");
  player.tap("dispatch_slot");
}

}  // namespace realm
