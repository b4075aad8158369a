/*
 * Carries a war between countries of different servers: entering its map, moving heroes, fighting
 * in cities, rankings, bonuses, official tokens and automatic fighting. Cities, troops and tokens
 * travel in the shared records WorldCityInfoData, BattleCityTroopInfoData and OfficialTokenData.
 * Requests are grouped in CrossCGMessage, while the replies are also made visible in
 * ApplicationCMD. Heroes are named in two ways, by an i32 id or by a Long UUID, and city ids are
 * i16 in some messages and i32 in others, so the declared width has to be checked for each
 * message.
 */
#pragma once
#include "game/net/family.h"
#include "game/net/message/official.h"
#include "game/net/message/world.h"

namespace game {

// Who meets whom in a round.
struct CrossVSDataData {
  // The suffixes pair the values: serverName1 with countryType1 is one side, serverName2 with
  // countryType2 the other.
  Text serverName1;
  i16 countryType1 = 0;
  Text serverName2;
  i16 countryType2 = 0;
  Extra extraInfo;
  FIELDS(serverName1, countryType1, serverName2, countryType2, extraInfo)
};

struct CrossCountryRankData {
  i32 rank = 0;
  i32 getCity = 0;
  i32 loseCity = 0;
  i32 killCount = 0;
  Text serverName;
  Text countryName;
  Extra extraInfo;
  FIELDS(rank, getCity, loseCity, killCount, serverName, countryName, extraInfo)
};

// Unlike CrossCountryRankData, a row has a group and a firstPerson but no counts of cities won and
// lost. Rows of the two kinds arrive in different replies, 10282 and 10280.
struct CrossStarRankData {
  i32 rank = 0;
  i32 group = 0;
  i32 killCount = 0;
  Text serverName;
  Text countryName;
  Text firstPerson;
  Extra extraInfo;
  FIELDS(rank, group, killCount, serverName, countryName, firstPerson, extraInfo)
};

struct CrossStarRewardBonusData {
  i32 rank = 0;
  List<BonusInfoData> bonus;
  Extra extraInfo;
  FIELDS(rank, bonus, extraInfo)
};

// Provisional.
namespace CountryPrize {
// Held as i8 like rewardState in reply 10302. The value 0 has no name here and equals neither
// constant.
inline constexpr i8 OWED = 1, TAKEN = 2;
}

namespace CrossCGMessage {
REQUEST(10258, CG_ENTER_CROSS_MAP);
REQUEST(10259, CG_EXIT_CROSS_MAP);
// The three movement requests name the hero by an i32 id, whereas the battle requests below take a
// Long UUID. One cannot be passed for the other.
REQUEST(10260, CG_CROSS_START_MOVE, i32 heroID, i16 targetCityID);
// Adds to 10260 the cities on the way, so the route is given by the sender. With 10260 the sender
// gives just the target.
REQUEST(10261, CG_CROSS_REQUEST_MOVE, i32 heroID, i16 targetCityID, List<i16> passByCities);
REQUEST(10262, CG_CROSS_STOP_MOVE, i32 heroID);
REQUEST(10263, CG_CROSS_VIEW_WORLD_BATTLE, i16 cityID);
REQUEST(10268, CG_CROSS_AFFIRM_ASSAULT_BATTLE, List<Long> heros, i32 cityId);
REQUEST(10269, CG_CROSS_AFFIRM_RETREAT_BATTLE, List<Long> heros, i32 cityId);
REQUEST(10270, CG_CROSS_CHOOSE_BATTLE, Long heroUUID, i8 actionType, i32 attackId);
REQUEST(10271, CG_CROSS_ENTER_BATTLEFIELD, Long heroUUID);
REQUEST(10272, CG_CROSS_HEROBATTLE_DETAILTIPS, i8 herolocation, Long heroUUID);
REQUEST(10273, CG_CROSS_PHANTOM_BATTLE, Long heroUUID);
REQUEST(10274, CG_CROSS_SINGLE_BATTLE, Long heroUUID);
REQUEST(10275, CG_CROSS_LEAVE_BATTLE);
REQUEST(10276, CG_CROSS_SPEED_RECRUIT, Long heroUUID);
REQUEST(10277, CG_CROSS_ENTER);
// Reply 10280 carries a rankType of the same width, which lets a view tell for which ranking an
// answer is meant. Request 10281 and reply 10282 work the same way.
REQUEST(10279, CG_CROSS_RANK_COUNTRY, i8 rankType);
REQUEST(10281, CG_CROSS_RANK_STAR, i8 rankType);
REQUEST(10283, CG_CROSS_BATTLE_BONUS);
REQUEST(10284, CG_CROSS_BATTLE_BONUS_RECEIVE);
REQUEST(10286, CG_CROSS_CITY_INFO);
REQUEST(10288, CG_CROSS_WORLD_INFO);
REQUEST(10291, CG_REQUEST_CROSS_WORLD_CITY_EXTRA_INFO, i16 cityID);
REQUEST(10296, CG_CROSS_RECRUIT, Long heroUUID);
REQUEST(10298, CG_CROSS_STOP_RECRUIT, Long heroUUID);
REQUEST(10300, CG_CROSS_REQUEST_PHANTOM_INFO);
REQUEST(10301, CG_CROSS_COUNTRY_BONUS);
REQUEST(10303, CG_CROSS_COUNTRY_BONUS_RECIEVE);
// Here heros is a list of i32, not the List<Long> that the assault and retreat requests take.
REQUEST(10304, CG_RECEIVE_CROSS_OFFICIAL_TOKEN, i32 tokenID, List<i32> heros);
REQUEST(10308, CG_PUBLISH_CROSS_OFFICIAL_TOKEN, i32 cityID);
REQUEST(10310, CG_REQUEST_CROSS_OFFICIAL_TOKEN);
REQUEST(10314, CG_CROSS_OPEN_EXPEDITION_TOKENS, i32 cityId);
REQUEST(10317, CG_CROSS_REQUEST_PERIOD);
REQUEST(10319, CG_CROSS_PHANTOM_BATTLE_NEW, Long heroUUID);
REQUEST(10320, CG_CROSS_STAR_REWARD);
REQUEST(10322, CG_CROSS_CHANGE_RATTAN_ARMOR, Long heroUUID);
// The V2 requests put the city of departure first and the destination last, with the heroes
// between them. Going from city 5 to city 8 is sent as 5, heros, 8. The older 10268 has the heroes
// first and a single city.
REQUEST(10323, CG_CROSS_AFFIRM_ASSAULT_BATTLE_V2, i32 fromCityId, List<Long> heros, i32 toCityId);
REQUEST(10324, CG_CROSS_AFFIRM_RETREAT_BATTLE_V2, i32 fromCityId, List<Long> heros, i32 toCityId);
// Extends the single UUID of 10273 and 10319 with useItemFirst, an i8 that follows it.
REQUEST(10325, CG_CROSS_PHANTOM_MULTY_BATTLE, Long heroUUID, i8 useItemFirst);
// The automatic pair takes the arguments of V2, but its ids run the other way round: retreat is
// 10326 and assault 10327, while in V2 assault (10323) comes before retreat (10324).
REQUEST(10326, CG_CROSS_AFFIRM_RETREAT_BATTLE_AUTO_V2, i32 fromCityId, List<Long> heros, i32 toCityId);
REQUEST(10327, CG_CROSS_AFFIRM_ASSAULT_BATTLE_AUTO_V2, i32 fromCityId, List<Long> heros, i32 toCityId);
// The goal city is an i32 and the heroes are i32 ids, as in the movement requests, not battle
// UUIDs.
REQUEST(11811, CG_CROSS_START_AUTO_HANGUP, i32 goalCityId, List<i32> heroIds, i8 useGold);
REQUEST(11812, CG_CROSS_OPEN_AUTO_HANGUP_PANEL_INFO);
REQUEST(11813, CG_CROSS_STOP_AUTO_HANGUP);
}  // namespace CrossCGMessage

namespace CrossGCMessage {
// Brings a single city. The list in 10264 comes with the capitals and the precondition as well, so
// a handler of this reply has to leave those values as they are.
REPLY(10267, GC_CROSS_WORLD_CITY_UPDATE, WorldCityInfoData cityInfo, Extra extraInfo);
REPLY(10278, GC_CROSS_DATA, Text groupName, Text roundName, Text roundTime, i32 startTime, i16 countryVsIndex,
      i16 countryIndex, List<CrossVSDataData> crossVSData, Extra extraInfo);
// The final count is sent as a value of its own beside the counts for country, title, single
// fights and occupation. The multiplier is a Text, so it has to be converted before any
// arithmetic.
REPLY(10285, GC_CROSS_BATTLE_BONUS, Text cityRate, i32 countryBonusCount, Markup title, i32 titleBonusCount,
      i32 singleCount, i32 singleBonusCount, i32 occupyCount, i32 occupyBonusCount, i32 finalBonusCount,
      Text bonusMulti, i32 leftBonusCount, i32 consumeGold, i32 bonusLimitTime, Extra extraInfo);
REPLY(10295, GC_NON_CROSS_BATTLE_BONUS, Extra extraInfo);
// Brings one whole token, and 10306 a list of them. Replies 10307 and 10311 give just a tokenID,
// so the receiver needs the token records it already has to show more than the number.
REPLY(10305, GC_NEW_CROSS_OFFICIAL_TOKEN, OfficialTokenData token, Extra extraInfo);
REPLY(10306, GC_CROSS_OFFICIAL_TOKEN_LIST, List<OfficialTokenData> tokens, Extra extraInfo);
REPLY(10318, GC_CROSS_REQUEST_PERIOD, i8 Period, Extra extraInfo);
REPLY(10321, GC_CROSS_STAR_REWARD, List<CrossStarRewardBonusData> rankList, Extra extraInfo);

// Provisional: the names from here on, after what the maps keep and the same messages of the home map.
REPLY(10264, GC_CROSS_CITY_UPDATE, List<WorldCityInfoData> cities, List<i32> capitals, i32 precondition,
      i32 preconditionTime, Extra extraInfo);
// Compared with request 10260, the city of departure stands between the hero and the target.
REPLY(10265, GC_CROSS_START_MOVE, i32 heroID, i16 fromCityID, i16 targetCityID, Extra extraInfo);
REPLY(10266, GC_CROSS_STOP_MOVE, i32 heroID, i16 cityID, Extra extraInfo);
REPLY(10280, GC_CROSS_RANK_COUNTRY, i8 rankType, Text title, List<CrossCountryRankData> ranks,
      Extra extraInfo);
REPLY(10282, GC_CROSS_RANK_STAR, i8 rankType, Text title, List<CrossStarRankData> ranks, Extra extraInfo);
REPLY(10287, GC_CROSS_CITY_INFO, Text cityName, i16 country, Text title, Text desc, Text attackerName,
      Text defenderName, List<BattleCityTroopInfoData> attackers, List<BattleCityTroopInfoData> defencers,
      Extra extraInfo);
// Four values for the own side are followed by the same four for the enemy. All eight are Text, so
// the compiler will not notice two that are swapped.
REPLY(10289, GC_CROSS_WORLD_INFO, Text ownName, Text ownCities, Text ownKills, Text ownBonus, Text enemyName,
      Text enemyCities, Text enemyKills, Text enemyBonus, Extra extraInfo);
REPLY(10292, GC_CROSS_WORLD_CITY_EXTRA_INFO, i16 cityID, List<BattleCityTroopInfoData> attackers,
      List<BattleCityTroopInfoData> defencers, Markup description1, Markup description2, i32 description3,
      Extra extraInfo);
REPLY(10293, GC_CROSS_ACTIVITY_STATUS, i8 activityOpen, i8 roundOpen, Extra extraInfo);
// Countries are i8 here and in 10302, but i16 in 10287 and in CrossVSDataData.
REPLY(10294, GC_CROSS_MAP_TOP_INFO, Text leftName, Text leftCities, Text rightName, Text rightCities,
      i8 leftCountry, i8 rightCountry, Text roundName, i32 leftTime, Extra extraInfo);
REPLY(10297, GC_CROSS_KILL_TITLE, i32 killCount, i32 title, Text rankIndex, Extra extraInfo);
REPLY(10299, GC_CROSS_PHANTOM_INFO, i32 phantomCount, i32 maxPhantomAmount, Extra extraInfo);
// rewardState: CountryPrize.
REPLY(10302, GC_CROSS_COUNTRY_BONUS, Text title, Text countryName, Text desc, i8 country, i32 rank,
      i8 rewardState, List<i32> bonusTypes, List<i32> bonusValues, Extra extraInfo);
REPLY(10307, GC_CROSS_OFFICIAL_TOKEN_EXPIRED, i32 tokenID, Extra extraInfo);
REPLY(10309, GC_CROSS_OFFICIAL_TOKEN_COUNT, i32 count, Extra extraInfo);
REPLY(10311, GC_CROSS_OFFICIAL_TOKEN, i32 tokenID, Extra extraInfo);
// Has no trailing Extra, unlike the other replies of this namespace. The cities come as one Text
// rather than a list.
REPLY(10312, GC_CROSS_SHOW_CITYS, Text citys);
REPLY(10313, GC_CROSS_EXPEDITION_TOKENS, i32 farArmyCount, Extra extraInfo);
REPLY(10315, GC_CROSS_EXPEDITION_HINT, i8 hintType, Text hint, Extra extraInfo);
REPLY(10316, GC_CROSS_EXPEDITION_SUCCESS, i8 isSuccess, Extra extraInfo);
}  // namespace CrossGCMessage

namespace ApplicationCMD {
using namespace CrossGCMessage;
}
}  // namespace game
