#include "game/net/message/godsuit.h"

namespace game {

RECEIVE(GodsuitGCMessage);

}  // namespace game
