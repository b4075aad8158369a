#pragma once
#include <algorithm>

#include "game/component/opening.h"
#include "game/constant/window_type.h"
#include "game/net/message/newsign.h"

namespace game {

inline constexpr Opening<NewSignContinuousInfoMsgData> PREVIEW_OF_SIGN_BOX{WindowType::WINDOW_LIANXU_REWARD};

// How far the bar of the boxes is filled, from 0 to 1: each has an equal share.
inline double signProgress(const List<NewSignContinuousInfoMsgData>& boxes) {
  double percent = 0;
  for (const auto& box : boxes) percent += std::clamp(box.percent, 0, 100);
  return boxes.empty() ? 0 : percent / 100 / static_cast<double>(boxes.size());
}

}  // namespace game
