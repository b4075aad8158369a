#pragma once
#include <chrono>

#include "engine/core/background.h"
#include "engine/net/load.h"

namespace engine {

// Time limit for anything a test waits for. On a busy machine the client's start takes more than a minute,
// and the sanitizers slow everything down.
inline constexpr std::chrono::seconds HANGS{__has_feature(address_sanitizer) ? 1800 : 300};

// Returns whether all files, pages and pictures have loaded. Tests wait for this instead of for a fixed time.
inline bool hasAllArrived() { return !isLoading() && !isBusyInBackground(); }

}  // namespace engine
