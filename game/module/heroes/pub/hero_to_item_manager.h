#pragma once
#include <functional>

#include "engine/core/types.h"

namespace game {
using namespace engine;

// Looks up the card that promotes a hero from one status to the next.
class HeroToItemManager {
 public:
  static constexpr i32 LOCKED = 0, UNLOCKED = 1;
  static void loadDatas(std::function<void()> callback = {});
  static i32 getWenguan(i32 heroID, i32 status);  // template id of the card; 0: none
  static bool knows(i32 heroID);
  static i32 heroOf(i32 card);  // the hero whom the card promotes; 0: none
};

}  // namespace game
