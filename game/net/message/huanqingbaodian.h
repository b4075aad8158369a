// The festival book with its shop and its three mini games.
#pragma once
#include "game/net/message/charge.h"
#include "game/net/states.h"

namespace game {

namespace BaoDianTrack {
// Counted from 1, so a baoDianType left at 0 belongs to neither track.
inline constexpr i32 ORDINARY = 1, SENIOR = 2;
}

struct BaoDianRewardInfoMsgData {
  // Does not identify a reward alone, as both tracks have levels: level 5 can stand once in
  // ordinaryReward and once in seniorReward. The claim 20816 therefore sends the track too.
  i32 level = 0;
  i32 baoDianType = 0;  // BaoDianTrack
  i32 rewardState = 0;  // RewardState; only CLAIMABLE is certain
  List<BonusInfoData> bonusInfos;
  i32 score = 0;
  i32 tag = 0;  // above 0: a featured level
  Extra extraInfo;
  FIELDS(level, baoDianType, rewardState, bonusInfos, score, tag, extraInfo)
};

struct BaoDianTaskInfoMsgData {
  i32 taskId = 0;
  Text taskDescribe;
  i32 currentNum = 0;
  i32 taskConditionNum = 0;
  // Follows TaskState, not the RewardState that the level rewards use.
  i32 taskState = 0;  // TaskState
  i32 score = 0;
  i32 exp = 0;
  // Comes as text and must be turned into a number before the comparison: "1200" is a window,
  // while "300" and even "1000" are screens.
  Text jumpTo;  // a window (above 1000) or a screen
  Extra extraInfo;
  FIELDS(taskId, taskDescribe, currentNum, taskConditionNum, taskState, score, exp, jumpTo, extraInfo)
};

struct BaoDianMiniGameInfoMsgData {
  i32 gameId = 0;
  Text gameName;
  Text gameDesc;
  i32 completedTimes = 0;
  i32 completeMaxTimes = 0;
  i8 unlock = 0;
  Extra extraInfo;
  FIELDS(gameId, gameName, gameDesc, completedTimes, completeMaxTimes, unlock, extraInfo)
};

struct BaoDianShopInfoMsgData {
  i32 id = 0;
  i32 prizeType = 0;
  Text itemIcon;
  Text itemName;
  i32 itemAmount = 0;
  i32 price = 0;
  i32 count = 0;
  i32 buyCount = 0;
  Markup itemDes;
  Extra extraInfo;
  FIELDS(id, prizeType, itemIcon, itemName, itemAmount, price, count, buyCount, itemDes, extraInfo)
};

struct BaoDianMiniGameOptionInfoMsgData {
  i32 optionId = 0;
  Text heroIcon;
  i32 soldierType = 0;
  Extra extraInfo;
  FIELDS(optionId, heroIcon, soldierType, extraInfo)
};

struct BaoDianMiniGameShenJiangOptionInfoMsgData {
  i32 optionId = 0;
  Text heroIcon;
  Text heroName;
  // Belongs to the option and does not tell whether the player picked it. The record is shared by
  // the question 20868 and its result 20869.
  i8 isRight = 0;
  Extra extraInfo;
  FIELDS(optionId, heroIcon, heroName, isRight, extraInfo)
};

// Has no flag for the right answer, unlike the record above; the result 20872 brings a passResult
// and one skill with its description instead.
struct BaoDianMiniGameIdeaManOptionInfoMsgData {
  i32 optionId = 0;
  Text skillName;
  Text skillDesc;
  Extra extraInfo;
  FIELDS(optionId, skillName, skillDesc, extraInfo)
};

namespace DuelResult {
// Counted from 1, so 0 is no outcome at all.
inline constexpr i8 LOST = 1, DRAWN = 2, WON = 3;
}

namespace PassResult {
// The only value with a name, so compare with it and take nothing for granted about the others. It
// equals DuelResult::WON in number, but belongs to the passes of the two other games.
inline constexpr i32 RIGHT = 3;
}

namespace HuanqingbaodianCGMessage {
REQUEST(20806, CG_HUAN_QING_BAO_DIAN_PANEL);
REQUEST(20808, CG_HUAN_QING_BAO_DIAN_TASK_PANEL);
REQUEST(20810, CG_ONE_CLICK_CLAIM);
REQUEST(20813, CG_HUAN_QING_BAO_DIAN_SUPPORT_RMB_ACTIVE, i32 platformType);
REQUEST(20815, CG_HUAN_QING_BAO_DIAN_TASK_REWARD, i32 taskId);
REQUEST(20816, CG_HUAN_QING_BAO_DIAN_LEVEL_REWARD, i32 baoDianType, i32 level);
REQUEST(20817, CG_ONE_CLICK_CLAIM_TASK);
// ten is a flag and not an amount: it cannot ask for, say, seven prizes.
REQUEST(20818, CG_HUAN_QING_BAO_DIAN_EXCHANGE_PRIZES, i32 prizeId, i8 ten);
REQUEST(20819, CG_HUAN_QING_BAO_DIAN_SHOP_PANEL);
REQUEST(20859, CG_HUAN_QING_BAO_DIAN_MINI_GAME_PANEL);
// The games share this request, but each has its own reply for a pass: 20863, 20868 or 20871.
REQUEST(20861, CG_MINI_GAME_START_GAME, i32 gameId, i32 passId);  // pass 0: from the beginning
REQUEST(20862, CG_MINI_GAME_PK, i32 gameId, i32 passId, i32 optionId, i32 tacticalId);
// Takes no pass, so the reward is claimed for the game as a whole.
REQUEST(20865, CG_MINI_GAME_CAI_QUAN_REWARD, i32 gameId);
// selectInfo: option ids joined by ",".
REQUEST(20866, CG_MINI_GAME_SHEN_JIANG_SELECT, i32 gameId, i32 passId, Text selectInfo);
// One option id as a number, since here a single answer is given and no list.
REQUEST(20870, CG_MINI_GAME_IDEAMAN_SELECT, i32 gameId, i32 passId, i32 optionId);
}  // namespace HuanqingbaodianCGMessage

namespace HuanqingbaodianGCMessage {
// endTime holds the seconds left. canActivation 0: the senior track is locked. activeType: PaidWith.
REPLY(20807, GC_HUAN_QING_BAO_DIAN_PANEL, Text endTime, i32 level, i32 currentExp, i32 levelUpExp,
      i8 canActivation, i32 activeType, i32 activeCost, i8 finalPrize, Text finalPrizeIcon, i32 buyLevelGold,
      i8 miniGameOpen, List<BaoDianRewardInfoMsgData> ordinaryReward,
      List<BaoDianRewardInfoMsgData> seniorReward, Extra extraInfo);
// Starts like 20807 but lacks activeType and activeCost, so what the senior track costs must come
// from that panel.
REPLY(20809, GC_HUAN_QING_BAO_DIAN_TASK_PANEL, Text endTime, i32 level, i32 currentExp, i32 levelUpExp,
      i8 canActivation, i8 finalPrize, Text finalPrizeIcon, i32 buyLevelGold, i8 miniGameOpen,
      List<BaoDianTaskInfoMsgData> taskInfos, Extra extraInfo);
// Leaves out miniGameOpen as well, so from buyLevelGold onwards its values stand in other places
// than in 20809.
REPLY(20860, GC_HUAN_QING_BAO_DIAN_MINI_GAME_PANEL, Text endTime, i32 level, i32 currentExp, i32 levelUpExp,
      i8 canActivation, i8 finalPrize, Text finalPrizeIcon, i32 buyLevelGold,
      List<BaoDianMiniGameInfoMsgData> miniGameInfos, Extra extraInfo);
// The charge is part of the reply whatever canBuy holds, so canBuy has to be looked at first.
REPLY(20814, GC_HUAN_QING_BAO_DIAN_SUPPORT_RMB_ACTIVE, i8 canBuy, ChargeInfoData charge, Extra extraInfo);
REPLY(20820, GC_HUAN_QING_BAO_DIAN_SHOP_PANEL, i32 exchangeCurrency, List<BaoDianShopInfoMsgData> shopInfo,
      Extra extraInfo);
// Shows the enemy's hero and soldier type before the choice, but not its tactic; that comes only
// with the result 20864, as enemyTacticalId.
REPLY(20863, GC_MINI_GAME_PASS_INFO, i32 gameId, i32 currPassId, i32 totalNum,
      List<BaoDianMiniGameOptionInfoMsgData> optionInfos, Text enemyHeroIcon, i32 enemySoldierType,
      Extra extraInfo);
// pkResult: DuelResult.
// Provisional: only the widths are known; the names follow the windows' needs and the other games' results.
REPLY(20864, GC_MINI_GAME_PK_RESULT, i32 gameId, i8 pkResult, i32 currPassId, i32 nextPassId, i32 currNum,
      i32 totalNum, Text heroImg, i32 soldierType, i32 tacticalId, Text enemyHeroImg, i32 enemySoldierType,
      i32 enemyTacticalId, i32 winNum, i32 pingNum, i32 loseNum, List<BonusInfoData> bonusInfo, i32 score,
      i32 exp, Extra extraInfo);
REPLY(20868, GC_MINI_GAME_SHEN_JIANG_PASS_INFO, i32 gameId, i32 currPassId, i32 totalNum, Text passName,
      i32 selectLimit, List<BaoDianMiniGameShenJiangOptionInfoMsgData> optionInfos, Extra extraInfo);
// passResult: PassResult.
REPLY(20869, GC_MINI_GAME_SHEN_JIANG_PASS_RESULT, i32 gameId, i32 currPassId, i32 nextPassId, i32 totalNum,
      Text passName, i32 passResult, List<BaoDianMiniGameShenJiangOptionInfoMsgData> optionInfos,
      Extra extraInfo);
// Provisional: the names of the six integers, as in the duel's result.
REPLY(20867, GC_MINI_GAME_FINAL_RESULT, i32 gameId, i32 winNum, i32 pingNum, i32 loseNum,
      List<BonusInfoData> bonusInfo, i32 score, i32 exp, Extra extraInfo);
REPLY(20871, GC_MINI_GAME_IDEAMAN_PASS_INFO, i32 gameId, i32 currPassId, i32 totalNum, Text ideamanName,
      Text ideamanIcon, List<BaoDianMiniGameIdeaManOptionInfoMsgData> optionInfos, Extra extraInfo);
// currPassId is the pass just answered and nextPassId the one to follow; mixing them up would
// repeat the old question.
REPLY(20872, GC_MINI_GAME_IDEAMAN_PASS_RESULT, i32 gameId, i32 currPassId, i32 nextPassId, i32 totalNum,
      i32 passResult, Text ideamanName, Text ideamanIcon, Text skillName, Text skillDesc, Extra extraInfo);
}  // namespace HuanqingbaodianGCMessage

namespace ApplicationCMD {
using namespace HuanqingbaodianGCMessage;
}
}  // namespace game
