#pragma once
#include <optional>
#include <string_view>

#include "engine/core/types.h"

namespace engine {

// Encrypts texts that must not be readable on the device, such as a remembered password. The key is created
// on first use and stored in the storage folder, readable by the user only. While it cannot be written, it is
// kept in memory.
struct Secrets {
  static Text seal(std::string_view plain);
  // Empty if it was encrypted on another device or modified.
  static std::optional<Text> open(std::string_view sealed);
};

}  // namespace engine
