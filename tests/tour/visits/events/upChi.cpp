/*
 * Visits a draw event: its window, the result of ten draws, and a list reached by a tap.
 */
#include "game/constant/window_type.h"
#include "game/net/message/intention.h"
#include "game/net/message/intention_gold.h"
#include "realm/features/events/draws.h"
#include "tests/tour/visit.h"

namespace realm {

VISIT("UpChilWindow") { IntentionCGMessage::CG_INTENTIONB_IN(WindowType::WINDOW_UPCHI, 1); }
VISIT("UpChilWindow.drawn") {
  player.open("UpChilWindow");
  Of<IntentionGCMessage::GC_CURRENCY_UP_DRAW_RESULT> result;
  // The flag is true for slot 4 alone, so the ten prizes show both of its values.
  for (i32 slot = 0; slot < 10; ++slot) result.drawRewardInfos.push_back({{prizeAt(slot)}, slot == 4});
  player.session().send(IntentionGCMessage::GC_CURRENCY_UP_DRAW_RESULT, result);
  player.wait(2500);
}
VISIT("UpRewardListPanel") {
  player.open("UpChilWindow");
  player.tap("gongshi");
}

}  // namespace realm
