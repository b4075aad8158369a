#include "game/net/message/adorn.h"

namespace game {

RECEIVE(AdornGCMessage);

}  // namespace game
