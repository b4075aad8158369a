#pragma once
#include "engine/core/types.h"

namespace game {
using namespace engine;

// From which level of a hero on a part of his outfit is open to him.
namespace HeroLevel {
inline constexpr i32 ADORNMENT = 30, ADVISER = 88;
}

}  // namespace game
