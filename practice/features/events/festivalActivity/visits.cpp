/*
 * Brings up the festival window by asking to enter activity 4301.
 */
#include "game/net/message/intention.h"
#include "practice/server/visit.h"

namespace practice {

VISIT("FestivalActivityWindow") { game::IntentionCGMessage::CG_INTENTIONB_IN(4301, 1); }

}  // namespace practice
