#include "game/net/message/commerce.h"

namespace game {

RECEIVE(CommerceGCMessage);

}  // namespace game
