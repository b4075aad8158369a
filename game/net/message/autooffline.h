#pragma once
#include "game/net/message/autoassist.h"

namespace game {

namespace AutoofflineCGMessage {
REQUEST(16566, CG_AUTO_OFFLINE_PANEL);
REQUEST(16570, CG_AUTO_OFFLINE_RESOURCE_RESTORE);
// Provisional: as wide as the same values in the answers.
REQUEST(16568, CG_AUTO_OFFLINE_ATTACK, i8 on);
REQUEST(16569, CG_AUTO_OFFLINE_RESOURCE_SET, Text food, i32 specialToken);
REQUEST(16572, CG_AUTO_OFFLINE_ATTACK_CITY, i32 cityId, i8 flag, List<i32> path);
}  // namespace AutoofflineCGMessage

namespace AutoofflineGCMessage {
REPLY(16567, GC_AUTO_OFFLINE_PANEL, List<AutoAttackCityData> attackCities, i8 offOn, Text food,
      i32 specialToken, Long endTime, i32 time, Extra extraInfo);
// Provisional: each cost comes before its stock, as the report shows them.
REPLY(16571, GC_AUTO_OFFLINE_REPORT, i32 time, Text kill, Text exp, Text costFood, Text food,
      i32 costSpecialToken, i32 specialToken, Extra extraInfo);
REPLY(16573, GC_AUTO_OFFLINE_ATTACK_CITY_RESULT, i32 cityId, i8 flag, Extra extraInfo);
}  // namespace AutoofflineGCMessage

namespace ApplicationCMD {
using namespace AutoofflineGCMessage;
}
}  // namespace game
