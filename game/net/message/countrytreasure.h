// The national treasure: chests on the cities of one state after another, then a chest that their keys open.
#pragma once
#include "game/net/family.h"
#include "game/net/states.h"

namespace game {

struct CountryTreasureCityRewardData {
  i32 cityId = 0;
  Text cityName;
  List<BonusInfoData> rewards;
  i32 rewardState = 0;  // Provisional: RewardState
  Extra extraInfo;
  FIELDS(cityId, cityName, rewards, rewardState, extraInfo)
};

struct CountryTreasureStateRewardData {
  i32 state = 0;  // from 1
  i32 countDown = 0;
  List<CountryTreasureCityRewardData> cityRewards;
  Text situation;  // one character for the country of each city
  Extra extraInfo;
  FIELDS(state, countDown, cityRewards, situation, extraInfo)
};

namespace CountrytreasureCGMessage {
REQUEST(14138, CG_REQ_COUNTRY_TREASURE_PANEL);
// Provisional: the widths, as the answers carry the same values.
REQUEST(14141, CG_COUNTRY_TREASURE_OPEN_BOX, i32 cityId, i32 state);
REQUEST(14142, CG_COUNTRY_TREASURE_REWARD);
REQUEST(14143, CG_COUNTRY_TREASURE_CITIES);
}  // namespace CountrytreasureCGMessage

namespace CountrytreasureGCMessage {
REPLY(14139, GC_COUNTRY_TREASURE_PANEL, i32 state, i32 keys,
      List<CountryTreasureStateRewardData> stateRewards, Extra extraInfo);
// rewardState: RewardState.
REPLY(14140, GC_COUNTRY_TREASUER_OPEN_PANEL, i32 unread, i32 keys, i32 gold, i32 neededKeys, i32 countDown,
      List<BonusInfoData> rewards, i32 rewardState, Extra extraInfo);
// Provisional: the order of the two integers.
REPLY(14144, GC_COUNTRY_TREASURE_CITIES, List<i32> cities, i32 state, i32 countDown, Extra extraInfo);
}  // namespace CountrytreasureGCMessage

namespace ApplicationCMD {
using namespace CountrytreasureGCMessage;
}
}  // namespace game
