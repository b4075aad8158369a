#include "game/net/message/herostar.h"

namespace game {

RECEIVE(HerostarGCMessage);

}  // namespace game
