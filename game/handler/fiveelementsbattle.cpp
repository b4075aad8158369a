#include "game/net/message/fiveelementsbattle.h"

namespace game {

RECEIVE(FiveelementsbattleGCMessage);

}  // namespace game
