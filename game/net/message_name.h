#pragma once
#include <string_view>

#include "engine/core/types.h"

namespace game {

// "CG_PING" for 508, "" for a number that no message has; and back, 0 for a name that there is not.
std::string_view messageName(engine::i32 id);
engine::i32 messageId(std::string_view name);

}  // namespace game
