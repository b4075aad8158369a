#pragma once
#include "engine/core/types.h"

namespace game {

// The sex of heroes and players.
namespace Sex {
inline constexpr engine::i32 MAN = 1, WOMAN = 2;
}

}  // namespace game
