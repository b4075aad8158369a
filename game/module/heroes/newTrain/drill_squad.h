#pragma once
#include "game/component/group.h"

namespace game {

// An animation of ten training soldiers in two diagonal rows, on an area of 560 x 360 points. They exist only
// between muster() and dismiss().
class DrillSquad final : public Container {
 public:
  DrillSquad() { setTouchable(false); }
  void muster();
  void dismiss();

 private:
  Ref<Object> loading_;
};

}  // namespace game
