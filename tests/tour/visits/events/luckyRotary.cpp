/*
 * Opens the lucky wheel and its ranking, each with a single client request for activity 1.
 */
#include "game/constant/window_type.h"
#include "game/net/message/intention.h"
#include "game/net/message/jianianhua.h"
#include "tests/tour/visit.h"

namespace realm {

VISIT("LuckyRotaryWindow") { IntentionCGMessage::CG_INTENTIONB_IN(WindowType::WINDOW_LUCKY_ROTARY, 1); }
VISIT("LuckyRotaryRankWindow") { JianianhuaCGMessage::CG_REQ_JIANIANHUA_RANK_STATE(1); }

}  // namespace realm
