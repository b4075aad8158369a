#include "game/constant/window_type.h"
#include "game/net/message/intention.h"
#include "realm/server/game_server.h"
#include "tests/tour/visit.h"

namespace realm {

using namespace game;
using namespace IntentionCGMessage;

VISIT("NewExcitingActivityScreen.entrance") {
  player.open();
  player.wait(500);  // until the reply for the first activity has arrived
  CG_INTENTIONB_DETAIL(WindowType::WINDOW_MENGHUO, 1);
}
VISIT("NewExcitingActivityScreen.sharing") {
  player.open();
  player.wait(500);  // until the reply for the first activity has arrived
  CG_INTENTIONB_DETAIL(20037, 1);
}
VISIT("NewExcitingActivityScreen.nothing") {
  player.open();
  player.wait(500);  // until the reply for the first activity has arrived
  player.session().send(IntentionGCMessage::GC_INTENTIONB_LIST, {});
}
VISIT("OpenServerEventWindow") { CG_INTENTION_GROUP(1); }

}  // namespace realm
