#include "game/net/message/herovisit.h"

namespace game {

RECEIVE(HerovisitGCMessage);

}  // namespace game
