#pragma once
#include "game/net/family.h"

namespace game {

namespace AreaOwner {
inline constexpr i32 NOBODYS = 1, PLAYERS = 2;
}

// A cell of the resource war's map.
struct ResourceAreaInfoData {
  i32 id = 0;
  i32 x = 0;
  i32 y = 0;
  i32 level = 0;
  i32 areaType = 0;
  i32 icon = 0;       // 101: the main area, two cells by two
  i32 ownerType = 0;  // AreaOwner
  i32 luckyStatu = 0;
  i32 serverId = 0;
  i16 country = 0;
  i16 battleStatus = 0;
  Extra extraInfo;
  FIELDS(id, x, y, level, areaType, icon, ownerType, luckyStatu, serverId, country, battleStatus, extraInfo)
};

// A member of the war team, or without an id an empty slot.
struct TeamMemberInfoData {
  Long id;
  i32 statu = 0;
  i32 icon = 0;
  i32 level = 0;
  Text name;
  i32 areaID = 0;  // 0: on none
  Text areaName;
  i8 isCanExploit = 0;
  Long canExploitTime;
  i32 index = 0;
  Extra extraInfo;
  FIELDS(id, statu, icon, level, name, areaID, areaName, isCanExploit, canExploitTime, index, extraInfo)
};

struct ResourcePointInfoData {
  Text pointName;
  i32 areaType = 0;
  i32 luckStatu = 0;
  Long luckLeftTime;
  Long avoidAttackCD;  // milliseconds
  List<BonusInfoData> outPutBonus;
  List<BonusInfoData> dailyDefenceBonus;
  i32 owerType = 0;  // AreaOwner
  Text defenceSoilder;
  i32 country = 0;
  i32 serverID = 0;
  i32 defenceBonusPercent = 0;
  i32 minPercent = 0;
  Extra extraInfo;
  FIELDS(pointName, areaType, luckStatu, luckLeftTime, avoidAttackCD, outPutBonus, dailyDefenceBonus,
         owerType, defenceSoilder, country, serverID, defenceBonusPercent, minPercent, extraInfo)
};

// An official who can join the war team.
struct CrossResourceOfficalRankInfoData {
  Long id;
  i16 rank = 0;
  i16 level = 0;
  Text playerName;
  i16 grade = 0;
  i32 officialType = 0;
  i32 icon = 0;
  Extra extraInfo;
  FIELDS(id, rank, level, playerName, grade, officialType, icon, extraInfo)
};

// Any other reward is treated as the daily one.
namespace ResourceReward {
inline constexpr i32 DAILY = 1, ONE_MINE = 2, ALL_MINES = 3;
}

namespace ResourceWarState {
inline constexpr i32 PREPARATION = 1, WAR = 2;
}

namespace CrossresourceCGMessage {
REQUEST(13343, CG_CROSS_REQ_RESOURCE_PANEL);
REQUEST(13350, CG_CROSS_RESOURCE_REQ_BATTLE_INFO_PANEL);
REQUEST(13351, CG_CROSS_RESOURCE_REQ_DAILY_BONUS_PANEL);
REQUEST(13356, CG_CROSS_RESOURCE_REQ_DAILY_BONUS);
REQUEST(13364, CG_CROSS_RESOURCE_LEAVE_BATTLE);
REQUEST(13366, CG_CROSS_RESOURCE_CHOOSE_BATTLE, Long heroUUID, i8 actionType, i32 attackId);
REQUEST(13369, CG_CROSS_RESOURCE_EXTRACT_INFO);
REQUEST(13371, CG_CROSS_RESOURCE_REQ_ALL_EXPLOIT_BONUS);
REQUEST(13372, CG_CROSS_RESOURCE_REQ_ALL_EXPLOIT_BONUS_PANEL);
REQUEST(13373, CG_CROSS_RESOURCE_CHANGE_RATTAN_ARMOR, Long heroUUID);
// Provisional: areas as wide as in the records, a mine by the member who works it, and the panels without a
// body.
REQUEST(13345, CG_CROSS_RESOURCE_REQ_POINT_INFO, i32 areaId);
REQUEST(13358, CG_CROSS_RESOURCE_BATTLE, i32 areaId, i32 battleType);
REQUEST(13352, CG_CROSS_RESOURCE_REQ_EXPLOIT_BONUS_PANEL, Long mineId);
REQUEST(13357, CG_CROSS_RESOURCE_REQ_EXPLOIT_BONUS, Long mineId);
REQUEST(13347, CG_CROSS_REQ_ADJUEST_TEAM_PANEL);
REQUEST(13367, CG_CROSS_RESOURCE_CENTER_AREA_INFO);
}  // namespace CrossresourceCGMessage

namespace CrossresourceGCMessage {
REPLY(13346, GC_CROSS_RESOURCE_POINT_INFO, i32 areaId, ResourcePointInfoData point, Extra extraInfo);
// panelType: ResourceReward.
REPLY(13353, GC_CROSS_RESOURCE_DEBONUS_PANEL, i32 panelType, i32 cost, List<BonusInfoData> bonuses,
      Extra extraInfo);
REPLY(13355, GC_CROSS_RESOURCE_BATTLE_INFO, Markup headline, List<Text> lines, Extra extraInfo);
REPLY(13359, GC_SYNC_TEAM_MEMBER_INFO, List<TeamMemberInfoData> members, Extra extraInfo);
REPLY(13370, GC_SYNC_ALL_TEAM_MEMBER_INFO, List<TeamMemberInfoData> members, Extra extraInfo);
REPLY(13360, GC_SYNC_CROSS_RESOURCE_AREAS_INFO, List<ResourceAreaInfoData> areas, Extra extraInfo);
// The countdown is in milliseconds.
REPLY(13362, GC_SYNC_CROSS_RESOURCE_DAILY_REWARD, i8 canReceive, Long countdown, Extra extraInfo);
REPLY(13363, GC_SYNC_CROSS_RESOURCE_BATTLE_INFO, Text line);

// Provisional: the names of the loose numbers from here on, after what the war's model keeps. Times are
// milliseconds.
REPLY(13344, GC_CROSS_RESOURCE_MAP_INFO, i32 areaNum, i8 isOpen, List<ResourceAreaInfoData> areas,
      Extra extraInfo);
REPLY(13348, GC_CROSS_ADJUEST_TEAM_PANEL, i32 battleCount, List<TeamMemberInfoData> members,
      List<CrossResourceOfficalRankInfoData> officials, Extra extraInfo);
REPLY(13354, GC_CROSS_RESOURCE_EXTRACT_INFO, Long leftTime, i8 showsBattles, i32 battlesLeft, i8 showsPercent,
      i32 percent, i8 canReceiveDaily, Long dailyCountdown, i8 isProtected, Long protectionTime,
      i32 minPercent, List<TeamMemberInfoData> members, i32 serverId, i16 country, i32 state, i32 headerIndex,
      Extra extraInfo);
// state: ResourceWarState.
REPLY(13361, GC_SYNC_CROSS_RESOURCE_STATE, Long startTime, i32 state, Long leftTime, Extra extraInfo);
REPLY(13368, GC_CROSS_RESOURCE_CENTER_AREA_INFO, i32 areaId, Long leftTime, i32 serverId, i32 country,
      Text name, Text desc, Long avoidAttackCD, i32 luckStatu, i32 ownerType, Extra extraInfo);
}  // namespace CrossresourceGCMessage

namespace ApplicationCMD {
using namespace CrossresourceGCMessage;
}
}  // namespace game
