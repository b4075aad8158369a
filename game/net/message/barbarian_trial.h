#pragma once
#include "game/net/message/activity.h"

namespace game::ActivityCGMessage {

// Provisional: that it carries nothing.
REQUEST(8821, CG_START_BARBARIAN_TRIALL);

}  // namespace game::ActivityCGMessage
