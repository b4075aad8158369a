/*
 * Opens the window; the rewards variant also taps its button.
 */
#include "practice/server/visit.h"

namespace practice {

VISIT("TujiangWindow") { player.open(); }
VISIT("TujiangWindow.rewards") {
  player.open();
  player.tap("Tujian.rewards");
}

}  // namespace practice
