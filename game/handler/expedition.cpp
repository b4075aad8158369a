#include "game/net/message/expedition.h"

namespace game {

RECEIVE(ExpeditionGCMessage);

}  // namespace game
