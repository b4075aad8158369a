#pragma once
#include "engine/core/types.h"

namespace game {
using namespace engine;

// "Attack", by the number of the attribute. The server may count some that have no name here.
Text attributeName(i32 key);

}  // namespace game
