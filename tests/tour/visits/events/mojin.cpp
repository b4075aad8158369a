/*
 * Shows the tomb activity. The entrance is asked for with a client request, while the floor views
 * share one made-up message and differ just in the box state.
 */
#include "game/constant/window_type.h"
#include "game/net/message/intention.h"
#include "game/net/message/intention_shops.h"
#include "realm/features/rewards/common/ladders.h"
#include "realm/server/game_server.h"
#include "tests/tour/visit.h"

namespace realm {
namespace {

using namespace game;

// The lord stands on floor 5 of 5, which is also the next safe floor, so the views show the end of
// the way down.
void showFloor(Visitor& player, i32 boxState) {
  player.session().send(IntentionGCMessage::GC_UNDERGROUND_ADVENTURE_INTENTION,
                        {.intentionId = 1,
                         .countDown = DAY,
                         .undergroundOpen = 1,
                         .currentFloor = 5,
                         .totalFloor = 5,
                         .nextSafeFloor = 5,
                         .boxState = boxState,
                         .killCost = 30,
                         .zombieIndex = 3,
                         .isKill = 1,
                         .box = {richPrize(1), plainPrize(1), richPrize(3), plainPrize(4), richPrize(2)}});
}

}  // namespace

VISIT("MojinWindow") { IntentionCGMessage::CG_INTENTIONB_IN(WindowType::WINDOW_MOJIN, 1); }
VISIT("MojinWindow.floor") { showFloor(player, TombState::FRESH); }
VISIT("MojinWindow.found") { showFloor(player, TombState::FOUND); }
VISIT("GostPanel") { showFloor(player, TombState::ZOMBIE); }
VISIT("MojinRewardListPanel") {
  // The reward list is opened from the found state, the one in which the button is tapped.
  showFloor(player, TombState::FOUND);
  player.tap("Quest.getRewards");
}

}  // namespace realm
