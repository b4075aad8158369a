/*
 * Opens the mystery window, the dialogs of its guards and the results of a mop-up. touchGuard()
 * waits for the window before it taps a guard, and the guard decides which dialog appears.
 */
#include "game/net/message/fightsoulmystery.h"

#include "realm/server/game_server.h"
#include "tests/tour/visit.h"

namespace realm {
namespace {

using namespace game::FightsoulmysteryCGMessage;

void touchGuard(Visitor& player, const char* guard) {
  player.open("FightSoulMysteryWindow");
  player.wait(600);
  player.tap(guard);
}

}  // namespace

VISIT("FightSoulMysteryWindow") { player.open(); }
VISIT("FightSoulMysteryWindow.layers") {
  player.open();
  player.wait(600);
  player.tap("layerHandle");
}
VISIT("FightSoulMysteryChallengeDialog") { touchGuard(player, "mystery_3"); }
VISIT("FightSoulMysteryWipeDialog") { touchGuard(player, "mystery_1"); }
VISIT("WipeOnceResultDialog") { CG_FIGHT_SOUL_MYSTERY_MOP_UP(1, 1, 1); }
VISIT("WipefiveResultDialog") {
  // Opens its own view before the request, whereas WipeOnceResultDialog relies on the request
  // alone. The last argument is 5 here and 1 there.
  player.open();
  CG_FIGHT_SOUL_MYSTERY_MOP_UP(1, 1, 5);
}

}  // namespace realm
