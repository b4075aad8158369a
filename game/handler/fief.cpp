#include "game/net/message/fief.h"

namespace game {

RECEIVE(FiefGCMessage);

}  // namespace game
