#include "game/net/message/autooffline.h"

namespace game {

RECEIVE(AutoofflineGCMessage);

}  // namespace game
