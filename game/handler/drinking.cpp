#include "game/net/message/drinking.h"

namespace game {

RECEIVE(DrinkingGCMessage);

}  // namespace game
