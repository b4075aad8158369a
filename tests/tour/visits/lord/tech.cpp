/*
 * Opens the tech window and taps through to one dialog.
 */
#include "tests/tour/visit.h"

namespace realm {

VISIT("TechRejectWindow") {
  player.open("TechWindow");
  player.tap("TechWindow.btnInject");
}

}  // namespace realm
