#include "game/net/message/herosummon.h"

namespace game {

RECEIVE(HerosummonGCMessage);

}  // namespace game
