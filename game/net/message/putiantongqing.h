// The lantern festival.
#pragma once
#include "game/net/family.h"
#include "game/net/states.h"

namespace game {

// Keyed by scheduleType, a number that GC_PTTQ_FANG_HUA_DENG carries too, so that reply can be
// matched to its row.
struct PTTQScheduleInfoMsgData {
  i32 scheduleType = 0;
  i32 freeCount = 0;
  i32 costGold = 0;
  i32 scheduleCount = 0;  // what one lantern adds
  Extra extraInfo;
  FIELDS(scheduleType, freeCount, costGold, scheduleCount, extraInfo)
};

struct PTTQScheduleRewardInfoMsgData {
  i32 rewardId = 0;
  i32 targetSchedule = 0;
  i32 rewardState = 0;  // RewardState
  List<BonusInfoData> bonusInfos;
  Markup itemDes;
  Extra extraInfo;
  FIELDS(rewardId, targetSchedule, rewardState, bonusInfos, itemDes, extraInfo)
};

// Any other article is not limited.
namespace ExchangeLimit {
// Each value has its own number in the article: dayExchangeQuantityLimit for DAILY,
// exchangeQuantityLimit for EVENT. A type of 0, the default, is neither and so means no limit.
inline constexpr i32 DAILY = 1, EVENT = 2;
}

// Both limits have a field whatever the type, so exchangeLimitType has to be looked at before
// either number is used.
struct PTTQShopRewardsMsgData {
  i32 id = 0;
  Text name;
  i32 price = 0;
  i32 exchangeLimitType = 0;  // ExchangeLimit
  i32 exchangeCount = 0;
  i32 dayExchangeQuantityLimit = 0;
  i32 exchangeQuantityLimit = 0;
  List<BonusInfoData> bonusInfos;
  Markup itemDes;
  Extra extraInfo;
  FIELDS(id, name, price, exchangeLimitType, exchangeCount, dayExchangeQuantityLimit, exchangeQuantityLimit,
         bonusInfos, itemDes, extraInfo)
};

namespace PutiantongqingCGMessage {
REQUEST(20012, CG_PTTQ_PANEL);
REQUEST(20015, CG_PTTQ_SHOP_PANEL);
REQUEST(20018, CG_PTTQ_CHANGE_REWARD);
REQUEST(20019, CG_PTTQ_CHECK_PANEL);
// Provisional: both widths, as the answers carry these ids.
REQUEST(20013, CG_PTTQ_SCHEDULE_REWARD, i32 rewardId);
// There is no count among the arguments, so one request cannot ask for a number of articles.
REQUEST(20014, CG_PTTQ_SHOP_EXCHANGE, i32 id);
}  // namespace PutiantongqingCGMessage

namespace PutiantongqingGCMessage {
REPLY(20011, GC_PTTQ_FANG_HUA_DENG, i32 scheduleType, Extra extraInfo);
// The two schedule lists hold different records without a common key: one goes by scheduleType,
// the other by rewardId. score also comes with GC_PTTQ_SHOP_PANEL, so whoever keeps it has two
// sources to take it from.
REPLY(20016, GC_PTTQ_PANEL, i32 leftTime, i32 rewardleftTime, i8 shopOpen, i32 currSchedule,
      i32 nextDifference, List<BonusInfoData> selectedBonus, List<PTTQScheduleInfoMsgData> scheduleInfos,
      List<PTTQScheduleRewardInfoMsgData> scheduleRewardInfos, i32 percent, i32 score, Extra extraInfo);
REPLY(20017, GC_PTTQ_SHOP_PANEL, i32 score, List<PTTQShopRewardsMsgData> rewards, Extra extraInfo);
REPLY(20020, GC_PTTQ_CHECK_PANEL, i8 checkValue, Extra extraInfo);
}  // namespace PutiantongqingGCMessage

namespace ApplicationCMD {
using namespace PutiantongqingGCMessage;
}
}  // namespace game
