// The themed event: gears, the dice board, its shop and the wish pool.
#pragma once
#include "game/net/family.h"
#include "game/net/states.h"

namespace game {

// One entry of the main panel's list of activities, which carries just a type and a state.
struct TreasureRaiderActivityInfoMsgData {
  i32 type = 0;
  i32 state = 0;
  Extra extraInfo;
  FIELDS(type, state, extraInfo)
};

// One row type serves the login, gold and kill lists of the gear panel. Target and progress are
// texts to be shown, so whether a reward can be claimed has to be read from rewardState.
struct TreasureRaiderGearRewardInfoMsgData {
  i32 id = 0;
  Text name;
  Text target;
  Text progress;
  i32 rewardState = 0;  // RewardState
  List<BonusInfoData> bonusInfos;
  Extra extraInfo;
  FIELDS(id, name, target, progress, rewardState, bonusInfos, extraInfo)
};

// One place on the dice board. The panel's nowPointId refers to these ids, so a value of 1 is the
// first place; used as an index from 0 it would be one too far.
struct TreasureRaiderPointInfoMsgData {
  i32 id = 0;  // from 1, in the board's order
  i8 start = 0;
  i8 special = 0;
  List<BonusInfoData> bonusInfos;
  Markup itemDes;
  Extra extraInfo;
  FIELDS(id, start, special, bonusInfos, itemDes, extraInfo)
};

// One lap reward. The lap here is a text, while the panel's nowLap is a number, so the two cannot
// be compared directly.
struct TreasureRaiderLapInfoMsgData {
  i32 id = 0;
  Text lap;
  i32 rewardState = 0;  // Provisional: RewardState
  i8 fateDice = 0;
  List<BonusInfoData> bonusInfos;
  i32 fateDiceReward = 0;
  Markup itemDes;
  Extra extraInfo;
  FIELDS(id, lap, rewardState, fateDice, bonusInfos, fateDiceReward, itemDes, extraInfo)
};

// One roll. A request for 5 rolls is why the reply holds a list of these, while addScore stands
// once beside the list.
struct TreasureRaiderDiceResultMsgData {
  i32 number = 0;
  i32 point = 0;  // the face that was rolled
  List<BonusInfoData> bonusInfos;
  Markup desc;
  Extra extraInfo;
  FIELDS(number, point, bonusInfos, desc, extraInfo)
};

struct TreasureRaiderShopRewardsMsgData {
  i32 id = 0;
  Text name;
  i32 redeemPoints = 0;
  // Check the limit before comparing it with this count. With a limit of 0, meaning none, a bare
  // test of count >= limit gives 0 >= 0 and would close goods that are unlimited.
  i32 exchangeCount = 0;
  i32 exchangeQuantityLimit = 0;  // 0 or less: none
  List<BonusInfoData> bonusInfos;
  Markup itemDes;
  Extra extraInfo;
  FIELDS(id, name, redeemPoints, exchangeCount, exchangeQuantityLimit, bonusInfos, itemDes, extraInfo)
};

struct TreasureRaiderWishRewardInfoMsgData {
  i32 id = 0;
  // Belongs to this one prize; isReceived in the wish panel is a separate flag beside the whole
  // pool.
  i8 received = 0;
  List<BonusInfoData> bonusInfos;
  Extra extraInfo;
  FIELDS(id, received, bonusInfos, extraInfo)
};

// "activityState" in the extraInfo of the panels.
namespace ThemedEventState {
// The value 2 has no name here, so "not RUNNING" is a wider test than ONLY_CLAIMS.
inline constexpr i32 RUNNING = 1, ONLY_CLAIMS = 3;
}

namespace TreasureraiderCGMessage {
REQUEST(19805, CG_TREASURE_RAIDER_PANEL);
REQUEST(19801, CG_TREASURE_RAIDER_GEAR_PANEL);
REQUEST(19799, CG_TREASURE_RAIDER_DICE_PANEL);
REQUEST(19811, CG_TREASURE_RAIDER_SHOP_PANEL);
REQUEST(19814, CG_TREASURE_RAIDER_WISH_PANEL);
REQUEST(19816, CG_TREASURE_RAIDER_WISH_RAFFLE);
REQUEST(19813, CG_TREASURE_RAIDER_WISH_BOX_REWARD);
// Provisional: the widths of these five, as the answers carry the same values; a claim names its row.
REQUEST(19803, CG_TREASURE_RAIDER_GEAR_REWARD, i32 id);
REQUEST(19804, CG_TREASURE_RAIDER_LAP_REWARD, i32 id);
REQUEST(19807, CG_TREASURE_RAIDER_ROLL_DICE, i32 rolls);  // 1 or 5
// The sender picks the face, whereas an ordinary roll sends only how many times to roll.
REQUEST(19808, CG_TREASURE_RAIDER_ROLL_FATE_DICE, i32 face);
REQUEST(19810, CG_TREASURE_RAIDER_SHOP_EXCHANGE, i32 id);
}  // namespace TreasureraiderCGMessage

namespace DiceType {
// Tells the two kinds of roll apart in GC_TREASURE_RAIDER_ROLL_DICE_RESULT, which has one layout
// for both.
inline constexpr i32 ORDINARY = 1, FATE = 2;
}

namespace WishPoolState {
inline constexpr i32 COUNTS_DOWN = 1, OPEN = 2, WAITS = 3;
}

namespace TreasureraiderGCMessage {
REPLY(19806, GC_TREASURE_RAIDER_PANEL, i32 leftTime, i32 heroImg,
      List<TreasureRaiderActivityInfoMsgData> acitvityList, Extra extraInfo);
// The three lists arrive separately, but a claim sends only a row's id and not the list it came
// from.
REPLY(19802, GC_TREASURE_RAIDER_GEAR_PANEL, i32 leftTime, i32 heroImg,
      List<TreasureRaiderGearRewardInfoMsgData> gearLogin, List<TreasureRaiderGearRewardInfoMsgData> gearGold,
      List<TreasureRaiderGearRewardInfoMsgData> gearKill, Extra extraInfo);
REPLY(19800, GC_TREASURE_RAIDER_DICE_PANEL, i32 leftTime, i32 fateDiceCount, i32 diceCount, i32 diceCostGold,
      i32 diceBuyCount, i32 diceBuyCLimit, i32 alapScore, i8 shopOpen, i32 nowPointId, i32 nowLap,
      List<TreasureRaiderPointInfoMsgData> pointInfos, List<TreasureRaiderLapInfoMsgData> lapInfos,
      Extra extraInfo);
// diceType: DiceType.
REPLY(19809, GC_TREASURE_RAIDER_ROLL_DICE_RESULT, i32 diceType, i32 addScore,
      List<TreasureRaiderDiceResultMsgData> diceResults, Extra extraInfo);
// The score is the player's side of the exchange; each row's redeemPoints is the price to hold
// against it.
REPLY(19812, GC_TREASURE_RAIDER_SHOP_PANEL, i32 score, List<TreasureRaiderShopRewardsMsgData> rewards,
      Extra extraInfo);
REPLY(19815, GC_TREASURE_RAIDER_WISH_PANEL, i32 leftTime, i32 heroImg, i32 poolState, i8 isReceived,
      i32 nextRaffleLeftTime, i32 diceCount, List<TreasureRaiderWishRewardInfoMsgData> wishRewardPool,
      List<BonusInfoData> boxBonusInfos, Extra extraInfo);
// Brings the bonuses along with the id, so the result can be shown without searching the pool for
// its row.
REPLY(19817, GC_TREASURE_RAIDER_WISH_RAFFLE, i32 id, List<BonusInfoData> raffleBonus, Extra extraInfo);
}  // namespace TreasureraiderGCMessage

namespace ApplicationCMD {
using namespace TreasureraiderGCMessage;
}
}  // namespace game
