/*
 * Offers diamonds for recharging in steps, called gears. The panel reply lists the gears with
 * their price, yield and reward state beside the totals and the time left; a claim then names one
 * gear by its gearId.
 */
#pragma once
#include "game/net/family.h"
#include "game/net/states.h"

namespace game {

struct GearInfoMsgData {
  i32 gearId = 0;
  i32 rechargeGold = 0;
  i32 obtainDiamonds = 0;
  i32 state = 0;  // RewardState
  Extra extraInfo;
  FIELDS(gearId, rechargeGold, obtainDiamonds, state, extraInfo)
};

namespace EnjoydiamondsCGMessage {
REQUEST(18686, CG_GET_ENJOY_DIAMONDS_PANEL);
REQUEST(18688, CG_GET_ENJOY_DIAMONDS_REWARD, i32 gearId);
}  // namespace EnjoydiamondsCGMessage

namespace EnjoydiamondsGCMessage {
REPLY(18687, GC_GET_ENJOY_DIAMONDS_PANEL, i32 leftDiamonds, i32 rechargeNum, i32 leftTime,
      List<GearInfoMsgData> GearInfos, Extra extraInfo);
}  // namespace EnjoydiamondsGCMessage

namespace ApplicationCMD {
using namespace EnjoydiamondsGCMessage;
}
}  // namespace game
