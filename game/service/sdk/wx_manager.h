#pragma once
#include "engine/core/types.h"

namespace game {
using namespace engine;

// Addresses for sharing. Sharing itself is disabled.
struct WxManager {
  static constexpr bool isSupport = false;
  static Text getCdnPath();
  static Text getShareUrl(i32 grade, i32 rank);  // for arena results
};

}  // namespace game
