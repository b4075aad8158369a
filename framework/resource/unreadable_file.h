#pragma once
#include "engine/core/signal.h"

namespace framework {

// Raised with the address of a resource file that exists but is damaged.
inline engine::Signal<engine::Text>& unreadableFile() {
  static auto* signal = new engine::Signal<engine::Text>;
  return *signal;
}

}  // namespace framework
