#pragma once
#include <algorithm>

#include "game/net/message/imperialway.h"

namespace game {

// Sorts the goals: claimable first, then goals in progress, then the rest. Equal states are sorted by id.
inline List<ImperialStepRewardMsgModelData> inClaimOrder(List<ImperialStepRewardMsgModelData> entries) {
  std::ranges::stable_sort(entries, {}, [](const ImperialStepRewardMsgModelData& entry) {
    return std::pair(entry.state == RewardState::CLAIMABLE ? 0
                     : entry.state == RewardState::AHEAD   ? 1
                                                           : 2,
                     entry.id);
  });
  return entries;
}

}  // namespace game
