#include "game/net/message/bonus.h"

namespace game {

using namespace BonusGCMessage;

// The window listens to the older reply, which has the same content.
RECEIVE(BonusGCMessage).after(GC_ASK_DAILY_BONUS_NEW, [](const auto& drawn) {
  NResponder::dispatch(GC_ASK_DAILY_BONUS, Of<GC_ASK_DAILY_BONUS>{drawn.dailyBonusList, drawn.multiple,
                                                                  drawn.multIconId, drawn.extraInfo});
});

}  // namespace game
