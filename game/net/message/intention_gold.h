// Timed activities that spend or reward gold: the tiger machine, the gold box, the lucky card, currency up,
// accumulated recharge and the super-buy exchange.
#pragma once
#include "game/net/family.h"
#include "game/net/states.h"

namespace game {

struct TigerIntentionBonusInfoData {
  i32 tigerBonusID = 0;
  Text tigerBonusName;
  i32 tigerBonusType = 0;
  i32 tigerBonusNo = 0;  // the item or currency within its kind
  i32 tigerBonusCount = 0;
  i32 quality = 0;
  Extra extraInfo;
  FIELDS(tigerBonusID, tigerBonusName, tigerBonusType, tigerBonusNo, tigerBonusCount, quality, extraInfo)
};

struct BoxLevelData {
  i32 boxCount = 0;
  i32 redBagCount = 0;
  Extra extraInfo;
  FIELDS(boxCount, redBagCount, extraInfo)
};

// A step of the lucky card's bar.
struct KeyIntValueInfoData {
  Text key;
  i32 value = 0;
  Extra extraInfo;
  FIELDS(key, value, extraInfo)
};

struct CurrencyUpUpItemInfoMsgData {
  i32 rewardId = 0;
  List<BonusInfoData> rewards;
  i8 isUp = 0;
  Extra extraInfo;
  FIELDS(rewardId, rewards, isUp, extraInfo)
};

struct CurrencyUpAccumulateRewardInfoMsgData {
  i32 rewardId = 0;
  List<BonusInfoData> rewards;
  i32 raffleCount = 0;
  i32 percent = 0;
  i32 rewardState = 0;  // RewardState
  Extra extraInfo;
  FIELDS(rewardId, rewards, raffleCount, percent, rewardState, extraInfo)
};

struct CurrencyUpDrawRewardInfoMsgData {
  List<BonusInfoData> rewards;
  i8 isUp = 0;
  Extra extraInfo;
  FIELDS(rewards, isUp, extraInfo)
};

// DONE_FOR_TODAY: today's recharge is complete, and the next one counts tomorrow.
namespace RechargeRewardState {
inline constexpr i32 NOT_MET = 1, CLAIMABLE = 2, CLAIMED = 3, DONE_FOR_TODAY = 4;
}

struct AccumulateRechargeRewardInfoMsgData {
  i32 rewardId = 0;
  Text rewardTitle;
  List<BonusInfoData> rewards;
  i32 rewardState = 0;  // RechargeRewardState
  Extra extraInfo;
  FIELDS(rewardId, rewardTitle, rewards, rewardState, extraInfo)
};

struct ExchangeIntentionBonusInfoData {
  i32 exchangeBonusID = 0;
  i32 exchangeBonusType = 0;
  i32 exchangeBonusNo = 0;
  i32 exchangeBonusCount = 0;
  Text exchangeBonusName;
  i8 isLimitBuy = 0;
  i32 limitBuyCount = 0;
  i32 exchangeLevel = 0;
  i32 needExchangeTicket = 0;
  i8 isLimitLevel = 0;
  i32 hasBoughtCount = 0;
  Extra extraInfo;
  FIELDS(exchangeBonusID, exchangeBonusType, exchangeBonusNo, exchangeBonusCount, exchangeBonusName,
         isLimitBuy, limitBuyCount, exchangeLevel, needExchangeTicket, isLimitLevel, hasBoughtCount,
         extraInfo)
};

// The card game: the cards lie open, lie shuffled, or one or all of them are turned.
namespace CardState {
inline constexpr i8 DEALT = 1, WASHED = 2, ONE_TURNED = 3, ALL_TURNED = 4;
}

namespace CardOperation {
inline constexpr i32 BEGIN = 1, PICK = 2, NEW_TURN = 3;
}

// Provisional.
namespace GoldBoxKind {
inline constexpr i8 BOX = 1, RED_BAG = 2;
}

namespace IntentionCGMessage {
REQUEST(12549, CG_TIGER_PUT_COIN);
REQUEST(19006, CG_TIGER_PUT_COIN_FIVE);
REQUEST(12548, CG_TIGER_CLAIM_BONUS, i32 intentionID);
REQUEST(9720, CG_GOLD_BOX_RANDOM, i8 randomType);  // GoldBoxKind
// operateType: CardOperation; PICK turns the card at operatePost.
REQUEST(9731, CG_CARD_OPERATE, i32 intentionId, i32 operateType, i32 operatePost);
REQUEST(20541, CG_CURRENCY_UP_ACCUMULATE_REWARD, i32 intentionID, i32 rewardId);
REQUEST(20700, CG_ACCUMULATE_RECHARGE_REWARD, i32 intentionID, i32 rewardId);
REQUEST(12814, CG_EXCHANGE_PRODUCT, i32 exchangeType, i32 exchangeProductID);  // ExchangeOption
}  // namespace IntentionCGMessage

namespace IntentionGCMessage {
// panelState: DrawPhase. statType: StatType.
// Provisional: "integralRoll" has no field and is taken from extraInfo.
REPLY(12550, GC_TIGER_PANEL, i32 intentionId, List<TigerIntentionBonusInfoData> bonuses, Text title,
      i32 leftTime, i8 statType, i32 statis, i32 coinCount, i32 freeCount, i32 leftCoinCount, i32 resultIndex,
      i32 panelState, Markup notice, Extra extraInfo);
// statType says what currNum counts: StatType. "allTotalBox" of extraInfo replaces totalBox.
// Provisional: the order within title and desc, currNum and leftTime, and the three counts.
REPLY(9721, GC_GOLD_BOX_INTENTION, i8 statType, Text title, i32 currNum, i32 leftTime, Markup desc,
      i32 currBoxNum, i32 currRedBagNum, i32 totalBox, List<BoxLevelData> levels, Extra extraInfo);
REPLY(9722, GC_GOLD_BOX_UPDATE, i32 currBoxNum, i32 currRedBagNum, Extra extraInfo);
// panelType: CardState.
// Provisional: only the widths are known; "keyCard" has no field and is taken from extraInfo.
REPLY(9730, GC_CARD_PANEL, i32 intentionId, i8 panelType, i32 leftTime, List<KeyIntValueInfoData> scales,
      i32 luckyValue, List<BonusInfoData> cards, i8 batchBuy, i32 count, i32 gold, Extra extraInfo);
REPLY(20542, GC_CURRENCY_UP_PANEL, Text actTitle, i32 intentionId, i32 countDown, i32 gold, i32 onceGold,
      i32 tenGold, Text desc, List<CurrencyUpUpItemInfoMsgData> upItemInfos,
      List<CurrencyUpAccumulateRewardInfoMsgData> accumulateRewardInfos, Extra extraInfo);
REPLY(20543, GC_CURRENCY_UP_DRAW_RESULT, i32 upType, List<CurrencyUpDrawRewardInfoMsgData> drawRewardInfos,
      Extra extraInfo);
REPLY(20701, GC_ACCUMULATE_RECHARGE_PANEL, i32 intentionId, i32 leftTime, i32 rechargedDays,
      i32 dailyRechargeTarget, List<AccumulateRechargeRewardInfoMsgData> rewardInfos, Extra extraInfo);
REPLY(12813, GC_EXCHANGE_PANEL, i32 intentionId, List<ExchangeIntentionBonusInfoData> bonuses, Text title,
      i32 leftTime, i8 statType, i32 statis, i32 exchangeTicketCount, Extra extraInfo);
REPLY(12815, GC_EXCHANGE_SUCCESS, i32 exchangeBonusID, i32 exchangeBonusType, i32 exchangeBonusNo,
      i32 exchangeBonusCount, Text exchangeBonusName, i8 isLimitBuy, i32 limitBuyCount, i32 exchangeLevel,
      i32 needExchangeTicket, i8 isLimitLevel, i32 hasBoughtCount, i8 statType, i32 statis,
      i32 exchangeTicketCount, Extra extraInfo);
}  // namespace IntentionGCMessage

namespace ApplicationCMD {
using namespace IntentionGCMessage;
}
}  // namespace game
