#include "game/net/message/oblige.h"

namespace game {

RECEIVE(ObligeGCMessage);

}  // namespace game
