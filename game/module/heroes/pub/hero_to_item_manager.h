#pragma once
#include <functional>

#include "engine/core/types.h"

namespace game {
using namespace engine;

// Which card takes a hero from one status to the next.
class HeroToItemManager {
 public:
  static constexpr i32 LOCKED = 0, UNLOCKED = 1;
  static void loadDatas(std::function<void()> callback = {});
  static i32 getWenguan(i32 heroID, i32 status);  // an item's template; 0 for none
  static bool knows(i32 heroID);
  static i32 heroOf(i32 card);  // whom it takes further; 0 for nobody
};

}  // namespace game
