#pragma once
#include "game/net/family.h"

namespace game {

namespace DynastyCGMessage {

REQUEST(CG_DYNASTY_RECRUIT, Long heroUUID);

}  // namespace DynastyCGMessage
}  // namespace game
