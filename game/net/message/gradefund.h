#pragma once
#include "game/net/family.h"

namespace game {

struct GradeFundGearInfoMsgData {
  i32 gearId = 0;
  i32 level = 0;
  i32 gold = 0;
  i32 state = 0;  // 0 ahead, 1 claimable, 2 claimed
  Extra extraInfo;
  FIELDS(gearId, level, gold, state, extraInfo)
};

namespace GradefundCGMessage {
REQUEST(18792, CG_GET_GRADE_FUND_PANEL);
// Provisional: the width, as the answer carries this id.
REQUEST(18794, CG_GET_GRADE_FUND_REWARD, i32 gearId);
}  // namespace GradefundCGMessage

namespace GradefundGCMessage {
// state: 1 on sale, 2 bought, 3 bought and ending.
REPLY(18793, GC_GET_GRADE_FUND_PANEL, i32 state, i32 diamonds, i32 leftTime, i32 level, Text detail,
      i32 fundPrice, List<GradeFundGearInfoMsgData> gears, Extra extraInfo);
}  // namespace GradefundGCMessage

namespace ApplicationCMD {
using namespace GradefundGCMessage;
}
}  // namespace game
