#include "game/net/message/fightsoul.h"

namespace game {

RECEIVE(FightsoulGCMessage);

}  // namespace game
