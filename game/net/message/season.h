#pragma once
#include "game/net/family.h"

namespace game {

namespace SeasonCGMessage {
REQUEST(CG_SHOW_SEASON_EXPLAIN_PANEL);
}
namespace SeasonGCMessage {
REPLY(GC_PUSH_SEASON, i32 season, Extra extraInfo);
REPLY(GC_SEASON_EXPLAIN_PANEL, List<Markup> texts, Extra extraInfo);
}  // namespace SeasonGCMessage
namespace ApplicationCMD {
using namespace SeasonGCMessage;
}
}  // namespace game
