/*
 * Visits one event window by sending the client's request for its tasks.
 */
#include "game/net/message/celebrationtreasurehunt.h"
#include "tests/tour/visit.h"

namespace realm {

VISIT("QingdianTaskWindow") { game::CelebrationtreasurehuntCGMessage::CG_CELEBRATION_TREASURE_HUNTS_TASK(); }

}  // namespace realm
