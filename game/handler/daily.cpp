#include "game/net/message/daily.h"

namespace game {

RECEIVE(DailyGCMessage);

}  // namespace game
