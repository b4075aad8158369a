// Functions shared by the windows for returning players.
#pragma once
#include "game/base/timer_clock.h"
#include "game/base/words.h"
#include "game/component/opening.h"
#include "game/constant/window_type.h"
#include "game/net/message/playercomeback.h"

namespace game {

inline constexpr Opening<PlayerComeBackShopInfoMsgData> GOOD_TO_BUY{WindowType::WINDOW_PLAYER_RETURNED_BUY};

// Returns the number of days left, or the time left on the last day. Empty when the time is over.
inline Text returnTimeLeft(const TimerClock& clock) {
  const auto days = static_cast<i32>(clock.leftTime() / 86'400'000);
  return days > 0 ? tr("HuiGui.days", days) : clock.leftTime() > 0 ? clock.leftTimeFormat() : Text();
}

}  // namespace game
