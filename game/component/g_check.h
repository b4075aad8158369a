#pragma once
#include "engine/controls/button.h"

namespace game {
using namespace engine;

// A check box in the game's style. Raises CHANGE.
class GCheck : public CheckBox {
 public:
  explicit GCheck(Text label = {});
};

}  // namespace game
