#pragma once
#include "engine/core/types.h"

namespace game {

// What has become of a position of the supreme contest.
namespace PositionState {
inline constexpr engine::i32 Waits = 0, Advanced = 1, Out = 2;
}

}  // namespace game
