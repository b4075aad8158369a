#pragma once
#include "game/model/session_model.h"

namespace game {

// What the windows around the eggs know in common.
class BombEggModel final : public SessionModel<BombEggModel> {
 public:
  i32 intentionId = 0;  // of the activity, as its last panel told it
};

}  // namespace game
