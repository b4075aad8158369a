#pragma once
#include "engine/core/types.h"

namespace realm {

inline constexpr engine::i32 CAMP_PLAN = 700101;  // the item that upgrades the camp of captives

}  // namespace realm
