/*
 * Declares the messages of the team battle between countries, with the rows their answers carry.
 * The client asks for a panel and gets its whole content in one answer; taking a single or a rank
 * bonus has a smaller success answer that repeats just the bonus part of its panel. Formation
 * comes in two layers: the troops answer lists the characters of both sides, and a charId from it
 * selects whose heroes to ask for next. Only the answers are brought into ApplicationCMD.
 */
#pragma once
#include "game/net/family.h"
#include "game/net/message/battle.h"

namespace game {

namespace TeamWarResult {
// The result fields start at 0, which is neither. Some of them are i16, and C++ widens those
// before comparing them with these i32 values.
inline constexpr i32 WON = 1, LOST = 2;
}

// One battle as seen from the player's country; the default battleResult of 0 means that neither
// result has been given.
struct CountryBattleRecordData {
  i32 battleTimes = 0;
  Text deffencer;
  i16 country = 0;
  i32 battleResult = 0;  // TeamWarResult
  i32 score = 0;
  i32 rank = 0;
  Extra extraInfo;
  FIELDS(battleTimes, deffencer, country, battleResult, score, rank, extraInfo)
};

// Nested in TeamRankInfoData. It has no character id, so a row can be shown but cannot fill a
// request that needs a charId.
struct TeamBattleMemberInfoData {
  i32 icon = 0;
  i32 level = 0;
  Text name;
  i8 isLeader = 0;
  Extra extraInfo;
  FIELDS(icon, level, name, isLeader, extraInfo)
};

// One country's place in the ranking, together with the members of its team.
struct TeamRankInfoData {
  i32 rank = 0;
  Text countryName;
  i16 country = 0;
  i32 score = 0;
  List<TeamBattleMemberInfoData> teamBattleMemberInfo;
  Extra extraInfo;
  FIELDS(rank, countryName, country, score, teamBattleMemberInfo, extraInfo)
};

// The bonuses of one level; GC_CROSS_VALUABLE_BONUS_PANEL lists these and gives the rank and the
// right to collect once for all of them.
struct ValuableBonusInfoData {
  i32 level = 0;
  Text levelName;
  List<BonusInfoData> bonus;
  Extra extraInfo;
  FIELDS(level, levelName, bonus, extraInfo)
};

// One pairing of the programme.
struct ProgramItemData {
  i32 id = 0;
  // One flag for the whole pairing: it does not tell which of the two sides is the player's.
  i8 isSelf = 0;
  // Fields ending in 1 describe one side and those ending in 2 the other, so results, win runs,
  // names and countries must be swapped together or not at all.
  i16 battleResult1 = 0;
  i32 conWinTimes1 = 0;
  Text name1;
  i16 country1 = 0;
  i16 battleResult2 = 0;
  i32 conWinTimes2 = 0;
  Text name2;
  i16 country2 = 0;
  Extra extraInfo;
  FIELDS(id, isSelf, battleResult1, conWinTimes1, name1, country1, battleResult2, conWinTimes2, name2,
         country2, extraInfo)
};

struct TeamBattleCharInfoData {
  Long charId;
  i32 level = 0;
  Text name;
  i32 icon = 0;
  // This is an i32, but CG_HEROS_FORMATION_INFO takes isNpc as an i8. Copying narrows it: 0 and 1
  // survive, while 256 would become 0.
  i32 isNpc = 0;
  Extra extraInfo;
  FIELDS(charId, level, name, icon, isNpc, extraInfo)
};

// Of a match or a round.
namespace TeamWarStage {
inline constexpr i32 BEFORE = 0, FIGHTING = 1, AFTER = 2;
}

namespace CrossteambattleCGMessage {
REQUEST(13502, CG_TEAM_BATTLE_REQ_BATTLE_RECORD);
REQUEST(13503, CG_TEAM_BATTLE_REQ_RANK_INFO);
REQUEST(13504, CG_TEAM_BATTLE_REQ_TODAY_BATTLE_PANEL, i32 clientFlag);
REQUEST(13505, CG_TEAM_BATTLE_VALUABLE_BONUS);
REQUEST(13510, CG_TEAM_BATTLE_REQ_RANK_BONUS);
REQUEST(13511, CG_TEAM_BATTLE_REQ_SINGLE_BONUS);
REQUEST(13512, CG_TEAM_BATTLE_VALUABLE_BONUS_PANEL);
// The leader is given as an index and not as a Long id like the members, so the index must be
// worked out after the list has its final order.
REQUEST(13513, CG_TEAM_BATTLE_SAVE_TEAM_MEMBER, List<Long> members, i32 teamLeaderIndex);
REQUEST(13514, CG_TEAM_BATTLE_PROGRAM);
REQUEST(13516, CG_TROOPS_FORMATION_INFO);
REQUEST(13518, CG_SAVE_TROOPS_FORMATION, List<Long> orders);
REQUEST(13519, CG_HEROS_FORMATION_INFO, Long charId, i8 isNpc);
REQUEST(13521, CG_SAVE_HEROS_FORMATION, Long charId, List<Long> orders);
REQUEST(13522, CG_TEAM_BATTLE_LEAVE);
REQUEST(13523, CG_TEAM_BATTLE_HERO_DETAILTIPS, Long heroUUID, i8 heroLocation);
// Has the same arguments as the choose-battle requests of the tournament (19088) and of training
// (14718); the number alone tells which battle is meant, so shared battle code has to pick the
// right one.
REQUEST(13524, CG_TEAM_BATTLE_CHOOSE_BATTLE, Long heroUUID, i8 actionType, i32 attackId);
REQUEST(13527, CG_TEAM_BATTLE_CHANGE_RATTAN_ARMOR, Long heroUUID);
}  // namespace CrossteambattleCGMessage

namespace CrossteambattleGCMessage {
// battleState: TeamWarStage. The results: TeamWarResult.
REPLY(13508, GC_CROSS_TODAY_BATTLE_PANEL, i32 battleState, i32 battleTimes, Long openTime, i32 ownScore,
      i32 ownRank, i32 ownWinNumber, i32 ownCountry, Text ownserver, i16 ownBattleResult, i32 defScore,
      i32 defRank, i32 defWinNumber, i32 defCountry, Text defServer, i16 defBattleResult,
      List<BonusInfoData> bonus, i8 isMaxGetBonus, i32 bonusCost, i32 mutiple, i32 clientFlag,
      Extra extraInfo);
REPLY(13506, GC_CROSS_BATTLE_RECORD, List<CountryBattleRecordData> countryBattleRecord, Extra extraInfo);
// teamBattleState: TeamWarStage.
REPLY(13507, GC_CROSS_RANK_INFO, List<TeamRankInfoData> teamRankInfo, i32 ownCountryRank,
      List<BonusInfoData> rankBonus, i8 isMaxGetRankBonus, i32 costMount, i32 teamBattleState,
      Extra extraInfo);
REPLY(13509, GC_CROSS_VALUABLE_BONUS_PANEL, List<ValuableBonusInfoData> valuableBonusInfo, i8 isCanGetBonus,
      i32 rank, Extra extraInfo);
// battleState: TeamWarStage.
REPLY(13515, GC_TEAM_BATTLE_PROGRAM, i32 round, i32 battleState, Long time, List<ProgramItemData> winnerList,
      List<ProgramItemData> loserList, Extra extraInfo);
REPLY(13517, GC_TROOPS_FORMATION_INFO, List<TeamBattleCharInfoData> charSelfInfos,
      List<TeamBattleCharInfoData> charOppInfos, i32 battleBgId, i32 mapId, i8 battleType, Text battleName,
      i16 terrain, Text desc, i32 countDown, i32 troopCountDown, i32 priorSelf, i32 priorOpp, Long leaderId,
      Extra extraInfo);
REPLY(13520, GC_HEROS_FORMATION_INFO, Long charId, List<BattleRoleInfoData> battleRoles, List<Long> heroIds,
      Extra extraInfo);
// Repeats bonus, isMaxGetBonus, bonusCost and mutiple from GC_CROSS_TODAY_BATTLE_PANEL, so these
// four can be replaced while scores and opponents stay as they are.
REPLY(13525, GC_GET_SINGLE_BONUS_SUCCESS, List<BonusInfoData> bonus, i8 isMaxGetBonus, i32 bonusCost,
      i32 mutiple, Extra extraInfo);
// Does for the ranking what the single bonus answer does for the daily panel: three values of
// GC_CROSS_RANK_INFO are renewed, without the list of teams.
REPLY(13526, GC_GET_RANK_BONUS_SUCCESS, List<BonusInfoData> rankBonus, i8 isMaxGetRankBonus, i32 costMount,
      Extra extraInfo);
}  // namespace CrossteambattleGCMessage

namespace ApplicationCMD {
using namespace CrossteambattleGCMessage;
}
}  // namespace game
