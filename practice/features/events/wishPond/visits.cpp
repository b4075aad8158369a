/*
 * Brings up the wish pond by asking to enter its activity, instance 1.
 */
#include "game/constant/window_type.h"
#include "game/net/message/intention.h"
#include "practice/server/visit.h"

namespace practice {

VISIT("WishPondWindow") { IntentionCGMessage::CG_INTENTIONB_IN(WindowType::WINDOW_WISH_ACTIVITY, 1); }

}  // namespace practice
