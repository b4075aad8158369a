// The battle pass.
#pragma once
#include "game/net/message/charge.h"
#include "game/net/states.h"

namespace game {

// Provisional.
namespace BattleTokenTrack {
// Both values are above 0, so a battleTokentype left at its default of 0 names neither track.
inline constexpr i32 ELITE = 1, SUPREME = 2;
}

// A reward at one level of one track. The panel sends the tracks as two lists, eliteReward and
// superReward, yet each entry also carries its own track; together with level that is the pair
// CG_BATTLE_TOKEN_LEVEL_REWARD sends.
struct BattleTokenRewardData {
  i32 level = 0;
  i32 battleTokentype = 0;  // BattleTokenTrack
  i32 rewardState = 0;      // Provisional: RewardState
  List<BonusInfoData> bonusInfos;
  Extra extraInfo;
  FIELDS(level, battleTokentype, rewardState, bonusInfos, extraInfo)
};

// CG_BATTLE_TOKEN_TASK_REWARD names a task by its taskId alone, without its week.
struct BattleTokenTaskData {
  i32 taskId = 0;
  i32 iconId = 0;
  Text taskDescribe;
  i32 currentNum = 0;
  i32 taskConditionNum = 0;
  i32 taskState = 0;  // Provisional: RewardState
  List<BonusInfoData> bonusInfo;
  Extra extraInfo;
  FIELDS(taskId, iconId, taskDescribe, currentNum, taskConditionNum, taskState, bonusInfo, extraInfo)
};

// Nests the tasks under their week. The experience here is the week's own, apart from
// currentExperience and totalExperience in GC_BATTLE_TOKEN_PANEL.
struct BattleTokenTaskWeekData {
  i32 week = 0;
  i32 weekExperience = 0;
  i32 weekExperienceTotal = 0;
  i8 haveReward = 0;
  List<BattleTokenTaskData> battleTokenTaskList;
  Extra extraInfo;
  FIELDS(week, weekExperience, weekExperienceTotal, haveReward, battleTokenTaskList, extraInfo)
};

struct BattleTokenLvInfoData {
  i32 level = 0;
  i32 gold = 0;  // to buy up to this level
  List<BonusInfoData> bonuses;
  Extra extraInfo;
  FIELDS(level, gold, bonuses, extraInfo)
};

// Both GC_BATTLE_TOKEN_PANEL and GC_BATTLE_TOKEN_ACTIVE_SUPER_PANEL carry this struct, so a change
// to its fields alters both answers.
struct SpecialRewardData {
  Text name;
  Text effect;
  i32 iconId = 0;
  i32 rewardLevel = 0;
  Extra extraInfo;
  FIELDS(name, effect, iconId, rewardLevel, extraInfo)
};

// Unlike BattleTokenRewardData it has no track and no rewardState, so its named fields cannot tell
// whether a reward was claimed.
struct LevelRewardShowModelData {
  i32 level = 0;
  List<BonusInfoData> bonuses;
  Extra extraInfo;
  FIELDS(level, bonuses, extraInfo)
};

namespace BattletokenCGMessage {
// Requests here have odd ids and each answer the next even one: 18315 is paired with 18316.
REQUEST(18315, CG_BATTLE_TOKEN_PANEL);
// The answer to this request lists bonuses; the answer to the confirmation after it brings just a
// result.
REQUEST(18317, CG_BATTLE_TOKEN_ONE_CLICK_CLAIM);
REQUEST(18319, CG_BATTLE_TOKEN_ONE_CLICK_CLAIM_CONFIRM);
REQUEST(18321, CG_BATTLE_TOKEN_TASK_PANEL);
REQUEST(18327, CG_BATTLE_TOKEN_BUY_EXP_PANEL);
REQUEST(18329, CG_BATTLE_TOKEN_ACTIVE_SUPER_PANEL);
REQUEST(18331, CG_BATTLE_TOKEN_SUPPORT_RMB_ACTIVE, i32 platformType);
// Provisional: both as the festival book's claims.
REQUEST(18323, CG_BATTLE_TOKEN_TASK_REWARD, i32 taskId);
// A level alone would be ambiguous, since both tracks can have a reward at the same level.
REQUEST(18325, CG_BATTLE_TOKEN_LEVEL_REWARD, i32 battleTokentype, i32 level);
}  // namespace BattletokenCGMessage

namespace BattletokenGCMessage {
// endTime: milliseconds since 1970. totalExperience below 0: the highest level. extraInfo has "supportUR".
REPLY(18316, GC_BATTLE_TOKEN_PANEL, Long endTime, Text receiveNum, i32 level, i32 currentExperience,
      i32 totalExperience, i8 canBuy, i8 canActivation, i8 canReceiveReward,
      List<BattleTokenRewardData> eliteReward, List<BattleTokenRewardData> superReward,
      SpecialRewardData specialReward, Extra extraInfo);
REPLY(18318, GC_BATTLE_TOKEN_ONE_CLICK_CLAIM, List<BonusInfoData> bonuses, Extra extraInfo);
REPLY(18320, GC_BATTLE_TOKEN_ONE_CLICK_CLAIM_CONFIRM, i8 result, Extra extraInfo);
REPLY(18322, GC_BATTLE_TOKEN_TASK_PANEL, i32 weekTotal, i32 currentWeek, i8 end,
      List<BattleTokenTaskWeekData> battleTokenTaskWeek, Extra extraInfo);
// Names neither the task nor its new state, so a handler has to learn those elsewhere.
REPLY(18324, GC_BATTLE_TOKEN_TASK_REWARD, i8 result, Extra extraInfo);
REPLY(18326, GC_BATTLE_TOKEN_LEVEL_REWARD, i8 result, Extra extraInfo);
REPLY(18328, GC_BATTLE_TOKEN_BUY_EXP_PANEL, i32 currLv, i32 maxLv,
      List<BattleTokenLvInfoData> battleTokenLvInfos, Extra extraInfo);
// activeType: PaidWith.
REPLY(18330, GC_BATTLE_TOKEN_ACTIVE_SUPER_PANEL, i32 activeState, i32 activeType, i32 price,
      SpecialRewardData specialReward, List<LevelRewardShowModelData> bonuses, Extra extraInfo);
// charges is a single ChargeInfoData, not a list, despite its plural name.
REPLY(18332, GC_BATTLE_TOKEN_SUPPORT_RMB_ACTIVE, i8 canBuy, ChargeInfoData charges, Extra extraInfo);
}  // namespace BattletokenGCMessage

namespace ApplicationCMD {
using namespace BattletokenGCMessage;
}
}  // namespace game
