#pragma once
#include "game/net/family.h"

namespace game {

// One currency that the guards need.
struct GuardResourceModelData {
  i32 currencyType = 0;
  Long currencyValue;
  Long maxValue;
  i32 valuePerTime = 0;
  i32 countDown = 0;
  i32 cdLimit = 0;  // from this cooldown on nobody can donate
  Extra extraInfo;
  FIELDS(currencyType, currencyValue, maxValue, valuePerTime, countDown, cdLimit, extraInfo)
};

namespace GuardStage {
inline constexpr i32 GATHERING = 1, READY = 2;
}

namespace GuardCGMessage {
REQUEST(16778, CG_GUARD_PANEL);
// Provisional: the width, as in the answer.
REQUEST(16780, CG_GUARD_DONATE, i32 currencyType);
REQUEST(16781, CG_GUARD_SUMMON);
REQUEST(16782, CG_GUARD_ATTACK);
}  // namespace GuardCGMessage

namespace GuardGCMessage {
// Provisional: which number is which; only their widths are known.
// stage: GuardStage.
REPLY(16779, GC_GUARD_PANEL, i32 stage, i32 exp, List<GuardResourceModelData> resources, i32 currAttackTime,
      i32 maxAttackTime, i32 unused, Extra extraInfo);
REPLY(16783, GC_GUARD_LAUNCHER, i32 cityId, i32 countDown, Extra extraInfo);
}  // namespace GuardGCMessage

namespace ApplicationCMD {
using namespace GuardGCMessage;
}  // namespace ApplicationCMD
}  // namespace game
