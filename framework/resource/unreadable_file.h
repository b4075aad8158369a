#pragma once
#include "engine/core/signal.h"

namespace framework {

// Raised with the address of a resource that was there, but damaged.
inline engine::Signal<engine::Text>& unreadableFile() {
  static auto* signal = new engine::Signal<engine::Text>;
  return *signal;
}

}  // namespace framework
