#include "game/net/message/priororder.h"
#include "tests/tour/visit.h"

namespace realm {

using namespace game;

// These views use the textures of the ranking's screen.
VISIT("PriororderRank") { PriororderCGMessage::CG_PRIOR_ALL_RANK(); }
VISIT("PriororderChengjiu") { PriororderCGMessage::CG_PRIOR_ACHIEVEMENT(); }
VISIT("PriororderZhenrongNew") {
  player.open("PriororderRank");
  player.tap("chakannew");
}

}  // namespace realm
