#pragma once
#include "game/net/family.h"

namespace game {

// Only who holds the city sees it. With any other number everybody does.
namespace BuffVisibility {
inline constexpr i8 BY_HOLDER = 2;
}

// A stratagem or another boon that lies on a city.
struct BuffInfoData {
  i32 buffTmplId = 0;
  Text name;
  i32 icon = 0;
  Text desc;
  i32 leftTime = 0;  // seconds
  i8 visible = 0;    // BuffVisibility
  Extra extraInfo;
  FIELDS(buffTmplId, name, icon, desc, leftTime, visible, extraInfo)
};

// What the server knows of a city, on every map.
struct WorldCityInfoData {
  i16 cityID = 0;
  i8 initCountry = 0;  // who held it when the map began
  i8 country = 0;
  i8 unlocked = 0;  // above 0: open to the player
  i8 fighting = 0;
  List<BuffInfoData> buffs;
  Extra extraInfo;
  FIELDS(cityID, initCountry, country, unlocked, fighting, buffs, extraInfo)
};

struct WorldFogInfoData {
  i16 fogID = 0;
  i16 fogCityID = 0;
  i8 unlocked = 0;  // 0: the fog still lies there
  i16 dropType = 0;
  i16 percentage = 0;
  i32 raidTemplateID = 0;
  Extra extraInfo;
  FIELDS(fogID, fogCityID, unlocked, dropType, percentage, raidTemplateID, extraInfo)
};

struct WorldChestInfoData {
  i16 chestID = 0;
  i8 visible = 0;
  Extra extraInfo;
  FIELDS(chestID, visible, extraInfo)
};

// The troops of one country in a city.
struct BattleCityTroopInfoData {
  i16 country = 0;
  i32 heros = 0;
  Extra extraInfo;
  FIELDS(country, heros, extraInfo)
};

// A timed one ends with its countdown.
namespace SentimentEvent {
inline constexpr i32 NEEDS_A_HERO = 1, TIMED = 2;
}

struct PeopleSentimentCityInfoData {
  i32 eventType = 0;  // SentimentEvent
  i32 cityId = 0;
  i32 countDown = 0;  // seconds
  i32 rewardState = 0;
  Extra extraInfo;
  FIELDS(eventType, cityId, countDown, rewardState, extraInfo)
};

struct ProvisionInfoData {
  i16 section = 0;  // the hour of the period
  i16 multiple = 0;
  Text situation;
  i32 output = 0;
  Text technologyName;
  Text cityName;
  i8 isCityUnlocked = 0;
  List<BonusInfoData> bonuses;
  i32 leftGetBonusTime = 0;  // seconds
  i16 leftProvisions = 0;
  Extra extraInfo;
  FIELDS(section, multiple, situation, output, technologyName, cityName, isCityUnlocked, bonuses,
         leftGetBonusTime, leftProvisions, extraInfo)
};

struct HeroMoveInfoData {
  i32 heroID = 0;
  List<i16> pathes;  // the cities of the road
  i16 movingTimeEllapsed = 0;
  Extra extraInfo;
  FIELDS(heroID, pathes, movingTimeEllapsed, extraInfo)
};

struct AlianceExpNoticeData {
  i32 atkCountryId = 0;
  i32 defCountryId = 0;
  Text expNotice;
  Text expNoticeColor;
  Extra extraInfo;
  FIELDS(atkCountryId, defCountryId, expNotice, expNoticeColor, extraInfo)
};

// At the end of the countdown the ghost soldiers come; in a higher state they leave.
namespace GhostState {
inline constexpr i32 COMING = 1;
}

// What the countries at the borders agreed upon: the weak ones are allied, or the strong ones contend.
namespace AllianceType {
inline constexpr i8 WEAK_ALLY = 1, STRONG_CONTEND = 2;
}

namespace HangupType {
inline constexpr i8 ATTACK = 1, DEFENCE = 2;
}

namespace HangupState {
inline constexpr i8 RUNNING = 1, STOPPED = 2, ASSISTANT_RUNNING = 3, ASSISTANT_STOPPED = 4;
}

namespace WorldCGMessage {
REQUEST(6960, CG_ENTER_WORLD);
REQUEST(6976, CG_WORLD_CITY_INFO);
REQUEST(6971, CG_REQUEST_PROVISION);
REQUEST(6970, CG_GET_PROVISION_BONUS);
REQUEST(6986, CG_GET_ALL_PROVISION_BONUS);
REQUEST(11809, CG_OPEN_AUTO_HANGUP_PANEL_INFO);
REQUEST(11810, CG_STOP_AUTO_HANGUP);
// Provisional: as wide as in the same requests of the other maps.
REQUEST(6961, CG_START_MOVE, i32 heroID, i16 targetCityID);
REQUEST(6968, CG_REQUEST_MOVE, i32 heroID, i16 targetCityID, List<i16> passByCities);
REQUEST(6980, CG_REQUEST_MOVE_ONE, i32 heroID, i16 targetCityID, List<i16> passByCities);  // masked
REQUEST(6981, CG_REQUEST_MOVE_TWO, i32 heroID, i16 targetCityID, List<i16> passByCities);  // masked
REQUEST(1927, CG_STOP_MOVE, i32 heroID);
REQUEST(6973, CG_REQUEST_WORLD_CITY_EXTRA_INFO, i16 cityID);
REQUEST(6975, CG_VIEW_WORLD_BATTLE, i16 cityID);
REQUEST(11806, CG_START_AUTO_HANGUP, i32 goalCityId, List<i32> heroIds, i8 useGold);
// Provisional: as wide as the server writes these ids in this family.
REQUEST(6969, CG_REQUEST_FOG_BATTLE_INFO, i16 fogID);
REQUEST(6978, CG_GUARDS_REFRESH_TIME, i16 cityID);
}  // namespace WorldCGMessage

namespace WorldGCMessage {
// Provisional: the four numbers and the last list are named after what the map keeps and nothing else fills.
REPLY(6963, GC_WORLD_CITY_INFO_UPDATE, List<WorldCityInfoData> cities, List<WorldFogInfoData> fogs,
      List<WorldChestInfoData> chests, i32 totalOutput, i16 militarySupply, i16 maxMilitarySupply,
      i32 totalKilled, List<i32> capitals, Extra extraInfo);
REPLY(6964, GC_WORLD_MOVING_HERO_LIST, List<HeroMoveInfoData> moves, Extra extraInfo);
REPLY(6982, GC_MOVE_MASK, i16 moveMaskMode, i16 moveMaskA, i16 moveMaskB, Extra extraInfo);
// Provisional: the names, which follow the requests.
REPLY(6962, GC_START_MOVE, i32 heroID, i16 fromCityID, i16 targetCityID, i16 seconds, Extra extraInfo);
REPLY(1926, GC_STOP_MOVE, i32 heroID, i16 cityID, Extra extraInfo);
REPLY(6967, GC_WORLD_FOG_UPDATE, i16 fogID, i8 unlocked, i16 percentage, Extra extraInfo);
REPLY(6966, GC_WORLD_CITY_UPDATE, WorldCityInfoData cityInfo, Extra extraInfo);
REPLY(6965, GC_WORLD_CHEST_UPDATE, i16 chestID, i8 visible, Extra extraInfo);
REPLY(6972, GC_PROVISION_INFO, ProvisionInfoData provision, Extra extraInfo);
REPLY(6974, GC_WORLD_CITY_EXTRA_INFO, i16 cityID, i32 output, List<BattleCityTroopInfoData> attackers,
      List<BattleCityTroopInfoData> defencers, Extra extraInfo);
// Provisional: the names, which nobody reads.
REPLY(6977, GC_WORLD_CITY_INFO, i32 weiCities, i32 shuCities, i32 wuCities, i32 weiOutput, i32 shuOutput,
      i32 wuOutput, Extra extraInfo);
// allianceType, here and below: AllianceType.
REPLY(6984, GC_ALLIANCE_INFO, Text desc, i8 allianceType, Extra extraInfo);
REPLY(6979, GC_GUARDS_REFRESH_TIME, i16 countryLevel, i32 timeLeft, Extra extraInfo);
REPLY(6990, GC_ALLIANCE_NOTICE, i8 allianceType, List<i32> weakCountries, List<i32> strongCountries,
      List<AlianceExpNoticeData> expNotice, Text reason, Text atkNotice, Extra extraInfo);
REPLY(6985, GC_COUNTRY_HELP_DESC, List<Markup> desc, Extra extraInfo);
// Provisional: which value is which, and that extraInfo holds "assistTime" and "wangchao".
// hangUptype: HangupType.
REPLY(11807, GC_AUTO_HANGUP_PANEL_INFO, i32 goalCityId, i8 hangUptype, i8 cross, i32 leftSec,
      List<i32> heroIds, Text killCount, i32 exp, i8 isAutoAssist, Extra extraInfo);
// Provisional: the second byte tells the cross-server map, "wangchao" in extraInfo the dynasty map.
// state: HangupState.
REPLY(11808, GC_HANGUP_STATE, i8 state, i8 cross, Extra extraInfo);
// Provisional: the order of the two numbers, in both.
// state: GhostState.
REPLY(6987, GC_YIN_BING_JIE_DAO_CITY_STATE, i32 state, List<i32> cityIds, i32 time, Extra extraInfo);
REPLY(6988, GC_HAN_STOREHOUSE_CITY_STATE, i32 cityId, i32 countDown, Extra extraInfo);
REPLY(17951, GC_PEOPLE_SENTIMENT_CITY_STATE, List<PeopleSentimentCityInfoData> events, Extra extraInfo);
}  // namespace WorldGCMessage

namespace ApplicationCMD {
using namespace WorldGCMessage;
}
}  // namespace game
