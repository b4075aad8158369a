#pragma once
#include "framework/net/socket/message.h"
#include "game/net/extra.h"

namespace game {
using namespace engine;
using namespace framework;

// One reward: 200 is an item, which extraInfo describes; other types are kinds of currency.
struct BonusInfoData {
  i16 bonusType = 0;
  i32 bonusValue = 0;
  Extra extraInfo;
  FIELDS(bonusType, bonusValue, extraInfo)
};

}  // namespace game
