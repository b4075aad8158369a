// Bags that are on sale for a while when a level is reached.
#pragma once
#include "game/net/family.h"

namespace game {

struct LimitBonusBagBriefData {
  i32 bagID = 0;
  i32 bagLvl = 0;
  i32 cost = 0;
  i32 lastTime = 0;
  Extra extraInfo;
  FIELDS(bagID, bagLvl, cost, lastTime, extraInfo)
};

struct LimitBonusBagData {
  i32 bagID = 0;
  i32 bagLvl = 0;
  i32 cost = 0;
  i32 lastTime = 0;
  List<BonusInfoData> bonus;
  Extra extraInfo;
  FIELDS(bagID, bagLvl, cost, lastTime, bonus, extraInfo)
};

namespace LvllimitsaleCGMessage {
// Provisional: the width, as the answers carry this id.
REQUEST(11755, CG_GET_LIMIT_SALE_BAG_DELTAIL, i32 bagID);
REQUEST(11756, CG_SHOW_LIMIT_SALE_BAG_PANEL);
}  // namespace LvllimitsaleCGMessage

namespace LvllimitsaleGCMessage {
REPLY(11753, GC_LIMIT_SALE_PANEL, List<LimitBonusBagBriefData> bags, Extra extraInfo);
REPLY(11754, GC_LIMIT_SALE_BAG_DELTAIL, LimitBonusBagData bag, Extra extraInfo);
REPLY(11757, GC_BUY_LIMIT_SALE_BAG_SUCCESS, i32 bagId, i32 bagNum, Extra extraInfo);
}  // namespace LvllimitsaleGCMessage

namespace ApplicationCMD {
using namespace LvllimitsaleGCMessage;
}
}  // namespace game
