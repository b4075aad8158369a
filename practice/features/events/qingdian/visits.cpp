/*
 * Brings up the task window by requesting the treasure hunt's tasks.
 */
#include "game/net/message/celebrationtreasurehunt.h"
#include "practice/server/visit.h"

namespace practice {

VISIT("QingdianTaskWindow") { game::CelebrationtreasurehuntCGMessage::CG_CELEBRATION_TREASURE_HUNTS_TASK(); }

}  // namespace practice
