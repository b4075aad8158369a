#include "game/net/message/rank.h"

namespace game {

RECEIVE(RankGCMessage);

}  // namespace game
