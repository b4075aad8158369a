#pragma once
#include "engine/store/file.h"

namespace engine {

// Deletes temporary files below the folder that killed processes have left behind.
void removeLeftovers(const File& folder);

}  // namespace engine
