#include "game/constant/window_type.h"
#include "game/net/message/intention.h"
#include "tests/tour/visit.h"

namespace realm {

VISIT("LuckyCardWindow") {
  player.tolerates("stays locked");  // after the shuffle only the cards can be tapped
  IntentionCGMessage::CG_INTENTIONB_IN(WindowType::WINDOW_LUCKY_CARD, 1);
  player.wait(2500);
}

}  // namespace realm
