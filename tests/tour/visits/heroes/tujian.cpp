/*
 * Visits a window as it opens and with its rewards tapped.
 */
#include "tests/tour/visit.h"

namespace realm {

VISIT("TujiangWindow") { player.open(); }
VISIT("TujiangWindow.rewards") {
  player.open();
  player.tap("Tujian.rewards");
}

}  // namespace realm
