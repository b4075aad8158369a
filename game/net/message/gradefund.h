#pragma once
#include "game/net/family.h"
#include "game/net/states.h"

namespace game {

struct GradeFundGearInfoMsgData {
  i32 gearId = 0;
  i32 level = 0;
  i32 gold = 0;
  i32 state = 0;  // RewardState
  Extra extraInfo;
  FIELDS(gearId, level, gold, state, extraInfo)
};

namespace FundState {
inline constexpr i32 ON_SALE = 1, BOUGHT = 2, ENDING = 3;
}

namespace GradefundCGMessage {
REQUEST(18792, CG_GET_GRADE_FUND_PANEL);
// Provisional: the width, as the answer carries this id.
REQUEST(18794, CG_GET_GRADE_FUND_REWARD, i32 gearId);
}  // namespace GradefundCGMessage

namespace GradefundGCMessage {
// state: FundState. An ending fund is bought, too.
REPLY(18793, GC_GET_GRADE_FUND_PANEL, i32 state, i32 diamonds, i32 leftTime, i32 level, Text detail,
      i32 fundPrice, List<GradeFundGearInfoMsgData> gears, Extra extraInfo);
}  // namespace GradefundGCMessage

namespace ApplicationCMD {
using namespace GradefundGCMessage;
}
}  // namespace game
