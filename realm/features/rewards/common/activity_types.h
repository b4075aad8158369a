#pragma once
#include "engine/core/types.h"

namespace realm {

// The realm's numbers for programmes that run as timed activities.
inline constexpr engine::i32 GOLD_BOX_ACTIVITY = 5701, ACCUMULATED_RECHARGE_ACTIVITY = 21901;

}  // namespace realm
