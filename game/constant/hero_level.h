#pragma once
#include "engine/core/types.h"

namespace game {
using namespace engine;

// The hero levels from which adornments and advisers are available.
namespace HeroLevel {
inline constexpr i32 ADORNMENT = 30, ADVISER = 88;
}

}  // namespace game
