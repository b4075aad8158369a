/*
 * Sets up the receiver for AchievementGCMessage without attaching a handler.
 */
#include "game/net/message/achievement.h"

namespace game {

RECEIVE(AchievementGCMessage);

}  // namespace game
