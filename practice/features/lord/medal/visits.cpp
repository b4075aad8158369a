/*
 * Sends the client's request for the extra box instead of opening the panel directly.
 */
#include "game/net/message/achievement.h"
#include "practice/server/visit.h"

namespace practice {

VISIT("MedalBoxPanel") { AchievementCGMessage::CG_ACHIEVEMENT_EXTRA_BOX_SHOW(); }

}  // namespace practice
