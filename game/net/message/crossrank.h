/*
 * Holds the messages of a ranked contest between players of different servers: matching, line-ups,
 * battles, records, rankings and rewards. Line-ups are told apart by a formation type that both
 * the records and the requests use, and heroes are named by Long ids. Records and ranking rows are
 * complete in themselves, with server, name and score, so they can be shown without another
 * request. Rounds and seasons are plain numbers that the replies hand back for paging.
 */
#pragma once
#include "game/net/message/battle.h"

namespace game {

// An opponent whom the matching offers.
struct CrossRankCharInfoData {
  Text serverName;
  Text charName;
  i32 levelId = 0;  // the grade, 1 to 5
  i32 icon = 0;
  i32 charLevel = 0;
  i32 score = 0;
  i32 priorValue = 0;
  Extra extraInfo;
  FIELDS(serverName, charName, levelId, icon, charLevel, score, priorValue, extraInfo)
};

struct CrossRankFormationHeroModelData {
  // The same width as the heroIds with which a line-up's order is saved or a battle is started, so
  // it can be sent back unchanged.
  Long heroId;
  i32 icon = 0;
  i32 level = 0;
  Extra extraInfo;
  FIELDS(heroId, icon, level, extraInfo)
};

struct CrossRankFormationModelData {
  // The formation requests take this same value. A record left at its default counts as the
  // attacking line-up.
  i32 formationType = 0;  // 0 attacks, 1 defends
  List<CrossRankFormationHeroModelData> heros;
  i32 priorValue = 0;
  i8 canRecover = 0;
  Extra extraInfo;
  FIELDS(formationType, heros, priorValue, canRecover, extraInfo)
};

// Has no hero id, unlike the line-up's hero, so a past battle shows how a hero looked then but
// can't lead back to the hero itself.
struct CrossRankRecordHeroInfoData {
  i32 icon = 0;
  i32 level = 0;
  Extra extraInfo;
  FIELDS(icon, level, extraInfo)
};

// A battle that was fought, and its two sides.
struct CrossRankRecordModelData {
  Long battleTime;
  Long creater;
  // Names no side by number. charId_0 and charId_1 are the ids to hold it against: if it equals
  // charId_1, the side with the suffix _1 won.
  Long winner;
  Text serverName_0;
  Long charId_0;
  Text roleName_0;
  i32 level_0 = 0;
  i32 priorValue_0 = 0;
  i32 score_0 = 0;
  // The grade as text, while the matching and ranking rows give it as the number levelId.
  Text rankLevel_0;
  i32 scoreAlter_0 = 0;
  List<CrossRankRecordHeroInfoData> heroInfos_0;
  Text serverName_1;
  Long charId_1;
  Text roleName_1;
  i32 level_1 = 0;
  i32 priorValue_1 = 0;
  i32 score_1 = 0;
  Text rankLevel_1;
  i32 scoreAlter_1 = 0;
  List<CrossRankRecordHeroInfoData> heroInfos_1;
  Extra extraInfo;
  FIELDS(battleTime, creater, winner, serverName_0, charId_0, roleName_0, level_0, priorValue_0, score_0,
         rankLevel_0, scoreAlter_0, heroInfos_0, serverName_1, charId_1, roleName_1, level_1, priorValue_1,
         score_1, rankLevel_1, scoreAlter_1, heroInfos_1, extraInfo)
};

// A row of the ranking.
struct CrossRankInfoData {
  i32 rank = 0;
  Text serverName;
  i32 countryType = 0;
  i32 levelId = 0;
  Long charId;
  Text name;
  i32 icon = 0;
  i32 level = 0;
  i32 score = 0;
  Extra extraInfo;
  FIELDS(rank, serverName, countryType, levelId, charId, name, icon, level, score, extraInfo)
};

struct CrossRankLevelRewardModelData {
  i32 levelId = 0;
  Text title;
  // The bounds are scores here, but places in the ranking in CrossRankRankRewardModelData below,
  // so the two kinds of reward row are not interchangeable.
  i32 scoreFloor = 0;
  i32 scoreCeil = 0;
  List<BonusInfoData> rewards;
  Extra extraInfo;
  FIELDS(levelId, title, scoreFloor, scoreCeil, rewards, extraInfo)
};

struct CrossRankRankRewardModelData {
  i32 rankFloor = 0;
  i32 rankCeil = 0;
  List<BonusInfoData> rewards;
  Extra extraInfo;
  FIELDS(rankFloor, rankCeil, rewards, extraInfo)
};

namespace RankSeason {
// The named stages start at 2, so a stage of 0 or 1 matches none of them and needs a branch of its
// own.
inline constexpr i32 REGULAR = 2, SPRINT = 3, END = 4;
}

namespace RankTaskBonus {
// The values do not follow the course of events: what is already received is 1 and what can still
// be fetched is 2. Compare for equality, since a test for at least RECEIVED would also accept
// RECEIVABLE.
inline constexpr i32 RECEIVED = 1, RECEIVABLE = 2;
}

namespace CrossrankCGMessage {
// Provisional: the widths are those of the other contests' requests, or of the same value in an answer.
REQUEST(16624, CG_ENTER_CROSS_RANK);
REQUEST(16620, CG_CROSS_RANK_RANDOM);
REQUEST(16630, CG_CROSS_RANK_FORMATION);
REQUEST(16621, CG_CROSS_RANK_RECOVER_FORMATION, i32 formationType);
REQUEST(16622, CG_CROSS_RANK_SAVE_FORMATION, i32 formationType);
// Sends the hero ids as well as the type, whereas CG_CROSS_RANK_SAVE_FORMATION above names only
// the line-up.
REQUEST(16623, CG_CROSS_RANK_SAVE_FORMATION_ORDERS, i32 formationType, List<Long> heroIds);
REQUEST(16629, CG_CROSS_RANK_START_BATTLE, i32 curRankType, List<Long> heroIds);
REQUEST(16619, CG_CROSS_RANK_CHOOSE_BATTLE, Long heroUUID, i8 actionType, i32 attackId);
REQUEST(16643, CG_CROSS_RANK_BATTLE_DETAILTIPS, Long heroUUID, i8 heroLocation);
REQUEST(16632, CG_CROSS_RANK_RECORDS);
// Round 0 is the present season.
REQUEST(16634, CG_CROSS_RANK_TOP_LIST, i32 round);
REQUEST(16636, CG_CROSS_RANK_NORMAL_REWARD);
// Regular and sprint rewards have a request each and neither has a body, so the choice lies in the
// message and not in a parameter.
REQUEST(16637, CG_CROSS_RANK_SPRINT_REWARD);
REQUEST(16638, CG_CROSS_RANK_LEVEL_REWARD_LIST);
REQUEST(16640, CG_CROSS_RANK_RANK_REWARD_LIST);
}  // namespace CrossrankCGMessage

namespace CrossrankGCMessage {
// stage: RankSeason. taskBonusStatus: RankTaskBonus.
REPLY(16627, GC_CROSS_RANK_PANEL, i32 stage, Text persistTime, i32 levelId, i32 score,
      List<BonusInfoData> taskBonus, i32 taskBonusStatus, i32 totalBattle, i32 winRate, i32 currRank,
      i32 battltTimes, i32 totalQuestTimes, i8 topRankOffon, Extra extraInfo);
REPLY(16628, GC_CROSS_RANK_RANDOM, List<CrossRankCharInfoData> randomEnemy, Extra extraInfo);
// Provisional: the values are named for what the line-up reads; which is which has not been confirmed.
REPLY(16626, GC_CROSS_RANK_BATTLE_INFO_EXT, List<BattleRoleInfoData> rankAttackList,
      List<BattleRoleInfoData> rankAttackList2, List<BattleRoleInfoData> defenceList, i8 battleType,
      i16 enemyCountry, i32 battleId, i32 terrain, i32 attackerPrioVal0, i32 attackerPrioVal1,
      i32 defencePrioVal, i32 attackScore, i32 defenceScore, i32 enemyHeroIcon, Text enemyName,
      i32 enemyLevel, i32 rankRaceCountdown, Text curRankRaceScore, Extra extraInfo);
// One reply can hold both line-ups; pick by formationType rather than by position in the list.
REPLY(16631, GC_CROSS_RANK_FORMATION, List<CrossRankFormationModelData> formations, Extra extraInfo);
REPLY(16633, GC_CROSS_RANK_RECORDS, List<CrossRankRecordModelData> records, Extra extraInfo);
// The reply repeats the round that was asked for and adds its neighbours, so paging sends preRound
// or nextRound back in CG_CROSS_RANK_TOP_LIST without any arithmetic.
REPLY(16635, GC_CROSS_RANK_TOP_LIST, i32 round, List<CrossRankInfoData> ranks, i32 myRank, i32 myScore,
      i32 preRound, i32 nextRound, Extra extraInfo);
REPLY(16639, GC_CROSS_RANK_LEVEL_REWARD_LIST, List<CrossRankLevelRewardModelData> rewardList, i32 scoreMin,
      i32 scoreMax, Extra extraInfo);
REPLY(16641, GC_CROSS_RANK_RANK_REWARD_LIST, List<CrossRankRankRewardModelData> rewardList, Extra extraInfo);
REPLY(16645, GC_CROSS_RANK_BATTLE_START, Extra extraInfo);
// A bare notice: besides extraInfo it holds no values, so whoever needs the new state has to take
// it from another message.
REPLY(16646, GC_CROSS_RANK_TATE_UPDATE, Extra extraInfo);
}  // namespace CrossrankGCMessage

namespace ApplicationCMD {
using namespace CrossrankGCMessage;
}
}  // namespace game
