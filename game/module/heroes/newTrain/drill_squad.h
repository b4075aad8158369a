#pragma once
#include "game/component/group.h"

namespace game {

// Ten soldiers at their exercises, in two slanting rows of five on a ground of 560 x 360. They are there only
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
