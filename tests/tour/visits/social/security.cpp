#include "realm/features/social/security/challenge.h"
#include "tests/tour/visit.h"

namespace realm {
using namespace game;

VISIT("SecurityWindow") {
  challenge(player.session());
  player.tolerates("cannot be left after");  // each wrong answer opens another challenge
}

}  // namespace realm
