/*
 * Covers a war of teams fought in rounds, from sign-up and pairing to the map, the round's result
 * and two rankings with rewards. Since no request has a body, the server has to know from the
 * player alone which team and round are meant. The answers therefore bring that context along, as
 * a round number, an own rank or a mark on the player's own row. Bonuses appear both inside
 * ranking rows and as separate lists in the round's results.
 */
#pragma once
#include "game/net/family.h"
#include "game/net/states.h"

namespace game {

struct RWCountryDetailModelData {
  Text serverName;
  i32 country = 0;
  Text king;
  i32 memNum = 0;
  Text shortName;
  Extra extraInfo;
  FIELDS(serverName, country, king, memNum, shortName, extraInfo)
};

// Holds only the pairing and the score. RWTeamOccupyCityInfoData repeats these fields and adds the
// cities held, for the result of the round.
struct RWTeamVsInfoData {
  Text teamName;
  i32 country = 0;
  i32 score = 0;
  i8 isSelf = 0;
  Extra extraInfo;
  FIELDS(teamName, country, score, isSelf, extraInfo)
};

// How many cities of one kind a team holds.
struct RWOccupyCityNumModelData {
  Text cityDesc;
  i32 num = 0;
  Extra extraInfo;
  FIELDS(cityDesc, num, extraInfo)
};

struct RWTeamOccupyCityInfoData {
  Text teamName;
  i32 country = 0;
  i32 score = 0;
  i8 isSelf = 0;
  // One entry for each kind of city, not for each city: two cities of one kind make a single entry
  // with num 2.
  List<RWOccupyCityNumModelData> cityNumModels;
  Extra extraInfo;
  FIELDS(teamName, country, score, isSelf, cityNumModels, extraInfo)
};

struct RWRoundRewardInfoData {
  List<BonusInfoData> bonuses;
  i32 channel = 0;
  Extra extraInfo;
  FIELDS(bonuses, channel, extraInfo)
};

struct RWTeamRankModelData {
  i32 index = 0;
  Text name;
  i32 score = 0;
  List<BonusInfoData> bonuses;
  Extra extraInfo;
  FIELDS(index, name, score, bonuses, extraInfo)
};

struct RWKillRankModelData {
  i32 index = 0;
  Text name;
  // A Long, so keep that width when adding or comparing; the round's result sends its killCount as
  // text instead.
  Long kill;
  List<BonusInfoData> bonuses;
  Extra extraInfo;
  FIELDS(index, name, kill, bonuses, extraInfo)
};

struct RwBattleScoreModelData {
  i32 camp = 0;
  Text teamName;
  i32 score = 0;
  i32 citys = 0;
  i32 hisScore = 0;
  i8 self = 0;
  Extra extraInfo;
  FIELDS(camp, teamName, score, citys, hisScore, self, extraInfo)
};

struct RwCityScoreModelData {
  i32 cityType = 0;
  Text typeName;
  Text desc;
  Extra extraInfo;
  FIELDS(cityType, typeName, desc, extraInfo)
};

namespace RegimentWarState {
// Only one state is named. Treat other values as distinct from it rather than assuming an order
// among them.
inline constexpr i32 MAP_IS_OPEN = 3;
}

namespace RegimentWarSignUp {
// Compare signUpState with this value; any other number means not signed up.
inline constexpr i32 SIGNED = 1;
}

namespace CrossregimentwarCGMessage {
REQUEST(16089, CG_CROSS_RW_ENTER);
REQUEST(16090, CG_CROSS_RW_SIGNUP);
REQUEST(16092, CG_CROSS_RW_TEAM_DETAIL);
REQUEST(16093, CG_CROSS_RW_VS_DETAIL);
REQUEST(16094, CG_CROSS_RW_ROUND_RESULT);
REQUEST(16095, CG_CROSS_RW_ROUND_RESULT_DETAIL);
REQUEST(16096, CG_CROSS_RW_TEAM_RANK);
REQUEST(16097, CG_CROSS_RW_KILL_RANK);
REQUEST(16104, CG_CROSS_RW_TEAM_RANK_REWARD);
// Names no rank or row, so which reward is due is left to the server. The rewardState of the
// ranking tells the view whether to offer it.
REQUEST(16105, CG_CROSS_RW_KILL_RANK_REWARD);
REQUEST(16106, CG_CROSS_RW_ROUND_REWARD);
// Provisional: without a body, like all others of the family.
REQUEST(16108, CG_CROSS_RW_BATTLE_SCORE_INFO);
REQUEST(16110, CG_CROSS_RW_CITY_SCORE_INFO);
}  // namespace CrossregimentwarCGMessage

namespace CrossregimentwarGCMessage {
// signUpState: RegimentWarSignUp.
REPLY(16091, GC_CROSS_RW_SIGNUP_PANEL, i32 minLv, Long leftTime, i32 signUpState, List<Text> users,
      Extra extraInfo);
REPLY(16099, GC_CROSS_RW_TEAM_DETAIL, List<RWCountryDetailModelData> countryList, Extra extraInfo);
REPLY(16100, GC_CROSS_RW_VS_DETAIL, i32 round, Long leftTime, List<RWTeamVsInfoData> vsList, Extra extraInfo);
// Score, cities and singles each come as a number followed by two bonus lists, the total first.
// Kills break the pattern, with a count, a rank and one list only, so a loop over four equal
// groups would not fit.
REPLY(16103, GC_CROSS_RW_ROUND_RESULT_DETAIL, List<RWOccupyCityNumModelData> citys, i32 score,
      List<BonusInfoData> totalScoreBonuses, List<BonusInfoData> scoreBonuses, i32 cityNum,
      List<BonusInfoData> totalCityBonuses, List<BonusInfoData> cityBonuses, i32 singleNum,
      List<BonusInfoData> totalSingleBonuses, List<BonusInfoData> singleBonuses, Long kill, i32 killRank,
      List<BonusInfoData> totalKillBonuses, Extra extraInfo);
// rewardState, here and below: RewardState.
REPLY(16101, GC_CROSS_RW_TEAM_RANK, List<RWTeamRankModelData> ranks, i32 selfRank, i32 rewardState,
      Extra extraInfo);
// selfRank is a list of rows here but a plain number in GC_CROSS_RW_TEAM_RANK, where the number in
// this reply is called selfRankIndex. The list can be empty.
REPLY(16102, GC_CROSS_RW_KILL_RANK, List<RWKillRankModelData> ranks, i32 selfRankIndex,
      List<RWKillRankModelData> selfRank, i32 rewardState, Extra extraInfo);
REPLY(16109, GC_CROSS_RW_BATTLE_SCORE_INFO, List<RwBattleScoreModelData> scores, Extra extraInfo);
REPLY(16111, GC_CROSS_RW_CITY_SCORE_INFO, List<RwCityScoreModelData> citys, Extra extraInfo);
REPLY(16112, GC_CROSS_RW_OPEN_MAP, Extra extraInfo);
// state: RegimentWarState.
REPLY(16113, GC_CROSS_RW_STATE_CHANGE, i32 state, Extra extraInfo);
// Provisional: which number is which in these two, in the order in which the views read them.
REPLY(16098, GC_CROSS_RW_ROUND_RESULT, i32 round, i32 cityNum, List<RWTeamOccupyCityInfoData> vsList,
      Text killCount, i32 killRank, List<RWRoundRewardInfoData> rewardList, i32 killTitle, i32 golds,
      i32 rewardTimes, Long leftTime, Extra extraInfo);
// leftTime is an i32 here, while the sign-up, pairing and round result replies send a Long; code
// shared between them should hold the wider type.
REPLY(16107, GC_CROSS_RW_MAP_TITLE, i32 leftTime, i32 officialTokenCount, Extra extraInfo);
}  // namespace CrossregimentwarGCMessage

namespace ApplicationCMD {
using namespace CrossregimentwarGCMessage;
}
}  // namespace game
