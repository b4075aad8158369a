#include "game/net/message/crossrank.h"

namespace game {

RECEIVE(CrossrankGCMessage);

}  // namespace game
