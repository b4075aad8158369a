#pragma once
#include <chrono>

#include "engine/core/background.h"
#include "engine/net/load.h"

namespace engine {

// What has not come after so much real time never will. On a crowded machine a start takes more than a
// minute, and under the sanitizers everything does.
inline constexpr std::chrono::seconds HANGS{__has_feature(address_sanitizer) ? 1800 : 300};

// No file, page or picture is on its way. A test waits for this, never for a time that ought to be enough.
inline bool hasAllArrived() { return !isLoading() && !isBusyInBackground(); }

}  // namespace engine
