#include "game/net/message/goldstore.h"

namespace game {

RECEIVE(GoldstoreGCMessage);

}  // namespace game
