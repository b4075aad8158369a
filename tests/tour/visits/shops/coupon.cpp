/*
 * Opens the peddler's window and taps one of its goods.
 */
#include "tests/tour/visit.h"

namespace realm {
VISIT("PeddlerBuyDialog") {
  player.open("PeddlerWindow");
  player.tap("pedlarGood_1");
}

}  // namespace realm
