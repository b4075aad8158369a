#include "game/net/message/common.h"
#include "realm/server/realm.h"
#include "realm/server/visit.h"

namespace realm {

VISIT("GameWorldNew") {
  player.session().send(game::CommonGCMessage::GC_AD_MESSAGE, {});  // no advert lies over it
  player.wait(0);
  player.open();
}

}  // namespace realm
