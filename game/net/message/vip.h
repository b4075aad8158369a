// The heroes and skins that only a VIP level gives.
#pragma once
#include "game/net/family.h"
#include "game/net/states.h"

namespace game {

namespace VipRewardType {
inline constexpr i32 HERO = 1, SKIN = 2;
}

namespace VipCGMessage {
// Provisional: the width of the level in all four, as the answer carries it.
REQUEST(17679, CG_CHONGZHI_EXTRA_HERO_DESC, i32 vipLevel);
REQUEST(17680, CG_CHONGZHI_EXTRA_PANEL, i32 vipLevel);
REQUEST(17681, CG_CHONGZHI_EXTRA_REQ_REWARD, i32 vipLevel);
REQUEST(17684, CG_CHONGZHI_EXTRA_ICON, i32 vipLevel);
}  // namespace VipCGMessage

namespace VipGCMessage {
REPLY(17682, GC_CHONGZHI_EXTRA_HERO_DESC, Markup armyType, Markup terrainTactical, Markup terrainTalent,
      Markup tactics, Markup heroTalent, Extra extraInfo);
// rewardType: VipRewardType. rewardState: RewardState.
REPLY(17683, GC_CHONGZHI_EXTRA_PANEL, i32 imageId, Text name, Text skinDesc, i32 strategy, i32 forceValue,
      i32 commanderValue, i32 rewardType, Text replaceReward, i32 rewardState, i32 activateLevel,
      Extra extraInfo);
// Provisional: the integers of these two have no names; these are what the privilege panel needs.
REPLY(17685, GC_CHONGZHI_EXTRA_ICON, i32 imageId, i32 rewardType, i32 rewardState, Extra extraInfo);
REPLY(17686, GC_VIP_REWARD_CAN_RECEIVE_TIP, i32 vipRewardState, i32 vipLevelCanReward, Extra extraInfo);
}  // namespace VipGCMessage

namespace ApplicationCMD {
using namespace VipGCMessage;
}
}  // namespace game
