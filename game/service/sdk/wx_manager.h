#pragma once
#include "engine/core/types.h"

namespace game {
using namespace engine;

// The addresses of what players could share. Sharing itself is switched off.
struct WxManager {
  static constexpr bool isSupport = false;
  static Text getCdnPath();
  static Text getShareUrl(i32 grade, i32 rank);  // of the arena
};

}  // namespace game
