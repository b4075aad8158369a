#pragma once
#include <string_view>

#include "engine/core/types.h"

// The decoders of external data. Each has a folder of inputs: those that have revealed faults, and one or two
// valid ones.
struct Decoder {
  std::string_view name;
  void (*feed)(engine::ByteView bytes);

  static const Decoder* named(std::string_view name);
};
