#pragma once
#include "realm/server/belongings.h"

namespace realm {

// The client lets a lord claim whatever the state of a reward is called.
inline void refuseClaim(Session& player) {
  tell(player, "That reward cannot be claimed now. | 该奖励当前无法领取。");
}

}  // namespace realm
