#include "game/net/message/strategy.h"

namespace game {

RECEIVE(StrategyGCMessage);

}  // namespace game
