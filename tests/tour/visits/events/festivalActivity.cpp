/*
 * Opens the festival window by entering activity 1 with a client request.
 */
#include "game/constant/window_type.h"
#include "game/net/message/intention.h"
#include "tests/tour/visit.h"

namespace realm {

VISIT("FestivalActivityWindow") {
  game::IntentionCGMessage::CG_INTENTIONB_IN(game::WindowType::WINDOW_FESTIVAL_ACTIVITY, 1);
}

}  // namespace realm
