#pragma once
#include "engine/core/types.h"

namespace game {
using namespace engine;

// Input checks for the real name (two to six Chinese characters) and for the number of a resident identity
// card, including its check digit.
bool isRealName(std::string_view name);
bool checkIDLastbit(std::string_view number);

}  // namespace game
