/*
 * Tells the session about the expedition before the screen opens, with 3 for the plain visit and 2
 * for the countdown.
 */
#include "realm/features/cross/yuanzheng/expedition.h"
#include "tests/tour/visit.h"

namespace realm {

VISIT("CrossWorldFarArmyScreen") {
  tellExpedition(player.session(), 3);
  player.open();
}

VISIT("CrossWorldFarArmyScreen.countdown") {
  tellExpedition(player.session(), 2);
  player.open();
}

}  // namespace realm
