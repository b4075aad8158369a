#pragma once
#include <functional>

#include "engine/core/types.h"

namespace game {
using namespace engine;

// Provides the description of each currency and material from a data file.
class ResourceDescManager {
 public:
  // Loads only once; onLoaded is called each time.
  static void loadDatas(std::function<void()> onLoaded = {});
  static const Text& getDesc(i32 capitalType);  // "" before the file has been loaded
};

}  // namespace game
