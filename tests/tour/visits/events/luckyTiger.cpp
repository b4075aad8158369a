/*
 * Shows the tiger window by a client request, and the common bonus dialog by sending five prizes
 * directly.
 */
#include "game/constant/window_type.h"
#include "game/net/message/intention.h"
#include "realm/features/events/draws.h"
#include "tests/tour/visit.h"

namespace realm {

VISIT("TigerWindow") { IntentionCGMessage::CG_INTENTIONB_IN(WindowType::WINDOW_TIGER, 1); }
VISIT("LuckyCommonBonusInfoDialog") {
  player.session().send(IntentionGCMessage::GC_COMMON_BONUSINFO, {.kind = 1, .rewards = prizes(5)});
}

}  // namespace realm
