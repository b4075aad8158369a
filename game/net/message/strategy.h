// The list of guides to the game.
#pragma once
#include "game/net/family.h"

namespace game {

struct StrategyInfoData {
  Text id;
  i32 type = 0;
  Text title;
  Text url;  // the name of its page
  Extra extraInfo;
  FIELDS(id, type, title, url, extraInfo)
};

namespace StrategyCGMessage {
REQUEST(9484, CG_STRATEGY_LIST);
}  // namespace StrategyCGMessage

namespace StrategyGCMessage {
REPLY(9485, GC_STRATEGY_LIST, List<StrategyInfoData> strategies, Extra extraInfo);
}  // namespace StrategyGCMessage

namespace ApplicationCMD {
using namespace StrategyGCMessage;
}
}  // namespace game
