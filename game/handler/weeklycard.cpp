#include "game/net/message/weeklycard.h"

namespace game {

RECEIVE(WeeklycardGCMessage);

}  // namespace game
