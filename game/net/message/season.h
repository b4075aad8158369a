/*
 * Declares the request for the season's explanation, the reply with its texts, and a reply that
 * carries the season's number.
 */
#pragma once
#include "game/net/family.h"

namespace game {

namespace SeasonCGMessage {
REQUEST(12708, CG_SHOW_SEASON_EXPLAIN_PANEL);
}
namespace SeasonGCMessage {
REPLY(12707, GC_PUSH_SEASON, i32 season, Extra extraInfo);
REPLY(12709, GC_SEASON_EXPLAIN_PANEL, List<Markup> texts, Extra extraInfo);
}  // namespace SeasonGCMessage
namespace ApplicationCMD {
using namespace SeasonGCMessage;
}
}  // namespace game
