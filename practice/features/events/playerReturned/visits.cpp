/*
 * Reaches the purchase dialog through the buy button of the shop.
 */
#include "practice/server/visit.h"

namespace practice {

VISIT("PlayerReturnBuyDialog") {
  player.open("PlayerReturnedShop");
  player.tap("MaterialWindow.btnLabelBuy");
}

}  // namespace practice
