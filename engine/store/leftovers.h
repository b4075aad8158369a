#pragma once
#include "engine/store/file.h"

namespace engine {

// Removes the half-written files that killed processes have left below the folder.
void removeLeftovers(const File& folder);

}  // namespace engine
