// The colour gift.
#pragma once
#include "game/net/family.h"
#include "game/net/states.h"

namespace game {

struct STBonusInfoData {
  i32 stBonusID = 0;
  i32 stBonusType = 0;
  Text stBonusName;
  i32 stBonusNo = 0;
  i32 stBonusCount = 0;
  Extra extraInfo;
  FIELDS(stBonusID, stBonusType, stBonusName, stBonusNo, stBonusCount, extraInfo)
};

// boxId is the key that both box requests send back.
struct STBoxData {
  i32 boxId = 0;
  i32 drawNum = 0;  // the draws that reach it
  i32 state = 0;    // RewardState
  Extra extraInfo;
  FIELDS(boxId, drawNum, state, extraInfo)
};

// Close to STBonusInfoData but not interchangeable with it: stIconId takes the place of stBonusID,
// and the four fields that share their names stand in another order.
struct STBonusExtraInfoData {
  i32 stBonusNo = 0;
  i32 stBonusType = 0;
  i32 stBonusCount = 0;
  Text stBonusName;
  i32 stIconId = 0;
  Extra extraInfo;
  FIELDS(stBonusNo, stBonusType, stBonusCount, stBonusName, stIconId, extraInfo)
};

// isLimitBuy and isLimitLevel are separate flags, so a row can have either limit, both or neither.
// The numbers that go with them have their fields in any case and mean a limit only together with
// the flag.
struct STExchangeIntentionBonusInfoData {
  i32 exchangeBonusID = 0;
  i32 exchangeBonusType = 0;
  i32 exchangeBonusNo = 0;
  i32 exchangeBonusCount = 0;
  Text exchangeBonusName;
  i8 isLimitBuy = 0;
  i32 limitBuyCount = 0;
  i32 exchangeLevel = 0;
  i32 needExchangeFragment = 0;
  i8 isLimitLevel = 0;
  i32 hasBoughtCount = 0;
  i8 isTenTimes = 0;
  Extra extraInfo;
  FIELDS(exchangeBonusID, exchangeBonusType, exchangeBonusNo, exchangeBonusCount, exchangeBonusName,
         isLimitBuy, limitBuyCount, exchangeLevel, needExchangeFragment, isLimitLevel, hasBoughtCount,
         isTenTimes, extraInfo)
};

namespace SecrettreasureCGMessage {
REQUEST(18634, CG_SECRET_TREASURE_DRAW_COIN);
REQUEST(18643, CG_SECRET_TREASURE_DRAW_COIN_FIVE);
REQUEST(18639, CG_SECRET_TREASURE_EXCHANGE_PANEL);
// Provisional: the widths of these four, as the answers and the super-buy exchange have them.
REQUEST(18635, CG_SECRET_TREASURE_RECEIVE_BONUS, i32 intentionId);
REQUEST(18636, CG_SECRET_TREASURE_BOX_SHOW, i32 boxId);
// Takes the same boxId as CG_SECRET_TREASURE_BOX_SHOW, but only that one has a reply of its own
// name here.
REQUEST(18638, CG_SECRET_TREASURE_BOX_REWARD, i32 boxId);
// Both arguments are i32, so a call that swaps them still compiles; option comes first and the key
// of the row second.
REQUEST(18641, CG_SECRET_TREASURE_EXCHANGE_PRODUCT, i32 option, i32 exchangeBonusID);  // ExchangeOption
}  // namespace SecrettreasureCGMessage

namespace SecrettreasureGCMessage {
// resultIndex is -1 while no prize waits.
REPLY(18633, GC_SECRET_TREASURE_PANEL, i32 intentionId, List<STBonusInfoData> bonus, Text title, i32 leftTime,
      i8 stateType, i32 perCost, i32 coinCount, i32 fragmentCount, i32 drawCount, i32 resultIndex,
      Text notice, i32 unread, List<STBoxData> boxList, Extra extraInfo);
REPLY(18637, GC_SECRET_TREASURE_BOX_SHOW, i32 boxId, List<STBonusExtraInfoData> rewards, Extra extraInfo);
REPLY(18640, GC_SECRET_TREASURE_EXCHANGE_PANEL, i32 unread, i32 fragmentCount,
      List<STExchangeIntentionBonusInfoData> rows, Extra extraInfo);
// Repeats the fields of STExchangeIntentionBonusInfoData in their order, with one more,
// fragmentLeft, put between hasBoughtCount and isTenTimes. Whoever turns this reply into a row
// must leave that one out, and a change to the record has to be weighed here as well.
REPLY(18642, GC_SECRET_TREASURE_EXCHANGE_SUCCESS, i32 exchangeBonusID, i32 exchangeBonusType,
      i32 exchangeBonusNo, i32 exchangeBonusCount, Text exchangeBonusName, i8 isLimitBuy, i32 limitBuyCount,
      i32 exchangeLevel, i32 needExchangeFragment, i8 isLimitLevel, i32 hasBoughtCount, i32 fragmentLeft,
      i8 isTenTimes, Extra extraInfo);
// The prizes are BonusInfoData and not the records of the panel. There are no fields for
// coinCount, drawCount or the boxes, so this reply alone does not renew what
// GC_SECRET_TREASURE_PANEL gave.
REPLY(18644, GC_SECRET_TREASURE_DRAW_COIN_FIVE_RESULT, List<BonusInfoData> rewards, Extra extraInfo);
}  // namespace SecrettreasureGCMessage

namespace ApplicationCMD {
using namespace SecrettreasureGCMessage;
}
}  // namespace game
