#include "game/net/message/newbie.h"

namespace game {

RECEIVE(NewbieGCMessage);

}  // namespace game
