#pragma once
#include "realm/server/belongings.h"

namespace realm {

// The client allows claims in every state of a reward, so the server has to refuse them.
inline void refuseClaim(Session& player) {
  tell(player, "That reward cannot be claimed now. | 该奖励当前无法领取。");
}

}  // namespace realm
