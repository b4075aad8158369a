#pragma once
#include <functional>

#include "engine/core/types.h"

namespace game {
using namespace engine;

// What each kind of money and material is for, from a sheet.
class ResourceDescManager {
 public:
  static void loadDatas(std::function<void()> onLoaded = {});  // once; onLoaded is called each time
  static const Text& getDesc(i32 capitalType);                 // "" before it is loaded
};

}  // namespace game
