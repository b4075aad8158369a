#pragma once
#include <functional>

#include "game/component/opening.h"
#include "game/constant/window_type.h"

namespace game {

// The window stays open after either action. The caller has to close it.
struct DoubleRewardOffer {
  Text maxPrice, maxName;
  Text lblConfirm, lblCancel;  // if empty, the texts of the first recharge are used
  std::function<void()> valBtnConfirmHandler, valBtnCancelHandler;
};
inline constexpr Opening<DoubleRewardOffer> DOUBLE_REWARD_OFFERED{WindowType::WINDOW_DOUBLE_REWARD};

}  // namespace game
