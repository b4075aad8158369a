#pragma once
#include <string_view>

#include "engine/core/types.h"

// Whoever takes apart what comes from outside. Each has a folder of inputs: those that once found a fault,
// and a sound one or two to begin with.
struct Decoder {
  std::string_view name;
  void (*feed)(engine::ByteView bytes);

  static const Decoder* named(std::string_view name);
};
