#pragma once
#include "game/model/session_model.h"

namespace game {

// Values shared by the windows of the egg event.
class BombEggModel final : public SessionModel<BombEggModel> {
 public:
  i32 intentionId = 0;       // the activity's id
  bool hasFragments = true;  // false once the server has closed the fragment window

  // The activity that the activity hub showed last.
  i32 shownId = 0;
  i64 shownEnd = 0;
};

}  // namespace game
