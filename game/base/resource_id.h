#pragma once
#include <concepts>

#include "engine/core/types.h"

namespace game {
using namespace engine;

// A name of a resource; a number stands for its digits, so that window 4 and "4" are the same.
struct ResourceId : Text {
  template <std::integral T>
  ResourceId(T number) : Text(std::to_string(number)) {}
  template <std::convertible_to<std::string_view> T>
  ResourceId(const T& name) : Text(std::string_view(name)) {}
};

}  // namespace game
