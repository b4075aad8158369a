#pragma once
#include "game/net/family.h"

namespace game {

// An offer: the assistant for some time.
struct AutoAssistData {
  i32 assistId = 0;
  i32 effectTime = 0;
  i32 price = 0;
  List<BonusInfoData> gifts;
  Extra extraInfo;
  FIELDS(assistId, effectTime, price, gifts, extraInfo)
};

struct AutoAttackCityData {
  i32 cityId = 0;
  Text cityName;
  Extra extraInfo;
  FIELDS(cityId, cityName, extraInfo)
};

namespace AutoassistCGMessage {
REQUEST(15930, CG_AUTO_ASSIST);
REQUEST(15934, CG_AUTO_ASSIST_BUY_PANEL);
// Provisional: ids take four bytes and switches one; the kind of exchange is as wide as in the panel.
REQUEST(15933, CG_AUTO_ASSIST_ATTACK, i8 on);
REQUEST(15935, CG_AUTO_ATTACK_CITY, i32 cityId, i8 goalCity);
REQUEST(15941, CG_AUTO_ATTACK_CITY_NEW, i32 cityId, i32 middleCityId, i8 goalCity);
REQUEST(15937, CG_AUTO_ASSIST_BLACK_MARKET, i8 on, i16 costType);
REQUEST(15938, CG_START_AUTO_ASSIST_HANGUP, i32 cityId, List<i32> heroIDs, i8 withGold);
}  // namespace AutoassistCGMessage

namespace AutoassistGCMessage {
// An endTime counts milliseconds since 1970; 0: the assistant is not bought.
REPLY(15931, GC_AUTO_ASSIST_BUY_PANEL, List<AutoAssistData> assists, Long endTime, Extra extraInfo);
REPLY(15932, GC_AUTO_ASSIST_FUNC_PANEL, List<AutoAttackCityData> attackCities, i8 autoAttack,
      i8 autoBlackMarket, i16 costType, Long endTime, Extra extraInfo);
REPLY(15936, GC_AUTO_ATTACK_CITY, i32 cityId, Extra extraInfo);
REPLY(15939, GC_AUTO_ATTACK_CITY_RESULT, i32 cityId, i8 goalCity, Extra extraInfo);
REPLY(15940, GC_AUTO_ASSIST_END, Extra extraInfo);
}  // namespace AutoassistGCMessage

namespace ApplicationCMD {
using namespace AutoassistGCMessage;
}
}  // namespace game
