#include "game/net/message/common.h"
#include "realm/server/realm.h"

namespace realm {
using namespace game;

ANSWERS {
  server.on(CommonCGMessage::CG_ALERT_BOX_CLICK, [] {});  // real servers only count the clicks
}

}  // namespace realm
