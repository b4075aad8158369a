#pragma once
#include "game/net/family.h"

namespace game {

namespace ColonyStage {
inline constexpr i32 LAST = 4;
}

// A city whose fields are farmed.
struct ColonyCityMsgInfoData {
  i32 cityId = 0;
  Text cityName;
  Text situation;
  Text icon;
  i32 colonyStage = 0;  // ColonyStage
  i32 stageLeftTime = 0;
  Text fieldName;
  i32 produceType = 0;
  i32 produceValue = 0;
  i32 dispatchType = 0;
  i32 dispatchValue = 0;
  List<i32> laborOfCountry;  // Wei, Shu, Wu
  i32 labors = 0;            // the player's own
  i32 robbedLabors = 0;
  i8 country = 0;
  Extra extraInfo;  // "seasonInfo"
  FIELDS(cityId, cityName, situation, icon, colonyStage, stageLeftTime, fieldName, produceType, produceValue,
         dispatchType, dispatchValue, laborOfCountry, labors, robbedLabors, country, extraInfo)
};

namespace ColonyOperation {
inline constexpr i32 DISPATCH = 0, LABOUR = 1, HARVEST = 2, RAID = 3, BETWEEN_CYCLES = 5, NO_COLONY = 6;
}

namespace ColonyCGMessage {
REQUEST(12128, CG_COLONY_CITY);
// Provisional: the widths. operate: 0 the stage's own operation, 1 to 3 a raid on that country.
REQUEST(12125, CG_COLONY_PANEL, i32 cityId);
REQUEST(12127, CG_COLONY_OPERATE, i32 cityId, i32 operate);
}  // namespace ColonyCGMessage

namespace ColonyGCMessage {
REPLY(12124, GC_COLONY_CITY, List<ColonyCityMsgInfoData> colonyCities, Extra extraInfo);
// operateType: ColonyOperation.
REPLY(12126, GC_COLONY_PANEL, i32 freeLabor, i32 operateType, i32 operateState, i32 cd, i32 maxCD,
      Text nextRoundLeftTime, ColonyCityMsgInfoData colonyCity, List<Markup> colonyEvents, Extra extraInfo);
}  // namespace ColonyGCMessage

namespace ApplicationCMD {
using namespace ColonyGCMessage;
}  // namespace ApplicationCMD
}  // namespace game
