#include "game/net/message/battle.h"

namespace game {

RECEIVE(BattleGCMessage);

}  // namespace game
