#include "practice/features/social/security/challenge.h"
#include "practice/server/visit.h"

namespace practice {
using namespace game;

VISIT("SecurityWindow") {
  challenge(player.session());
  player.tolerates("cannot be left after");  // each wrong answer brings the next question
}

}  // namespace practice
