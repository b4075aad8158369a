// What the windows for returning players share.
#pragma once
#include "game/base/timer_clock.h"
#include "game/component/opening.h"
#include "game/component/words.h"
#include "game/constant/window_type.h"
#include "game/net/message/playercomeback.h"

namespace game {

inline constexpr Opening<PlayerComeBackShopInfoMsgData> GOOD_TO_BUY{WindowType::WINDOW_PLAYER_RETURNED_BUY};

// Whole days, or the time within the last one. Empty at the end.
inline Text returnTimeLeft(const TimerClock& clock) {
  const auto days = static_cast<i32>(clock.leftTime() / 86'400'000);
  return days > 0 ? tr("HuiGui.days", days) : clock.leftTime() > 0 ? clock.leftTimeFormat() : Text();
}

}  // namespace game
