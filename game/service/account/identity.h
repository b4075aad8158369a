#pragma once
#include "engine/core/types.h"

namespace game {
using namespace engine;

// What the real-name check lets through: two to six Chinese characters, and the number of a resident's
// identity card with its check character.
bool isRealName(std::string_view name);
bool checkIDLastbit(std::string_view number);

}  // namespace game
