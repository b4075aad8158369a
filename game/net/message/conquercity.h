#pragma once
#include "game/net/family.h"

namespace game {

// A city that lies in ruins.
struct ConquerCityInfoOfMsgData {
  i32 cityId = 0;
  i32 leftTime = 0;  // seconds, from the arrival of the list
  i32 conquerMax = 0;
  i32 conquerCount = 0;
  i32 bootyLeft = 0;
  i8 country = 0;  // that holds the ruins
  Text ruinIcon;
  i8 preCountry = 0;  // that held the city
  Extra extraInfo;
  FIELDS(cityId, leftTime, conquerMax, conquerCount, bootyLeft, country, ruinIcon, preCountry, extraInfo)
};

struct CountryConquerInfoOfMsgData {
  i8 country = 0;
  i32 cityId = 0;
  Extra extraInfo;
  FIELDS(country, cityId, extraInfo)
};

// Ruins that hold booty for the player.
struct RuinInfoOfMsgData {
  i32 cityId = 0;
  Text cityName;
  i32 leftTime = 0;  // seconds
  Text conquerName;
  i32 conquerHairImg = 0;
  Text ruinIcon;
  Extra extraInfo;
  FIELDS(cityId, cityName, leftTime, conquerName, conquerHairImg, ruinIcon, extraInfo)
};

struct ConquerRoleInfoOfMsgData {
  Text name;
  i32 hairImg = 0;
  i32 level = 0;
  Extra extraInfo;
  FIELDS(name, hairImg, level, extraInfo)
};

namespace ConquercityCGMessage {
REQUEST(12972, CG_CONQUER_ON_BATTLE);
REQUEST(12973, CG_CONQUER_BOOTY);
REQUEST(12974, CG_CONQUER_ROLE_LIST, i32 cityId);
REQUEST(12975, CG_CONQUER_TOGETHER, i32 cityId);
REQUEST(12976, CG_CONQUER_REWARD, i32 cityId);
REQUEST(12982, CG_BROWSE_RUIN);
}  // namespace ConquercityCGMessage

namespace ConquercityGCMessage {
REPLY(12977, GC_SHOW_CONQUER_BUTTON, Extra extraInfo);
REPLY(12978, GC_CONQUER_CITY_STATE, List<ConquerCityInfoOfMsgData> cities,
      List<CountryConquerInfoOfMsgData> countryEntries, i8 isCross, Extra extraInfo);
REPLY(12979, GC_CONQUER_BOOTY_PANEL, List<RuinInfoOfMsgData> ruins, Extra extraInfo);
REPLY(12980, GC_CONQUER_ROLE_LIST, i32 cityId, List<ConquerRoleInfoOfMsgData> conquerors, i8 canConquer,
      Extra extraInfo);
REPLY(12981, GC_CONQUER_SUCCESS, i8 isConquer, Text prizeInfo, Extra extraInfo);
}  // namespace ConquercityGCMessage

namespace ApplicationCMD {
using namespace ConquercityGCMessage;
// To the open battle screen: whether the player can conquer the city that he fights for.
inline constexpr Action<bool> CONQUEST_OFFERED{"ApplicationCMD_CONQUEST_OFFERED"};
}  // namespace ApplicationCMD
}  // namespace game
