#pragma once
#include "engine/core/types.h"

namespace game {
using namespace engine;

// For example "Attack"; `key` is the attribute's number. Unknown numbers have a general name.
Text attributeName(i32 key);

}  // namespace game
