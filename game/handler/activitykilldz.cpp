#include "game/net/message/activitykilldz.h"

namespace game {

RECEIVE(ActivitykilldzGCMessage);

}  // namespace game
