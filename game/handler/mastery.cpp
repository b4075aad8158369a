#include "game/net/message/mastery.h"

namespace game {

RECEIVE(MasteryGCMessage);

}  // namespace game
