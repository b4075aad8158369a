/*
 * Calls tellExpedition before opening the screen, with 3 for the plain visit and 2 for the
 * countdown.
 */
#include "practice/features/cross/yuanzheng/expedition.h"
#include "practice/server/visit.h"

namespace practice {

VISIT("CrossWorldFarArmyScreen") {
  tellExpedition(player.session(), 3);
  player.open();
}

VISIT("CrossWorldFarArmyScreen.countdown") {
  tellExpedition(player.session(), 2);
  player.open();
}

}  // namespace practice
