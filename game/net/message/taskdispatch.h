// Tasks on which heroes are sent away for a time.
#pragma once
#include "game/net/family.h"

namespace game {

namespace DispatchCondition {
inline constexpr i32 REQUIREMENT = 1, SPECIAL_REQUIREMENT = 2;
}

struct DispatchTaskConditionInfoData {
  i32 conditionId = 0;
  i32 conditionCategory = 0;  // DispatchCondition
  i32 conditionType = 0;
  Markup conditionDes;
  Markup specialEffectDes;
  i8 finish = 0;  // the heroes on the task meet it
  Extra extraInfo;
  FIELDS(conditionId, conditionCategory, conditionType, conditionDes, specialEffectDes, finish, extraInfo)
};

struct DispatchTaskHeroMsgData {
  i32 heroId = 0;
  Text heroName;
  i32 heroIcon = 0;
  i32 heroQuality = 0;
  Extra extraInfo;
  FIELDS(heroId, heroName, heroIcon, heroQuality, extraInfo)
};

struct DispatchTaskInfoData {
  Long taskNumber;
  Text taskName;
  Text taskDes;
  i32 taskQuality = 0;
  i32 taskType = 0;
  i32 dispatchTime = 0;  // Provisional: seconds, as all other times
  i32 finishCountDown = 0;
  i32 finishDispatchTime = 0;
  Text taskIcon;
  i32 taskHeroCount = 0;  // the most heroes allowed
  List<BonusInfoData> ordinaryReward;
  List<BonusInfoData> specialReward;
  List<DispatchTaskConditionInfoData> taskConditions;
  List<DispatchTaskHeroMsgData> taskHeros;
  Extra extraInfo;
  FIELDS(taskNumber, taskName, taskDes, taskQuality, taskType, dispatchTime, finishCountDown,
         finishDispatchTime, taskIcon, taskHeroCount, ordinaryReward, specialReward, taskConditions,
         taskHeros, extraInfo)
};

struct DispatchTaskShopInfoData {
  i32 id = 0;
  i32 prizeType = 0;
  Text itemIcon;
  Text itemName;
  i32 itemAmount = 0;
  i32 price = 0;
  i32 count = 0;  // the limit
  i32 buyCount = 0;
  Markup itemDes;
  Extra extraInfo;
  FIELDS(id, prizeType, itemIcon, itemName, itemAmount, price, count, buyCount, itemDes, extraInfo)
};

namespace TaskdispatchCGMessage {
REQUEST(19272, CG_REQUEST_TASK_DISPATCH_PANEL);
REQUEST(19274, CG_HOTKEY_DISPATCH_TASK, Long taskNumber);
REQUEST(19276, CG_REQUEST_SHOP_PANEL);
REQUEST(19331, CG_REQUEST_CAN_DISPATCH_HERO);
// Provisional: the heroes as the server describes them, since the caller hands over whole records.
REQUEST(19280, CG_CHECK_HERO_CONDITION, Long taskNumber, List<DispatchTaskHeroMsgData> heroes);
// Provisional: these four name their task as the others do, and the dispatch its heroes as the check does.
REQUEST(19269, CG_DISPATCH_TASK, Long taskNumber, List<DispatchTaskHeroMsgData> heroes);
REQUEST(19270, CG_RECALL_TASK, Long taskNumber);
REQUEST(19271, CG_RECEIVE_REWARDS, Long taskNumber);
REQUEST(19279, CG_REQUEST_TASK_INFO_PANEL, Long taskNumber);
// Provisional: as the festival book's shop, whose goods have the same fields.
REQUEST(19278, CG_EXCHANGE_PRIZES, i32 prizeId, i8 ten);
}  // namespace TaskdispatchCGMessage

namespace TaskdispatchGCMessage {
REPLY(19273, GC_TASK_DISPATCH_PANEL, i32 finishCount, i32 finishCountMax, i32 refreshCountDown,
      i8 refreshFree, i32 refreshCostGold, List<DispatchTaskInfoData> notDispatchTaskInfos,
      List<DispatchTaskInfoData> progressTaskInfos, Extra extraInfo);
REPLY(19275, GC_HOTKEY_DISPATCH_TASK, DispatchTaskInfoData task, Extra extraInfo);
REPLY(19332, GC_CAN_DISPATCH_HERO, List<DispatchTaskHeroMsgData> canDispatchHeros, Extra extraInfo);
REPLY(19277, GC_SHOP_PANEL, i32 exchangeCurrency, List<DispatchTaskShopInfoData> shopInfo, Extra extraInfo);
}  // namespace TaskdispatchGCMessage

namespace ApplicationCMD {
using namespace TaskdispatchGCMessage;
}
}  // namespace game
