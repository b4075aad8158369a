#include "game/net/message/activity.h"

namespace game {

RECEIVE(ActivityGCMessage);

}  // namespace game
