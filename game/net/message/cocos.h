#pragma once
#include "game/net/family.h"

namespace game {

namespace GuardState {
inline constexpr i32 COLLECTABLE = 1, COLLECTED = 2;
}

// Somebody who holds a reward in a resource raid.
struct RaidNPCInfo {
  i32 id = 0;
  Text name;
  Text icon;
  i32 count = 0;
  List<BonusInfoData> bonusInfos;
  i32 status = 0;  // GuardState
  Extra extraInfo;
  FIELDS(id, name, icon, count, bonusInfos, status, extraInfo)
};

namespace LevelUpGuide {
inline constexpr i32 MISSION = 1, FOG_BATTLE = 2, COUNTRY_BATTLE = 3;
}

struct LevelUpGuideData {
  i32 guideType = 0;  // LevelUpGuide
  i32 guideId = 0;
  Extra extraInfo;
  FIELDS(guideType, guideId, extraInfo)
};

namespace CocosCGMessage {
// Provisional: widths as in the answers.
REQUEST(14245, CG_RESOURCE_RAID_PANEL, i32 raidID);
REQUEST(14247, CG_RESOURCE_RAID_REWARD, i32 raidID, i32 id);
REQUEST(14253, CG_RESOURCE_RAID_TOTAL_REWARD, i32 raidID);
// Provisional: it has nothing to name.
REQUEST(14250, CG_LEVEL_UP_GUIDE);
}  // namespace CocosCGMessage

namespace CocosGCMessage {
REPLY(14246, GC_RESOURCE_RAID_PANEL, i32 raidID, List<RaidNPCInfo> raidNPCInfos, Extra extraInfo);
REPLY(14248, GC_RESOURCE_RAID_REWARD, i32 raidID, i32 rewardId, i32 status, Extra extraInfo);
REPLY(14252, GC_ONEKEY_RECRUIT, List<Text> heroIDs, Extra extraInfo);
// Provisional: the names in these two.
REPLY(14249, GC_FUN_TIPS, i32 funcID, i32 level, Text name, Text desc, Extra extraInfo);
REPLY(14251, GC_LEVEL_UP_GUIDE, i8 show, i32 chapterID, i32 raidID, List<LevelUpGuideData> guides,
      Extra extraInfo);
}  // namespace CocosGCMessage

namespace ApplicationCMD {
using namespace CocosGCMessage;
}  // namespace ApplicationCMD
}  // namespace game
