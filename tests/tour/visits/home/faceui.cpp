#include "game/net/message/common.h"
#include "realm/server/realm.h"
#include "tests/tour/visit.h"

namespace realm {

VISIT("GameWorldNew") {
  // Closes adverts that would cover the view.
  player.session().send(game::CommonGCMessage::GC_AD_MESSAGE, {});
  player.wait(0);
  player.open();
}

}  // namespace realm
