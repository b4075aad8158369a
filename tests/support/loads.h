#pragma once
#include "engine/core/background.h"
#include "engine/net/load.h"

namespace engine {

// No file, page or picture is on its way. A test waits for this, never for a time that ought to be enough.
inline bool hasAllArrived() { return !isLoading() && !isBusyInBackground(); }

}  // namespace engine
