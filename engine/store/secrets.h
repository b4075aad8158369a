#pragma once
#include <optional>
#include <string_view>

#include "engine/core/types.h"

namespace engine {

// Texts that must not lie readable on the device, such as a remembered password. The key is made on first use
// and lies in the storage folder, in a file that only the player's own account may read. While the device is
// full it lives in the memory.
struct Secrets {
  static Text seal(std::string_view plain);
  static std::optional<Text> open(std::string_view sealed);  // none when it was sealed elsewhere or changed
};

}  // namespace engine
