#include "practice/features/social/security/challenge.h"
#include "practice/server/visit.h"

namespace practice {
using namespace game;

VISIT("SecurityWindow") { challenge(player.session()); }

}  // namespace practice
