#pragma once
#include "realm/server/belongings.h"

namespace realm {

// The client lets a lord claim whatever the state of a reward is called.
inline void refuseClaim(Session& player) {
  tell(player, "That reward cannot be claimed yet. | 该奖励尚不可领取。");
}

}  // namespace realm
