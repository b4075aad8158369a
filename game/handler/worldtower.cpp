#include "game/net/message/worldtower.h"

namespace game {

RECEIVE(WorldtowerGCMessage);

}  // namespace game
