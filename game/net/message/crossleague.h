/*
 * Lays out the rows and messages of a contest between leagues, from joining it through its seasons
 * to the map and the scores. The requests carry at most three values, while most replies bring a
 * whole panel as lists of the records declared above them. A record has to stand before the
 * messages and records that hold it. The replies, unlike the requests, are also reachable through
 * ApplicationCMD, which other message headers extend too, so a reply name used twice there would
 * become ambiguous.
 */
#pragma once
#include "game/net/family.h"

namespace game {

// The stages of a league: sign-up, vote, withdrawal, the season ahead and its result.
struct CrossLgRegionMsgModelData {
  i32 id = 0;  // from 1
  i32 floorLv = 0;
  i32 ceilLv = 0;
  Text name;
  Text color;
  Extra extraInfo;
  FIELDS(id, floorLv, ceilLv, name, color, extraInfo)
};

// These rows travel in the same reply as the regions, and regionId is their only link to one of
// them. Region ids start at 1, so the default 0 matches no region.
struct CrossLgSignupUserMsgModelData {
  i32 regionId = 0;
  Text userName;
  i32 country = 0;
  Extra extraInfo;
  FIELDS(regionId, userName, country, extraInfo)
};

struct CrossLgVoteUserMsgModelData {
  Text serverName;
  // Kept as text because CG_CROSS_LG_VOTE sends the charId back as text; the value can be returned
  // without a conversion.
  Text charId;
  i32 country = 0;
  i32 prior = 0;
  i32 level = 0;
  Text name;
  i32 votes = 0;
  i32 hasVoted = 0;
  i32 isOwn = 0;
  Extra extraInfo;
  FIELDS(serverName, charId, country, prior, level, name, votes, hasVoted, isOwn, extraInfo)
};

// Close to the battle row below, but it holds votes where that one holds prior and level, and the
// fields stand in another order, so the two can't share a type.
struct CrossLgGiveupUserMsgModelData {
  Text serverName;
  i32 country = 0;
  Text name;
  i32 votes = 0;
  Text official;
  i32 self = 0;
  i32 officialId = 0;
  Extra extraInfo;
  FIELDS(serverName, country, name, votes, official, self, officialId, extraInfo)
};

struct CrossLgBattleUserMsgModelData {
  Text serverName;
  i32 country = 0;
  Text name;
  i32 prior = 0;
  i32 level = 0;
  Text official;
  i32 self = 0;
  i32 officialId = 0;
  Extra extraInfo;
  FIELDS(serverName, country, name, prior, level, official, self, officialId, extraInfo)
};

struct CrossLgAdjustOfficialModelData {
  // Text, as in the charIds of CG_CROSS_LG_ADJUST_OFFICIAL, which takes these ids back.
  Text charId;
  Text name;
  i32 skinId = 0;
  i32 officialId = 0;
  Text official;
  Extra extraInfo;
  FIELDS(charId, name, skinId, officialId, official, extraInfo)
};

// Travels beside CrossLgCityScoreDetailMsgModelData in the season reward. Both carry cityId, so
// the league that holds a city and the points for it can be joined by that id rather than by
// position.
struct CrossLgCityOccupiedInfoMsgModelData {
  i32 cityId = 0;
  Text leagueName;
  Text cityName;
  Extra extraInfo;
  FIELDS(cityId, leagueName, cityName, extraInfo)
};

struct CrossLgCityScoreDetailMsgModelData {
  i32 cityId = 0;
  Text cityName;
  i32 time = 0;
  i32 score = 0;
  i32 occuptIedScore = 0;
  Extra extraInfo;
  FIELDS(cityId, cityName, time, score, occuptIedScore, extraInfo)
};

struct CrossLgScoreInfoMsgModelData {
  Text leagueName;
  i32 score = 0;
  i32 self = 0;
  Extra extraInfo;
  FIELDS(leagueName, score, self, extraInfo)
};

struct CrossLgRewardBonusModelData {
  // A text and not a number, so it can be shown as it is but has to be parsed before it can enter
  // a calculation.
  Text multi;
  List<BonusInfoData> bonuses;
  Extra extraInfo;
  FIELDS(multi, bonuses, extraInfo)
};

// The seasons.
struct OfficialMemberData {
  Text official;
  Text name;
  Extra extraInfo;
  FIELDS(official, name, extraInfo)
};

struct CrossLgWarInfoModelData {
  i32 rank = 0;
  Text leagueName;
  i32 totalScore = 0;
  i32 memberCount = 0;
  // Sent apart from rank, so whoever reads the row need not derive one from the other.
  i8 chamption = 0;
  List<OfficialMemberData> officialMembers;
  Extra extraInfo;
  FIELDS(rank, leagueName, totalScore, memberCount, chamption, officialMembers, extraInfo)
};

struct CrossLgChampionBonusModelData {
  Text name;
  List<BonusInfoData> cbonuse;
  Extra extraInfo;
  FIELDS(name, cbonuse, extraInfo)
};

// Keyed by rank, while the champion's bonus above is keyed by a name; GC_CROSS_LG_BONUS therefore
// sends them as two lists.
struct CrossLgRankBonusModelData {
  i32 rank = 0;
  List<BonusInfoData> rbonuse;
  Extra extraInfo;
  FIELDS(rank, rbonuse, extraInfo)
};

struct CrossLgSeasonOutlineMsgModelData {
  i32 index = 0;
  Text title;
  Extra extraInfo;
  FIELDS(index, title, extraInfo)
};

struct CrossLgLeagueSeasonRecordMsgModelData {
  i32 camp = 0;
  i32 leagueId = 0;
  i32 score = 0;
  Text name;
  Text kingName;
  i32 winner = 0;
  i32 self = 0;
  Extra extraInfo;
  FIELDS(camp, leagueId, score, name, kingName, winner, self, extraInfo)
};

// One type serves both lists of GC_CROSS_LG_SEASON_CITY_DESC. Nothing in a row tells which list it
// came from, so keep them apart once they are read.
struct CrossLgSeasonCityDescMsgModelData {
  Text title;
  Text desc;
  Extra extraInfo;
  FIELDS(title, desc, extraInfo)
};

struct CrossLgOfficialPrivilegeModelData {
  Text officialName;
  Text desc;
  Extra extraInfo;
  FIELDS(officialName, desc, extraInfo)
};

struct CrossLgKillRankModelData {
  i32 index = 0;  // 0: not ranked
  Text name;
  Text kill;
  i32 level = 0;
  Text official;
  // A Long here, whereas the vote and official rows hold charId as text. Comparing ids across
  // these records needs a conversion first.
  Long charId;
  i32 icon = 0;
  Extra extraInfo;
  FIELDS(index, name, kill, level, official, charId, icon, extraInfo)
};

// The battlefield.
struct CrossLgBattleFieldSituationMsgModelData {
  Text leagueName;
  i32 score = 0;
  // The score and buff cities come as text, while funcCitys below is a plain number.
  Text scoreCitys;
  Text buffCitys;
  i32 funcCitys = 0;
  i32 country = 0;
  i32 self = 0;
  Extra extraInfo;
  FIELDS(leagueName, score, scoreCitys, buffCitys, funcCitys, country, self, extraInfo)
};

struct CrossLgUpdateCityOccupyMsgModelData {
  i32 cityId = 0;
  i32 time = 0;  // seconds for which the league has held it
  // Neither this record nor the battlefield row above has a league id, so the name is what ties a
  // city's holder to its league's score.
  Text leagueName;
  i32 show = 0;
  Extra extraInfo;
  FIELDS(cityId, time, leagueName, show, extraInfo)
};

struct CrossLgStatagemMsgModelData {
  i32 civilTmplId = 0;
  i16 headIcon = 0;
  i32 leftCdTime = 0;
  i32 lifeTime = 0;
  i32 cdTime = 0;
  Text buffName;
  Text buffDesc;
  i16 buffType = 0;
  // Goes back to the server in CG_CROSS_LG_USE_STRATAGEM, together with the league and the target.
  // civilTmplId is a separate id and is not part of that request.
  i32 buffTmplId = 0;
  i32 effectIconId = 0;
  List<i32> suitTerrains;
  i32 cityBelong = 0;
  i32 battleState = 0;
  i32 times = 0;
  Extra extraInfo;
  // The list repeats the members in the order of their declaration, as in every record here. A new
  // member needs an entry in both places.
  FIELDS(civilTmplId, headIcon, leftCdTime, lifeTime, cdTime, buffName, buffDesc, buffType, buffTmplId,
         effectIconId, suitTerrains, cityBelong, battleState, times, extraInfo)
};

namespace LeagueSignUp {
inline constexpr i32 OPEN = 0, SIGNED_UP = 1;
}

namespace LeagueBattlefield {
// Zero is already taken by BEFORE, so leaving the choice to the server needs the explicit -1; a
// battlefieldIndex of 0 asks for the first side instead.
inline constexpr i32 LEFT_TO_SERVER = -1, BEFORE = 0, BEHIND = 1;
}

namespace CrossleagueCGMessage {
REQUEST(17732, CG_CROSS_LG_ENTER);
REQUEST(17735, CG_CROSS_LG_SIGNUP);
REQUEST(17737, CG_CROSS_LG_VOTE, Text charId);
REQUEST(17739, CG_CROSS_LG_GIVEUP);
REQUEST(17741, CG_CROSS_LG_CHANGE_LEAGUE_NAME, Text newLeagueName);
REQUEST(17742, CG_CROSS_LG_SEASON_SITUATION, i32 regionType, i32 season);
REQUEST(17744, CG_CROSS_LG_BONUS, i32 regionType);
REQUEST(17746, CG_CROSS_LG_SEASON_LIST, i32 seasonIndex, i32 battlefieldIndex);  // LeagueBattlefield
REQUEST(17748, CG_CROSS_LG_ADJUST_OFFICIAL_PANEL);
// No office goes along with an id, so the order of the list is all that can set one member apart
// from another in this request.
REQUEST(17749, CG_CROSS_LG_ADJUST_OFFICIAL, List<Text> charIds);
REQUEST(17751, CG_CROSS_LG_BATTLEFIELD_SITUATION, i32 leagueId);
REQUEST(17756, CG_CROSS_LG_SEASON_REWARD);
REQUEST(17757, CG_CROSS_LG_SEASON_CITY_DESC);
REQUEST(17759, CG_CROSS_LG_SEASON_WIN_RULE, i32 leagueId);
REQUEST(17762, CG_CROSS_LG_OFFICIAL_PRIVILEGE_DESC);
REQUEST(17765, CG_CROSS_LG_STRATAGEM_PANEL, i32 leagueId);
// Takes three adjacent i32 values, so a swapped pair still compiles. The order is league, target,
// buff template.
REQUEST(17767, CG_CROSS_LG_USE_STRATAGEM, i32 leagueId, i32 targetId, i32 buffTmplId);
REQUEST(17768, CG_CROSS_LG_OPEN_FORCE_PHANTOM, i32 leagueId);
REQUEST(17769, CG_CROSS_LG_KILL_RANK, i32 leagueId);
}  // namespace CrossleagueCGMessage

namespace CrossleagueGCMessage {
REPLY(17733, GC_CROSS_LG_OPEN_MAP, Extra extraInfo);
// signUpState: LeagueSignUp.
REPLY(17734, GC_CROSS_LG_SIGNUP_PANEL, List<CrossLgRegionMsgModelData> regionList, i32 minLv, i32 leftTime,
      i32 signUpState, List<CrossLgSignupUserMsgModelData> users, Extra extraInfo);
// leftTime is an i32 in every reply of this family that has it, unlike the regiment war, where
// most replies use a Long.
REPLY(17736, GC_CROSS_LG_VOTE_PANEL, Text title, i32 leftTime, i32 ticket,
      List<CrossLgVoteUserMsgModelData> users, Extra extraInfo);
REPLY(17738, GC_CROSS_LG_GIVEUP_PANEL, Text title, i32 leftTime, List<CrossLgGiveupUserMsgModelData> users,
      Extra extraInfo);
REPLY(17740, GC_CROSS_LG_BATTLE_SEASON_PANEL, Text title, i32 leftTime, Text leagueName, Text kingName,
      i32 kingIcon, List<CrossLgBattleUserMsgModelData> users, i32 changeName, i8 leader, i8 firstSeason,
      Extra extraInfo);
REPLY(17755, GC_CROSS_LG_CHANGE_LEAGUE_NAME, Extra extraInfo);
// Several runs of neighbouring i32 values, such as funcCityTimes, funcCityScore, score and
// totalScore, differ only by position. Exchanging two of them compiles and shows wrong figures, so
// keep their order when adding a value.
REPLY(17753, GC_CROSS_LG_SEASON_REWARD, Text title, List<CrossLgCityOccupiedInfoMsgModelData> citys,
      List<CrossLgCityScoreDetailMsgModelData> cityScores, i32 funcCityTimes, i32 funcCityScore, i32 score,
      i32 totalScore, List<CrossLgScoreInfoMsgModelData> lgScores, i8 winer, Text killRank, i32 killTitle,
      Text killCount, i32 battleType, List<CrossLgRewardBonusModelData> bonuses, i32 rewardTimes, i32 golds,
      Text rewardDesc, i32 leftTime, Extra extraInfo);
REPLY(17743, GC_CROSS_LG_SEASON_SITUATION, i32 curSeason, i32 seasonTotal, Text title, Text iconTitle,
      Text leagueName, Text kingName, i32 kingIcon, List<CrossLgWarInfoModelData> warInfos, i32 currRegion,
      Extra extraInfo);
REPLY(17745, GC_CROSS_LG_BONUS, List<Text> titles, List<CrossLgChampionBonusModelData> championBonus,
      List<CrossLgRankBonusModelData> rankBonus, Extra extraInfo);
// Carries seasonIndex as well as currSeasonIndex, so a view can show one season and still know
// which is current. lastBattlefield and nextBattlefield are sent ready-made and need not be worked
// out from the list.
REPLY(17747, GC_CROSS_LG_SEASON_LIST, i32 seasonIndex, i32 currSeasonIndex, Text title, Text seasonTitle,
      Text time, List<CrossLgSeasonOutlineMsgModelData> seasons,
      List<CrossLgLeagueSeasonRecordMsgModelData> leagues, i32 lastBattlefield, i32 nextBattlefield,
      Extra extraInfo);
REPLY(17760, GC_CROSS_LG_SEASON_WIN_RULE, Text title, Text ruleDesc, Extra extraInfo);
REPLY(17763, GC_CROSS_LG_OFFICIAL_PRIVILEGE_DESC, List<CrossLgOfficialPrivilegeModelData> privilege,
      Extra extraInfo);
// The player's own row comes in a list of its own, which can be empty, so check it before taking
// the first element. A row with index 0 stands for a player without a rank.
REPLY(17770, GC_CROSS_LG_KILL_RANK, List<CrossLgKillRankModelData> ranks, i32 selfRankIndex,
      List<CrossLgKillRankModelData> selfRank, Extra extraInfo);
REPLY(17761, GC_CROSS_LG_UPDATE_CITY_OCCUPY_INFOS, List<CrossLgUpdateCityOccupyMsgModelData> citys,
      Extra extraInfo);
REPLY(17766, GC_CROSS_LG_STRATAGEM_PANEL, List<CrossLgStatagemMsgModelData> stratagems, Extra extraInfo);

// Provisional: the names from here on. Title and state follow those of the country team battle.
REPLY(17754, GC_CROSS_LG_MAP_TITLE, i32 leftTime, i32 officialTokenCount, Extra extraInfo);
// The state has no constants in this header, in contrast to signUpState, which is read against
// LeagueSignUp.
REPLY(17764, GC_CROSS_LG_STATE_CHANGE, i32 state, i32 leftTime, Extra extraInfo);
REPLY(17750, GC_CROSS_LG_ADJUST_OFFICIAL_PANEL, i32 leftTime, List<CrossLgAdjustOfficialModelData> members,
      Extra extraInfo);
REPLY(17758, GC_CROSS_LG_SEASON_CITY_DESC, List<CrossLgSeasonCityDescMsgModelData> scoreCitys,
      List<CrossLgSeasonCityDescMsgModelData> funcCitys, Extra extraInfo);
REPLY(17752, GC_CROSS_LG_BATTLEFIELD_SITUATION, Text title,
      List<CrossLgBattleFieldSituationMsgModelData> leagues, i32 leftTime, Extra extraInfo);
}  // namespace CrossleagueGCMessage

namespace ApplicationCMD {
using namespace CrossleagueGCMessage;
}
}  // namespace game
