#include "game/net/message/dailyshop.h"

namespace game {

RECEIVE(DailyshopGCMessage);

}  // namespace game
