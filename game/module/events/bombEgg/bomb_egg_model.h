#pragma once
#include "game/model/session_model.h"

namespace game {

// What the windows around the eggs know in common.
class BombEggModel final : public SessionModel<BombEggModel> {
 public:
  i32 intentionId = 0;       // of the activity
  bool hasFragments = true;  // until the server closes their box

  // The activity that the hub has shown last.
  i32 shownId = 0;
  i64 shownEnd = 0;
};

}  // namespace game
