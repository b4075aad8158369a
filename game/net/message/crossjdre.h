#pragma once
#include "game/net/family.h"

namespace game {

// The player donates goods, or goes to the city and fights.
namespace JdReType {
inline constexpr i32 DONATIONS = 1, BATTLE = 2;
}

namespace JdReState {
inline constexpr i32 GOES_ON = 1;
}

// A random event on a city of the Jiuding map.
struct JdReMenuModelData {
  i32 cityId = 0;
  i32 eventType = 0;  // JdReType
  i32 state = 0;      // JdReState
  Extra extraInfo;
  FIELDS(cityId, eventType, state, extraInfo)
};

struct JdReDonateBonusModelData {
  i32 donateId = 0;
  List<BonusInfoData> costBonus;
  List<BonusInfoData> rewardBonuses;
  Extra extraInfo;
  FIELDS(donateId, costBonus, rewardBonuses, extraInfo)
};

namespace CrossjdreCGMessage {
// Provisional: as wide as in the war's other requests.
REQUEST(20753, CG_CROSS_JDRE_PANEL, i32 cityId);
REQUEST(20755, CG_CROSS_JDRE_DONATE, i32 cityId, i32 donateId);
}  // namespace CrossjdreCGMessage

namespace CrossjdreGCMessage {
// state: JdReState.
REPLY(20754, GC_CROSS_JDRE_DONATE_PANEL, i32 cityId, i32 maxDonateTime, i32 currDonateTime,
      i32 maxCharDonateTime, i32 currCharDonateTime, List<JdReDonateBonusModelData> donateBonuses, i32 state,
      i32 isUpdate, Extra extraInfo);
REPLY(20756, GC_CROSS_JDRE_MENUS, List<JdReMenuModelData> menus, Extra extraInfo);
REPLY(20757, GC_CROSS_JDRE_MENU_UPDATE, List<JdReMenuModelData> menus, Extra extraInfo);
}  // namespace CrossjdreGCMessage

namespace ApplicationCMD {
using namespace CrossjdreGCMessage;
}
}  // namespace game
