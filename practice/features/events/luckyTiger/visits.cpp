/*
 * Enters the tiger activity by request, while the bonus dialog is brought up by sending five
 * prizes straight to the session.
 */
#include "game/constant/window_type.h"
#include "game/net/message/intention.h"
#include "practice/features/events/draws.h"
#include "practice/server/visit.h"

namespace practice {

VISIT("TigerWindow") { IntentionCGMessage::CG_INTENTIONB_IN(WindowType::WINDOW_TIGER, 1); }
VISIT("LuckyCommonBonusInfoDialog") {
  player.session().send(IntentionGCMessage::GC_COMMON_BONUSINFO, {.kind = 1, .rewards = prizes(5)});
}

}  // namespace practice
