#pragma once
#include <concepts>

#include "engine/core/types.h"

namespace game {
using namespace engine;

// The name of a resource. A number is converted to its digits, so that 4 and "4" are equal.
struct ResourceId : Text {
  template <std::integral T>
  ResourceId(T number) : Text(std::to_string(number)) {}
  template <std::convertible_to<std::string_view> T>
  ResourceId(const T& name) : Text(std::string_view(name)) {}
};

}  // namespace game
