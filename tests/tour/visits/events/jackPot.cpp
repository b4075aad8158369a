/*
 * Shows the jackpot window, once by a client request and once with a pool built here.
 */
#include "game/constant/window_type.h"
#include "game/net/message/intention.h"
#include "game/net/message/prizepool.h"
#include "realm/features/events/draws.h"
#include "tests/tour/visit.h"

namespace realm {

VISIT("JackPotActivityWindow") { IntentionCGMessage::CG_INTENTIONB_IN(WindowType::WINDOW_JACKPOT, 1); }
VISIT("JackPotActivityWindow.complete") {
  Of<PrizepoolGCMessage::GC_PRIZE_POOL_PANEL> pool{
      .intentionId = 1, .countDown = 60, .coinCost = 5, .state = DrawPhase::STATE_BEGIN};
  // Fills slots 0 to 15 with rewardState 1, so all sixteen prizes look alike in state.
  for (i32 slot = 0; slot < 16; ++slot)
    pool.rewards.push_back({.prizeId = slot, .bonusInfos = {prizeAt(slot)}, .rewardState = 1});
  player.session().send(PrizepoolGCMessage::GC_PRIZE_POOL_PANEL, pool);
}

}  // namespace realm
