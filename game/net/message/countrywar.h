/*
 * Carries the panels, stages, rankings and battle result of a war against bosses. Three replies
 * hold a panel, each in its own shape: 19323 with a list of bosses, 19333 with one end boss, 19324
 * with the next time and no boss record. Boss records contain their stages, and request 19327
 * reaches into that nesting by bossId and bonusId. The ranking in 19328 and the rewards of its
 * ranks in 19330 have separate requests.
 */
#pragma once
#include "game/net/family.h"
#include "game/net/states.h"

namespace game {

// A stage on the way to a boss's end.
struct CountryWarProgressBonusesMsgData {
  i32 bonusId = 0;
  Text stageGoal;
  i32 rewardState = 0;  // RewardState
  List<BonusInfoData> bonusInfos;
  Extra extraInfo;
  FIELDS(bonusId, stageGoal, rewardState, bonusInfos, extraInfo)
};

namespace WarBossState {
inline constexpr i32 FOUGHT_NEXT = 1;
}

struct CountryWarBossInfosMsgData {
  i32 bossId = 0;
  i32 bossIcon = 0;
  Text bossName;
  i32 state = 0;  // WarBossState
  Text bossShout;
  i32 killProgress = 0;
  List<CountryWarProgressBonusesMsgData> progressBonuses;
  Extra extraInfo;
  FIELDS(bossId, bossIcon, bossName, state, bossShout, killProgress, progressBonuses, extraInfo)
};

// Has the members of CountryWarBossInfosMsgData except bossShout. The two field lists part after
// state, so neither record can be read in place of the other.
struct CountryWarEndBossInfosMsgData {
  i32 bossId = 0;
  i32 bossIcon = 0;
  Text bossName;
  i32 state = 0;
  i32 killProgress = 0;  // per cent
  List<CountryWarProgressBonusesMsgData> progressBonuses;
  Extra extraInfo;
  FIELDS(bossId, bossIcon, bossName, state, killProgress, progressBonuses, extraInfo)
};

struct CountryWarRankInfoMsgData {
  i32 rank = 0;
  i32 level = 0;
  Text name;
  Text killNum;
  Extra extraInfo;
  FIELDS(rank, level, name, killNum, extraInfo)
};

// The reward of the ranks from start to end.
struct CountryWarRankBonusesMsgData {
  i32 start = 0;
  i32 end = 0;
  List<BonusInfoData> bonusInfos;
  Extra extraInfo;
  FIELDS(start, end, bonusInfos, extraInfo)
};

namespace CountryWarState {
// RUNS is 0, the same value that a zeroed i32 holds, so a state that nobody has filled in looks
// like a running war.
inline constexpr i32 RUNS = 0, IS_AWAITED = 1;
}

namespace CountrywarCGMessage {
REQUEST(19322, CG_COUNTRY_WAR_PANEL);
REQUEST(19325, CG_COUNTRY_WAR_BATTLE, i32 bossId);
REQUEST(19326, CG_COUNTRY_WAR_PROGRESS_REWARD, i32 bossId, i32 bonusId);
REQUEST(19327, CG_COUNTRY_WAR_RANK);
REQUEST(19329, CG_COUNTRY_WAR_RANK_REWARD);
}  // namespace CountrywarCGMessage

namespace CountrywarGCMessage {
REPLY(19323, GC_COUNTRY_WAR_PANEL, i32 leftTime, i32 leftRecoveryTime, i32 recoveryTime, i32 leftBattleNum,
      i32 maxBattleNum, Text bossShout, i32 bossIcon, Text bossName,
      List<CountryWarBossInfosMsgData> bossInfos, Extra extraInfo);
// One endBossInfo stands where 19323 has bossShout, bossIcon, bossName and bossInfos. The five
// integers before it are the same in both.
REPLY(19333, GC_COUNTRY_WAR_PANEL_TWO, i32 leftTime, i32 leftRecoveryTime, i32 recoveryTime,
      i32 leftBattleNum, i32 maxBattleNum, CountryWarEndBossInfosMsgData endBossInfo, Extra extraInfo);
REPLY(19324, GC_COUNTRY_WAR_PANEL_END, i32 nextTime, i32 boosIcon, Markup detail, Extra extraInfo);
// state: CountryWarState.
REPLY(19328, GC_COUNTRY_WAR_RANK, i32 state, i32 leftTime, i32 myRank, Text myKillNum,
      List<CountryWarRankInfoMsgData> playerRanks, Extra extraInfo);
REPLY(19330, GC_COUNTRY_WAR_RANK_REWARD, List<CountryWarRankBonusesMsgData> rankBonuses, Extra extraInfo);
REPLY(19334, GC_COUNTRY_WAR_BATTLE_RESULT, i32 result, Extra extraInfo);
}  // namespace CountrywarGCMessage

namespace ApplicationCMD {
using namespace CountrywarGCMessage;
}  // namespace ApplicationCMD
}  // namespace game
