#include "game/constant/window_type.h"
#include "game/net/message/intention.h"
#include "practice/server/visit.h"

namespace practice {

VISIT("LuckyCardWindow") {
  player.tolerates("stays locked");  // once the cards are washed, one of them is next
  IntentionCGMessage::CG_INTENTIONB_IN(WindowType::WINDOW_LUCKY_CARD, 1);
  player.wait(2500);
}

}  // namespace practice
