/*
 * Carries a war over capitals between an attacking and a defending side: the schedule, donations,
 * tasks, prizes, rankings and the state of the capitals. Large panels bring everything a view
 * shows, and smaller replies then renew a part: 12236 for donations, 12246 and 12248 for single
 * tasks, 12237 for a prize. The smaller ones omit what does not change, so the values of the last
 * panel must be kept. Reward states follow one scale, ExpeditionReward, for tasks and panels
 * alike.
 */
#pragma once
#include "game/net/family.h"

namespace game {

// One pairing of the schedule.
struct CampInfoData {
  Text attackerServerName;
  i32 attackerCountry = 0;
  Text defenderServerName;
  i8 light = 0;
  Extra extraInfo;
  FIELDS(attackerServerName, attackerCountry, defenderServerName, light, extraInfo)
};

// Three panels use this record for their scores: 12234 for defence, 12235 for donations and 12242
// for attack.
struct CountryScoreData {
  i32 capitalId = 0;
  i32 score = 0;
  i32 countryType = 0;
  Extra extraInfo;
  FIELDS(capitalId, score, countryType, extraInfo)
};

namespace ExpeditionTask {
// Neither constant is 0, so a task left at its default counts as neither achieved nor failed.
inline constexpr i32 ACHIEVED = 1, FAILED = 2;
}

// FOR_GOLD: it was claimed, and can be claimed again for gold.
namespace ExpeditionReward {
// READY and FOR_GOLD both leave something to claim. A test such as prizeState > READY is therefore
// wrong for "finished", as it also catches FOR_GOLD (2); compare with TAKEN (3) instead.
inline constexpr i32 NOT_YET = 0, READY = 1, FOR_GOLD = 2, TAKEN = 3;
}

struct CountryTaskDetailData {
  i32 taskId = 0;
  Text taskName;
  List<BonusInfoData> bonusInfos;
  i32 taskState = 0;   // ExpeditionTask
  i32 prizeState = 0;  // ExpeditionReward
  // This and doubleGold concern the repeated claim for gold. Panels with a bonusState carry the
  // same pair as bonusCanDoubleTimes and bonusDoubleGold, and PersonalTaskDetailData has neither.
  i32 canDoubleTimes = 0;
  i32 doubleGold = 0;
  Extra extraInfo;
  FIELDS(taskId, taskName, bonusInfos, taskState, prizeState, canDoubleTimes, doubleGold, extraInfo)
};

// Carries no name, unlike a country task, but a taskType and the two numbers of its progress. With
// currNum 3 and targetNum 5, two are still to do.
struct PersonalTaskDetailData {
  i32 taskId = 0;
  i32 taskType = 0;
  i32 targetNum = 0;
  i32 currNum = 0;
  List<BonusInfoData> bonusInfos;
  i32 taskState = 0;   // ExpeditionTask
  i32 prizeState = 0;  // ExpeditionReward
  Extra extraInfo;
  FIELDS(taskId, taskType, targetNum, currNum, bonusInfos, taskState, prizeState, extraInfo)
};

struct CountryRankData {
  i32 rank = 0;
  Text serverName;
  Text countryName;
  i32 damage = 0;
  i32 alive = 0;
  i32 score = 0;
  i8 light = 0;  // 1: the player's own
  Extra extraInfo;
  FIELDS(rank, serverName, countryName, damage, alive, score, light, extraInfo)
};

// What one country has done to a capital.
struct DamageInfoData {
  i32 countryType = 0;
  i32 damage = 0;  // percent
  Extra extraInfo;
  FIELDS(countryType, damage, extraInfo)
};

namespace ExpeditionCityState {
// STANDS is 0, the default of CrossExpeditionCityVO::state, so a new record describes a standing
// capital until a message fills it.
inline constexpr i32 STANDS = 0, REBUILDING = 1, FALLEN = 2;
}

// A capital that the war is about. Its message has the same fields.
struct CrossExpeditionCityVO {
  i32 cityId = 0;
  Text cityName;
  List<DamageInfoData> damageInfo;
  i32 selfRemine = 0;  // percent
  i32 state = 0;       // ExpeditionCityState
  i32 cd = 0;          // seconds
  i32 cdTotalTime = 0;
  i32 damageCityGold = 0;
  i32 damageCityNum = 0;
  i32 countryLevel = 0;
  Extra extraInfo;
  FIELDS(cityId, cityName, damageInfo, selfRemine, state, cd, cdTotalTime, damageCityGold, damageCityNum,
         countryLevel, extraInfo)
};

namespace FarArmyState {
// Typed i16 to match state in reply 12240.
inline constexpr i16 NONE = 0, PREPARED = 1, COUNTDOWN = 2, BATTLE = 3, FINISHED = 4;
}

namespace CrossexpeditionCGMessage {
REQUEST(12230, CG_CROSS_EXPEDITION_DEFENCE_PANEL);
REQUEST(12231, CG_CROSS_EXPEDITION_DONATE_PANEL);
REQUEST(12232, CG_CROSS_EXPEDITION_RANK_PANEL);
REQUEST(12233, CG_CROSS_EXPEDITION_SCHEDULE);
REQUEST(12241, CG_CROSS_EXPEDITION_ATTACK_PRIZE);
REQUEST(12245, CG_CROSS_EXPEDITION_EDICT_PANEL);
REQUEST(12251, CG_CROSS_EXPEDITION_CAMP);
// Provisional: like the assault on a capital of the Jiuding war, and a task as wide as in its record.
REQUEST(12250, CG_CROSS_EXPEDITION_ASSAULT, List<Long> heroes, i32 cityId);
REQUEST(12249, CG_CROSS_EXPEDITION_EDICT_PERSONAL, i32 taskId);
REQUEST(12252, CG_CROSS_EXPEDITION_KILL_TITLE);
}  // namespace CrossexpeditionCGMessage

namespace CrossexpeditionGCMessage {
REPLY(12239, GC_CROSS_EXPEDITION_SCHEDULE, i32 group, i32 day, Text battleTime, i32 countdown,
      List<CampInfoData> campInfos, i8 isAttacker, Extra extraInfo);
// Tokens and phantoms each have three values: the number, its ceiling and the gold. Update 12236
// brings the two numbers alone. If the panel said 3 of 10 tokens and the update says 4, the view
// shows 4 of 10 with the ceiling it kept.
REPLY(12235, GC_CROSS_EXPEDITION_DONATE_PANEL, Text situation, i32 countdown, List<CountryScoreData> scores,
      Text defenceServer, List<BonusInfoData> bonus, Text taskTitle, Text taskDesc, i32 donateTokenNum,
      i32 donateTokenCeiling, i32 donateTokenGold, i32 donatePhantomNum, i32 donatePhantomCeiling,
      i32 donatePhantomGold, Extra extraInfo);
REPLY(12236, GC_CROSS_EXPEDITION_DONATE_UPDATE, i32 donateTokenNum, i32 donatePhantomNum, Extra extraInfo);
// Provisional: bonusState, here and below, is an ExpeditionReward.
REPLY(12234, GC_CROSS_EXPEDITION_DEFENCE_PANEL, Text situation, i32 countdown, List<CountryScoreData> scores,
      Text attackServer, i32 attackCountry, Text taskTitle, Text taskDesc, i32 rank, i32 rankIcon,
      List<BonusInfoData> bonus, i32 bonusState, i32 bonusCanDoubleTimes, i32 bonusDoubleGold,
      Extra extraInfo);
// Close to the defence panel 12234, but it names the defending server, has no attackCountry and
// adds topBonus before the task. The part from rank onward is the same.
REPLY(12242, GC_CROSS_EXPEDITION_ATTACK_PRIZE, Text situation, i32 countdown, List<CountryScoreData> scores,
      Text defenceServer, List<BonusInfoData> topBonus, Text taskTitle, Text taskDesc, i32 rank, i32 rankIcon,
      List<BonusInfoData> bonus, i32 bonusState, i32 bonusCanDoubleTimes, i32 bonusDoubleGold,
      Extra extraInfo);
REPLY(12238, GC_CROSS_EXPEDITION_RANK_PANEL, List<CountryRankData> ranks, List<CountryRankData> myRanks,
      Extra extraInfo);
// The record already ends with an extraInfo, so the reply lists none of its own.
REPLY(12244, GC_CROSS_EXPEDITION_CITY_UPDATE, CrossExpeditionCityVO capital);
// Each of the two task lists has its own count. Updates 12246 and 12248 bring one task with a new
// count, and taskId tells which entry to replace.
REPLY(12247, GC_CROSS_EXPEDITION_EDICT_PANEL, List<CountryTaskDetailData> countryTasks, i32 countryCount,
      List<PersonalTaskDetailData> personalTasks, i32 personalCount, Extra extraInfo);
REPLY(12246, GC_CROSS_EXPEDITION_EDICT_COUNTRY_UPDATE, CountryTaskDetailData task, i32 count,
      Extra extraInfo);
REPLY(12248, GC_CROSS_EXPEDITION_EDICT_PERSONAL_UPDATE, PersonalTaskDetailData task, i32 count,
      Extra extraInfo);

// Provisional: the names from here on.
// state: FarArmyState.
REPLY(12240, GC_CROSS_EXPEDITION_STATE, i16 state, i16 isAttrack, Extra extraInfo);
// The attacker's country comes before the server here, whereas 12234 has the server first.
REPLY(12243, GC_CROSS_EXPEDITION_CAMP, i32 attackCountry, Text attackServer, i32 countdown,
      Text defenceServer, i8 isAttacker, Extra extraInfo);
// Has the last values of 12234 and 12242, from bonus on and in the same order, so one routine can
// fill the prize part from all three.
REPLY(12237, GC_CROSS_EXPEDITION_PRIZE_UPDATE, List<BonusInfoData> bonus, i32 bonusState,
      i32 bonusCanDoubleTimes, i32 bonusDoubleGold, Extra extraInfo);
// Its fields are those of GC_CROSS_KILL_TITLE in cross.h, under another id.
REPLY(12253, GC_CROSS_EXPEDITION_KILL_TITLE, i32 killCount, i32 title, Text rankIndex, Extra extraInfo);
}  // namespace CrossexpeditionGCMessage

namespace ApplicationCMD {
using namespace CrossexpeditionGCMessage;
}
}  // namespace game
