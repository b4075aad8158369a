/*
 * Visits one panel by sending the client's request for it.
 */
#include "game/net/message/achievement.h"
#include "tests/tour/visit.h"

namespace realm {

VISIT("MedalBoxPanel") { AchievementCGMessage::CG_ACHIEVEMENT_EXTRA_BOX_SHOW(); }

}  // namespace realm
