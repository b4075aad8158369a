#pragma once
#include "game/net/family.h"

namespace game {

namespace CrossCGMessage {

REQUEST(CG_CROSS_RECRUIT, Long heroUUID);

}  // namespace CrossCGMessage
}  // namespace game
