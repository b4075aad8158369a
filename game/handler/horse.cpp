#include "game/net/message/horse.h"

namespace game {

RECEIVE(HorseGCMessage);

}  // namespace game
