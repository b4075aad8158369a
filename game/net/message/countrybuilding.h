#pragma once
#include "game/net/family.h"

namespace game {

// A kind of building that can be started.
struct CountryBuildingInfoData {
  Text buildingType;  // such as "FORTRESS"
  i32 level = 0;
  i32 leftTime = 0;  // until it can be started
  Extra extraInfo;
  FIELDS(buildingType, level, leftTime, extraInfo)
};

struct BuildingDonateInfoData {
  List<BonusInfoData> bonusInfo;
  i32 maxDonate = 0;
  i32 curDonate = 0;
  i32 leftTime = 0;  // of the cooldown
  i32 maxCd = 0;
  Extra extraInfo;
  FIELDS(bonusInfo, maxDonate, curDonate, leftTime, maxCd, extraInfo)
};

// A building on the map.
struct CountryBuildingStateInfoData {
  i32 cityId = 0;
  Text buildingState;  // "BUILD_SUCCESS", "BUILDING_DISAPPEARED" or a stage before
  i32 progress = 0;
  Text buildingType;
  i32 leftTime = 0;
  Extra extraInfo;
  FIELDS(cityId, buildingState, progress, buildingType, leftTime, extraInfo)
};

namespace CountrybuildingCGMessage {
// Provisional: no width is confirmed; a donation names its track's currency, a blast nothing.
REQUEST(15018, CG_COUNTRY_BUILDING_PANEL, i32 cityId);
REQUEST(15020, CG_COUNTRY_BUILDING_START, i32 cityId, Text buildingType);
REQUEST(15021, CG_COUNTRY_BUILDING_DONATE_PANEL);
REQUEST(15023, CG_COUNTRY_BUILDING_DONATE, i32 bonusType);
REQUEST(15024, CG_COUNTRY_BUILDING_EXPLODE);
}  // namespace CountrybuildingCGMessage

namespace CountrybuildingGCMessage {
REPLY(15019, GC_COUNTRY_BUILDING_PANEL, i32 cityId, List<CountryBuildingInfoData> buildings, Extra extraInfo);
REPLY(15022, GC_COUNTRY_BUILDING_DONATE_PANEL, Text buildingType,
      List<BuildingDonateInfoData> buildingDonateInfoes, BonusInfoData donateBonusInfo, Extra extraInfo);
REPLY(15025, GC_COUNTRY_BUILDING_STATE, List<CountryBuildingStateInfoData> states, Extra extraInfo);
REPLY(15026, GC_SHOW_EXPLODE_BUTTON, Extra extraInfo);
// Provisional: the names in these two.
REPLY(15027, GC_COUNTRY_BUILDING_EXPLODE, i32 attackRows, i32 defenceRows, Extra extraInfo);
REPLY(17414, GC_SHOW_POWERFUL_CALL_PHANTOM_BUTTON, i32 cost, Extra extraInfo);
}  // namespace CountrybuildingGCMessage

namespace ApplicationCMD {
using namespace CountrybuildingGCMessage;
}  // namespace ApplicationCMD
}  // namespace game
