#include "game/net/message/crossteambattle.h"

namespace game {

RECEIVE(CrossteambattleGCMessage);

}  // namespace game
