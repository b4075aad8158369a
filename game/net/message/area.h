#pragma once
#include "game/net/family.h"

namespace game {

// Area types: 1 silver, 2 wood, 3 food, 4 soldiers, 5 steel, each with eight buildings; 20 is the lord's
// experience. Income modes: 1 to 4, 0 for none. Time modes: 1 for a day, 2 for seven, 3 for thirty.
struct AreaInfoData {
  i16 areaType = 0;
  i32 outputSpeed = 0;
  i8 unlock = 0;
  i16 incomeMode = 0;
  i16 incomeRate = 0;  // in percent
  i16 incomeTimeMode = 0;
  Extra extraInfo;
  FIELDS(areaType, outputSpeed, unlock, incomeMode, incomeRate, incomeTimeMode, extraInfo)
};

struct BuildingInfoData {
  i16 index = 0;  // in its area
  Text name;
  i16 level = 0;
  i32 modelImage = 0;
  i32 blueprintImage = 0;
  i32 constructTime = 0;
  i32 levelupSilverCost = 0;
  i32 levelupWoodCost = 0;
  i32 levelupTime = 0;
  i32 levelupLeftTime = 0;
  i8 canSpeedup = 0;
  i32 output = 0;
  i8 outputResourceMax = 0;
  Extra extraInfo;
  FIELDS(index, name, level, modelImage, blueprintImage, constructTime, levelupSilverCost, levelupWoodCost,
         levelupTime, levelupLeftTime, canSpeedup, output, outputResourceMax, extraInfo)
};

struct BuildingUpdateInfoData {
  i16 areaType = 0;
  i16 index = 0;
  i32 levelupLeftTime = 0;
  i8 canSpeedup = 0;
  i32 levelupSilverCost = 0;
  i32 levelupWoodCost = 0;
  i32 output = 0;
  i16 level = 0;
  Extra extraInfo;
  FIELDS(areaType, index, levelupLeftTime, canSpeedup, levelupSilverCost, levelupWoodCost, output, level,
         extraInfo)
};

struct BuildingUpdateUserData {
  i16 areaType = 0;
  i16 index = 0;
  i32 level = 0;
  Extra extraInfo;
  FIELDS(areaType, index, level, extraInfo)
};

struct BuildingUpgradeQueueInfoData {
  i16 slotIndex = 0;
  i8 busy = 0;
  i16 areaType = 0;
  i16 index = 0;
  i32 levelupTime = 0;
  i32 levelupLeftTime = 0;
  Text buildingName;
  Extra extraInfo;
  FIELDS(slotIndex, busy, areaType, index, levelupTime, levelupLeftTime, buildingName, extraInfo)
};

struct IncomeModeInfoData {
  i16 incomeMode = 0;
  i16 incomeRate = 0;
  List<i32> costs;  // one for each time mode
  Extra extraInfo;
  FIELDS(incomeMode, incomeRate, costs, extraInfo)
};

namespace AreaCGMessage {
// Provisional: the widths are those in which the server writes the same values in its answers.
REQUEST(5560, CG_ENTER_AREA, i16 areaType);
// That a building is named by these two numbers is provisional, too.
REQUEST(5561, CG_SPEEDUP_UPGRADE_BUILDING, i16 areaType, i16 buildingIndex);
REQUEST(5562, CG_QUICK_FINISH_BUILDING_UPGRADE, i16 areaType, i16 buildingIndex);
REQUEST(5563, CG_START_AUTO_UPGRADE, i16 areaType);
REQUEST(5564, CG_STOP_AUTO_UPGRADE);
REQUEST(5569, CG_GET_AREA_LIST);
REQUEST(5570, CG_REQUEST_UPGRADE_QUEUE);
REQUEST(5571, CG_REQUEST_INCOME_MODE_LIST, i16 areaType);
REQUEST(5572, CG_CHANGE_INCOME_MODE, i16 areaType, i16 incomeMode, i16 timeMode);
}  // namespace AreaCGMessage

namespace AreaGCMessage {
REPLY(5566, GC_AREA_LIST, List<AreaInfoData> areas, Extra extraInfo);
REPLY(5565, GC_AREA_BUILDING_LIST, i16 areaType, i32 outputSpeed, i16 incomeMode, i16 incomeRate,
      i16 incomeTimeMode, i32 incomeModeLeftTime, List<BuildingInfoData> buildings, Extra extraInfo);
REPLY(5575, GC_BUILDING_SPEEDUP, i16 areaType, i16 index, i32 levelupLeftTime, Extra extraInfo);
REPLY(5576, GC_BUILDING_ADD_CHARACTER_EXP, List<BuildingUpdateUserData> buildings, Extra extraInfo);
REPLY(5567, GC_BUILDING_INFO_UPDATE, List<BuildingUpdateInfoData> updateInfo, Extra extraInfo);
REPLY(5568, GC_BUILDING_UPGRADE_QUEUE, i32 autoLeft, List<BuildingUpgradeQueueInfoData> slots,
      Extra extraInfo);
REPLY(5574, GC_INCOME_MODE_LIST, List<IncomeModeInfoData> modes, i16 areaType, i16 incomeMode, i16 timeMode,
      i32 incomeModeLeftTime, Extra extraInfo);
REPLY(5573, GC_AREA_INCOME_MODE_UPDATE, i16 areaType, i16 incomeMode, i16 incomeRate, i16 timeMode,
      i32 incomeModeLeftTime, Extra extraInfo);
REPLY(5577, GC_AREA_END_TIPS, i8 unusedByte, Extra extraInfo);
}  // namespace AreaGCMessage

namespace ApplicationCMD {
using namespace AreaGCMessage;
}
}  // namespace game
