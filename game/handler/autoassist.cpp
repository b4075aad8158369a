#include "game/net/message/autoassist.h"

namespace game {

RECEIVE(AutoassistGCMessage);

}  // namespace game
