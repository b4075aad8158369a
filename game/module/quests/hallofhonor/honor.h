#pragma once
#include "game/component/claim.h"
#include "game/constant/consume_type.h"
#include "game/net/message/honorhall.h"

namespace game {

// The hall's family has no request that buys. Its goods have a button only where the service list teaches
// these, each with the id of the article or offer.
namespace ConsumeType {
inline constexpr PaidAction HONOR_HALL_EXCHANGE{"HONOR_HALL_EXCHANGE"};
inline constexpr PaidAction HONOR_HALL_BUY_FRAGMENT{"HONOR_HALL_BUY_FRAGMENT"};
}  // namespace ConsumeType

constexpr Claim claimOfChest(i32 state) {
  return state == RewardState::AHEAD       ? Claim::NotYet
         : state == RewardState::CLAIMABLE ? Claim::Ready
                                           : Claim::Taken;
}

inline constexpr Action<i32> HONOR_CHEST_CLAIMED{"HONOR_CHEST_CLAIMED"};  // with the box's id

}  // namespace game
