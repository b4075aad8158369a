#pragma once
#include <algorithm>

#include "game/component/opening.h"
#include "game/constant/window_type.h"
#include "game/net/message/newsign.h"

namespace game {

inline constexpr Opening<NewSignContinuousInfoMsgData> PREVIEW_OF_SIGN_BOX{WindowType::WINDOW_LIANXU_REWARD};

// Returns how far the progress bar is filled, from 0 to 1. Each box has an equal share of the bar.
inline double signProgress(const List<NewSignContinuousInfoMsgData>& boxes) {
  double percent = 0;
  for (const auto& box : boxes) percent += std::clamp(box.percent, 0, 100);
  return boxes.empty() ? 0 : percent / 100 / static_cast<double>(boxes.size());
}

}  // namespace game
