/*
 * Opens the festival window by requesting activity 4301, the type registered in answers.cpp.
 */
#include "game/net/message/intention.h"
#include "realm/server/visit.h"

namespace realm {

VISIT("FestivalActivityWindow") { game::IntentionCGMessage::CG_INTENTIONB_IN(4301, 1); }

}  // namespace realm
