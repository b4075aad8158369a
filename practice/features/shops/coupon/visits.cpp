/*
 * Opens PeddlerWindow first, because the buy dialog is reached by tapping a good in it.
 */
#include "practice/server/visit.h"

namespace practice {
VISIT("PeddlerBuyDialog") {
  player.open("PeddlerWindow");
  player.tap("pedlarGood_1");
}

}  // namespace practice
