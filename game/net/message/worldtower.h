#pragma once
#include "game/net/family.h"

namespace game {

namespace WorldtowerGCMessage {
// Provisional: the names, after what a city tells of its tower. Nobody reads them.
REPLY(12602, GC_WORLD_TOWER_RECOVER, i32 cityId, i32 towerId, i32 towerCountry, i32 towerAlive,
      i32 towerMaxAlive, i32 towerCD, Extra extraInfo);
}  // namespace WorldtowerGCMessage

namespace ApplicationCMD {
using namespace WorldtowerGCMessage;
}
}  // namespace game
