/*
 * Opens the shop for returned players and taps its buy button.
 */
#include "tests/tour/visit.h"

namespace realm {

VISIT("PlayerReturnBuyDialog") {
  player.open("PlayerReturnedShop");
  player.tap("MaterialWindow.btnLabelBuy");
}

}  // namespace realm
