#include "game/net/message/bonus.h"

namespace game {

using namespace BonusGCMessage;

// The newer answer to the draw says the same as the older one, to which the window listens.
RECEIVE(BonusGCMessage).after(GC_ASK_DAILY_BONUS_NEW, [](const auto& drawn) {
  NResponder::dispatch(GC_ASK_DAILY_BONUS, Of<GC_ASK_DAILY_BONUS>{drawn.dailyBonusList, drawn.multiple,
                                                                  drawn.multIconId, drawn.extraInfo});
});

}  // namespace game
