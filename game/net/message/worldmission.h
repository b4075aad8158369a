#pragma once
#include "game/net/family.h"

namespace game {

namespace WorldMissionState {
inline constexpr i32 LOCKED = 0, IN_PROGRESS = 1, CLAIMABLE = 2, CLAIMED = 3;
}

struct WmMenuMsgModelData {
  i32 id = 0;
  Text name;
  i32 icon = 0;
  i32 state = 0;  // WorldMissionState
  Extra extraInfo;
  FIELDS(id, name, icon, state, extraInfo)
};

// Provisional: in any other state the country holds the city.
namespace GoalCityState {
inline constexpr i32 NOT_HELD = 0;
}

struct WmGoalCityMsgModelData {
  i32 cityId = 0;
  Text name;
  i32 icon = 0;
  i32 state = 0;  // GoalCityState
  Extra extraInfo;
  FIELDS(cityId, name, icon, state, extraInfo)
};

namespace WorldmissionCGMessage {
// Provisional: both widths, as the answer carries this id. 0 leaves the choice to the server.
REQUEST(17997, CG_WORLD_MISSION_PANEL, i32 missionId);
REQUEST(17999, CG_WORLD_MISSION_REWARD, i32 missionId);
}  // namespace WorldmissionCGMessage

namespace WorldmissionGCMessage {
REPLY(17998, GC_WORLD_MISSION_PANEL, i32 missionId, i32 state, List<WmMenuMsgModelData> menu, Text name,
      Text desc, List<WmGoalCityMsgModelData> citys, List<BonusInfoData> rewards, Markup rewardDesc,
      Extra extraInfo);
}  // namespace WorldmissionGCMessage

namespace ApplicationCMD {
using namespace WorldmissionGCMessage;
}
}  // namespace game
