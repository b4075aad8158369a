/*
 * Visits one event window by the client's request to enter its window type.
 */
#include "game/constant/window_type.h"
#include "game/net/message/intention.h"
#include "tests/tour/visit.h"

namespace realm {

VISIT("WishPondWindow") { IntentionCGMessage::CG_INTENTIONB_IN(WindowType::WINDOW_WISH_ACTIVITY, 1); }

}  // namespace realm
