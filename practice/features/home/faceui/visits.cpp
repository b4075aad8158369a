#include "game/net/message/common.h"
#include "practice/server/realm.h"
#include "practice/server/visit.h"

namespace practice {

VISIT("GameWorldNew") {
  player.session().send(game::CommonGCMessage::GC_AD_MESSAGE, {});  // no advert lies over it
  player.wait(0);
  player.open();
}

}  // namespace practice
