#pragma once
#include <functional>

#include "game/component/opening.h"
#include "game/constant/window_type.h"

namespace game {

// The prompt stays open after either action; closing it is the opener's affair.
struct DoubleRewardOffer {
  Text maxPrice, maxName;
  Text lblConfirm, lblCancel;  // empty: those of the first recharge
  std::function<void()> valBtnConfirmHandler, valBtnCancelHandler;
};
inline constexpr Opening<DoubleRewardOffer> DOUBLE_REWARD_OFFERED{WindowType::WINDOW_DOUBLE_REWARD};

}  // namespace game
