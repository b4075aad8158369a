/*
 * Shows the national treasure window, plain and with its chest before and after claiming.
 */
#include "game/net/message/countrytreasure.h"
#include "realm/features/rewards/common/ladders.h"
#include "tests/tour/visit.h"

namespace realm {
namespace {

using namespace game;

// The window is opened first, and the message follows after a short wait. Five keys are needed:
// the view chest has 3 of 5, claimed has all 5.
void showChest(Visitor& player, i32 keys, i32 rewardState) {
  player.open();
  player.wait(300);
  player.session().send(CountrytreasureGCMessage::GC_COUNTRY_TREASUER_OPEN_PANEL,
                        {.keys = keys,
                         .gold = 100,
                         .neededKeys = 5,
                         .countDown = 7200,
                         .rewards = {richPrize(5), richPrize(6), richPrize(7), plainPrize(8), plainPrize(9)},
                         .rewardState = rewardState});
}

}  // namespace

VISIT("NationalTreasureWindow") { player.open(); }
VISIT("NationalTreasureWindow.chest") { showChest(player, 3, 1); }
VISIT("NationalTreasureWindow.claimed") { showChest(player, 5, 2); }

}  // namespace realm
