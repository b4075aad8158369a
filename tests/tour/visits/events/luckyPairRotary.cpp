/*
 * Shows the pair wheel, and the rewards of ten spins from a panel in the receive state.
 */
#include "game/constant/window_type.h"
#include "game/net/message/intention.h"
#include "game/net/message/intention_lottery.h"
#include "realm/features/events/draws.h"
#include "tests/tour/visit.h"

namespace realm {

VISIT("LuckyPairRotaryWindow") {
  IntentionCGMessage::CG_INTENTIONB_IN(WindowType::WINDOW_LUCKY_PAIR_ROTARY, 1);
}
VISIT("LuckyPairRotaryRewardsWindow") {
  Of<IntentionGCMessage::GC_PAIR_ROULETTE_PANEL> wheel{.intentionId = 1,
                                                       .state = DrawPhase::STATE_RECEIVE,
                                                       .multiDetails = {1, 2, 3, 5},
                                                       .extraInfo = R"({"seconds":600})"};
  // The second value cycles through 1 to 6, so slots 0 to 9 get 1 to 6 and then 1 to 4. The cast
  // is needed because braces forbid narrowing an i32 to i8.
  for (i32 slot = 0; slot < 10; ++slot)
    wheel.tenRewards.push_back({{prizeAt(slot)}, static_cast<i8>(slot % 6 + 1)});
  player.session().send(IntentionGCMessage::GC_PAIR_ROULETTE_PANEL, wheel);
}

}  // namespace realm
