/*
 * Describes the data of the country's activities: their list, their panels, investment, diplomacy
 * and the calls to arms of events. Most panels are put together from the same records, a head with
 * name and time, the player's own standing and the standing of one or more countries. Requests and
 * replies have separate namespaces, and the replies are also reachable through ApplicationCMD,
 * where views listen for them.
 */
#pragma once
#include "game/net/family.h"

namespace game {

// The same record comes in the full list and alone in GC_ACTIVITY_UPDATE. GC_ACTIVITY_STOP names
// an activity by activityID only.
struct ActivityInfoData {
  i32 activityID = 0;
  i16 activityType = 0;  // ActivityType
  Text activityName;
  i32 leftTime = 0;
  i8 bonusReceived = 0;
  i8 hasBonus = 0;
  i16 status = 0;         // ActivityStatus
  List<Text> parameters;  // of a fight for a city: the city first
  Extra extraInfo;
  FIELDS(activityID, activityType, activityName, leftTime, bonusReceived, hasBonus, status, parameters,
         extraInfo)
};

namespace ActivityState {
// Typed as i8 like activityState, so the two compare without a cast.
inline constexpr i8 NONE = 0, WON = 1, LOST = 2, OPEN = 3;
}

// The head of every activity's panel.
struct ActivityDetailInfoData {
  // An i16 here but an i32 in ActivityInfoData. The width belongs to the message, so the two must
  // not be evened out.
  i16 activityID = 0;
  i16 activityType = 0;
  Text activityName;
  i32 leftTime = 0;  // below 0: no countdown
  Markup activityDesc;
  i8 activityState = 0;  // ActivityState
  i8 round = 0;          // 0: it has no rounds
  i16 exp = 0;           // for the country
  i32 nextActivityTime = 0;
  Extra extraInfo;
  FIELDS(activityID, activityType, activityName, leftTime, activityDesc, activityState, round, exp,
         nextActivityTime, extraInfo)
};

// The player's own standing in an activity.
struct CharacterRankInfoData {
  // A text and not a number, so test whether it is empty rather than comparing it with 0.
  Text rankIndex;  // empty: not ranked
  i32 title = 0;
  List<BonusInfoData> rankBonuses;
  List<BonusInfoData> extraRankBonuses;
  i8 bonusReceived = 0;
  i8 hasExtraBonus = 0;
  Extra extraInfo;
  FIELDS(rankIndex, title, rankBonuses, extraRankBonuses, bonusReceived, hasExtraBonus, extraInfo)
};

// Holds no place in the ranking, only the country and its amount. A view has to take the place
// from the order of the list or from the amounts.
struct CountryRankInfoData {
  i16 country = 0;
  i32 amount = 0;
  Extra extraInfo;
  FIELDS(country, amount, extraInfo)
};

// How far a country is in clearing the barbarians' cities.
struct ActivityCleanRoundInfoData {
  i16 country = 0;
  i8 round = 0;
  i8 leftRound = 0;
  List<i32> leftCitys;
  Extra extraInfo;
  FIELDS(country, round, leftRound, leftCitys, extraInfo)
};

// The country is an i8 here, while ActivityCleanRoundInfoData and CountryRankInfoData have an i16.
// Keep the widths as they are when the records are handled alike.
struct GuardingRoundInfoData {
  List<i32> guardCityIds;
  i8 failed = 0;
  i8 country = 0;
  i8 round = 0;
  Extra extraInfo;
  FIELDS(guardCityIds, failed, country, round, extraInfo)
};

// A call to arms from an event. Its tokenID goes back to the server together with the chosen
// heroes. The alias below gives the second event the same record, so code written for one kind of
// token also takes the other.
struct BarbarianKingTokenInfoData {
  i32 tokenID = 0;
  // A span and not a point in time, so it holds from the moment the message arrives and has to be
  // counted down from there.
  i32 tokenLeftTimeInSeconds = 0;
  i32 bonus = 0;  // for each hero who is sent
  i32 cityID = 0;
  Text cityName;
  Extra extraInfo;
  FIELDS(tokenID, tokenLeftTimeInSeconds, bonus, cityID, cityName, extraInfo)
};

using HuangjinInsurrectionTokenInfoData = BarbarianKingTokenInfoData;

// Sent as a list, one entry for each target country, with a mark for whether its experience is at
// the maximum.
struct DiplomacyCountryData {
  i32 targetCountryId = 0;
  i8 isMaxExp = 0;
  Extra extraInfo;
  FIELDS(targetCountryId, isMaxExp, extraInfo)
};

namespace ActivityCGMessage {
// Provisional: no width of these requests is confirmed.
REQUEST(8784, CG_SHOW_PANEL, i32 activityID);
// Requests and replies share one run of numbers: 8786 asks for the list and 8787 brings it. A
// number that looks free in this block may be taken in the one below.
REQUEST(8786, CG_REQUEST_ACTIVITY_LIST);
REQUEST(8789, CG_SHOW_COUNTRY_INFO, i32 country);
REQUEST(8793, CG_SHOW_INVESTMENT);
REQUEST(8797, CG_INVESTMENT);
REQUEST(8800, CG_COUNTRY_UPGRADE);
REQUEST(8804, CG_SHOW_EXPEDITION_PANEL);
REQUEST(8812, CG_RECEIVE_BARBARIAN_KING_TOKEN, i32 tokenID, List<i32> heroIDs);
REQUEST(8813, CG_SHOW_DIPLOMACY_PANEL, i32 country);
REQUEST(8815, CG_DIPLOMACY_PURCHASE, i32 country, i32 currency);
REQUEST(8816, CG_START_BARBARIAN_DIPLOMACY, i32 country);
REQUEST(8819, CG_SHOW_BARBARIAN_TRIALL_PANEL);
// The same form as CG_RECEIVE_BARBARIAN_KING_TOKEN. The tokens of the two events come in separate
// lists, 8811 and 8824, so an id must go back by the request of its own event.
REQUEST(8823, CG_RECEIVE_HUANGJIN_INSURRECTION_TOKEN, i32 tokenID, List<i32> heroIDs);
}  // namespace ActivityCGMessage

namespace ActivityGCMessage {
// Head, own standing and the ranking of the countries: 8792, 8795 and 8822 have exactly this form
// too. 8791 differs by a cityNumber between the head and the standing, so it cannot be read as one
// of them.
REPLY(8785, GC_SHOW_INVADE_PANEL, ActivityDetailInfoData detail, CharacterRankInfoData rank,
      List<CountryRankInfoData> countryRanks, Extra extraInfo);
REPLY(8787, GC_ACTIVITY_LIST, List<ActivityInfoData> activities, Extra extraInfo);
// Brings a single activity and can arrive unasked, while the list above is the reply to a request.
REPLY(8788, GC_ACTIVITY_UPDATE, ActivityInfoData activity, Extra extraInfo);
REPLY(8790, GC_SHOW_COUNTRY_INFO, i16 country, i16 level, i16 maxLevel, i32 exp, i32 maxExp, i8 bonusReceived,
      i32 cd, Extra extraInfo);
REPLY(8791, GC_SHOW_EXPAND_TERRITORY_PANEL, ActivityDetailInfoData detail, i32 cityNumber,
      CharacterRankInfoData rank, List<CountryRankInfoData> countryRanks, Extra extraInfo);
REPLY(8792, GC_SHOW_KILLCOMPETITION_PANEL, ActivityDetailInfoData detail, CharacterRankInfoData rank,
      List<CountryRankInfoData> countryRanks, Extra extraInfo);
// Has one countryRank instead of a list, so there is no comparison between countries to show.
REPLY(8794, GC_SHOW_EXPEDITION_BARBARIAN, i32 cityID, Text cityName, i32 percent,
      ActivityDetailInfoData detail, CharacterRankInfoData rank, CountryRankInfoData countryRank,
      Extra extraInfo);
REPLY(8795, GC_SHOW_INVESTMENT_PANEL, ActivityDetailInfoData detail, CharacterRankInfoData rank,
      List<CountryRankInfoData> countryRanks, Extra extraInfo);
// The state of the investment itself, with its event and waiting time; GC_SHOW_INVESTMENT_PANEL
// holds the ranking. The rank is a number here, not a text as in CharacterRankInfoData.
REPLY(8796, GC_SHOW_INVESTMENT, i32 investmentTarget, i32 investmentAmount, i32 rankIndex, i32 investmentImg,
      i32 investmentConsume, i32 investmentCD, i32 maxCD, Text eventName, Markup eventDesc,
      i32 nextEventPeriod, i8 eventClose, i32 bonusExp, Extra extraInfo);
REPLY(8799, GC_CITY_ATK_DEF_INFOS, Text situation, i32 cityID, Text cityName, ActivityDetailInfoData detail,
      CharacterRankInfoData rank, Extra extraInfo);
REPLY(8801, GC_COUNTRY_ACTIVITY_INTRO, List<Text> groups, Markup description, Extra extraInfo);
REPLY(8802, GC_SHOW_CLEANBAR_PANEL, ActivityDetailInfoData detail, CharacterRankInfoData rank, Text title,
      List<ActivityCleanRoundInfoData> cleanRounds, Extra extraInfo);
// Renews just the two waiting times that GC_SHOW_INVESTMENT brought as investmentCD and maxCD, so
// the rest of that reply has to be kept.
REPLY(8803, GC_UPDATE_INVEST_CD, i32 investCD, i32 maxCD, Extra extraInfo);
// Provisional: the names in these three, which no view reads.
REPLY(8806, GC_SELF_COUNTRY_ACTIVITY_RANK, i32 activityID, i32 rank, Text rankText, i16 activityType,
      Extra extraInfo);
REPLY(8807, GC_GET_RANK_REWARD_SUCCESS, i32 activityID, Extra extraInfo);
REPLY(8808, GC_INVEST_EXP_BONUS, i32 exp, Extra extraInfo);
REPLY(8809, GC_ACTIVITY_STOP, i32 activityID, Extra extraInfo);
REPLY(8810, GC_SHOW_GUARDING_FRONTIER_PANEL, ActivityDetailInfoData detail, i16 activitySubType,
      CharacterRankInfoData rank, List<GuardingRoundInfoData> guardingRounds, i32 refreshBarCountdown,
      Text activityTips, Text activityRoundTitle, Extra extraInfo);
REPLY(8811, GC_BARBARIAN_KING_TOKEN_LIST, List<BarbarianKingTokenInfoData> tokens, Extra extraInfo);
// Two kinds of purchase are described, each with the experience it gives and a second amount for
// the player. Only the mount purchase comes with a cost.
REPLY(8814, GC_SHOW_DIPLOMACY_PANEL, i32 lvl, i32 percent, Markup desc, i32 icon, i32 cd,
      i32 mountPurchaseCost, i32 mountPurchaseExp, i32 mountPurchaseExp2Player, i32 infoPurchaseExp,
      i32 infoPurchaseExp2Player, i32 curCallBarbarianNpcTimes, i32 callBarbarianNpcTimes, i8 canPurchase,
      Extra extraInfo);
REPLY(8817, GC_DIPLOMACY_EXP_IS_MAX, List<DiplomacyCountryData> countries, Extra extraInfo);
// The same parts in the same order as GC_SHOW_EXPEDITION_BARBARIAN, with lvl put in front.
REPLY(8818, GC_SHOW_BARBARIAN_TRIALL, i32 lvl, i32 cityID, Text cityName, i32 percent,
      ActivityDetailInfoData detail, CharacterRankInfoData rank, CountryRankInfoData countryRank,
      Extra extraInfo);
// Has neither a head nor a standing, unlike GC_SHOW_BARBARIAN_TRIALL. A view gets only the level,
// a description and a waiting time from it.
REPLY(8820, GC_SHOW_PRE_BARBARIAN_TRIALL, i32 lvl, Markup triallDesc, i32 CD, Extra extraInfo);
REPLY(8822, GC_SHOW_HUANGJIN_INSURRECTION_PANEL, ActivityDetailInfoData detail, CharacterRankInfoData rank,
      List<CountryRankInfoData> countryRanks, Extra extraInfo);
REPLY(8824, GC_HUANGJIN_INSURRECTION_TOKEN_LIST, List<HuangjinInsurrectionTokenInfoData> tokens,
      Extra extraInfo);
// Provisional: the city's id stands before its name, as elsewhere. goalCityTime below 0: it is not held.
REPLY(8825, GC_SHOW_XIANGYANG_PANEL, Text situation, ActivityDetailInfoData detail,
      CharacterRankInfoData rank, i32 cityID, Text cityName, i32 goalCityTime, Extra extraInfo);
}  // namespace ActivityGCMessage

namespace ApplicationCMD {
using namespace ActivityGCMessage;
}  // namespace ApplicationCMD
}  // namespace game
