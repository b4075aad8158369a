#pragma once
#include "game/net/family.h"

namespace game {

namespace UnlockheroremindGCMessage {
// Provisional: the names are guesses from the widths; nobody reads the values.
REPLY(12495, GC_UNLOCK_HERO_PANEL_INFO, i32 heroId, Text heroName, i32 icon, Text desc, i32 progress,
      i32 goal, Extra extraInfo);
}  // namespace UnlockheroremindGCMessage

namespace ApplicationCMD {
using namespace UnlockheroremindGCMessage;
}
}  // namespace game
