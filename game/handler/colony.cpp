#include "game/net/message/colony.h"

namespace game {

RECEIVE(ColonyGCMessage);

}  // namespace game
