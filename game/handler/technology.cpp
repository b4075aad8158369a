#include "game/net/message/technology.h"

namespace game {

RECEIVE(TechnologyGCMessage);

}  // namespace game
