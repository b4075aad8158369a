#pragma once
#include "game/net/family.h"

namespace game {

// A reward of the mount tree and of the newcomers' targets; "name" of extraInfo stands under its picture.
struct RewardBriefData {
  i8 rewardType = 0;  // PrizeType
  i8 currencyType = 0;
  Text iconId;
  i32 value = 0;
  Extra extraInfo;
  FIELDS(rewardType, currencyType, iconId, value, extraInfo)
};

}  // namespace game
