#include "practice/server/visit.h"

namespace practice {

VISIT("World") {
  player.open();
  player.wait(11'000);  // the clocks on its cities have shown every digit
}

}  // namespace practice
