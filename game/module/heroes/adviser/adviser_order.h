#pragma once
#include "game/net/message/ideaman.h"

namespace game {

// Those bound by fate first, then the one who serves; the first three stand as the server numbers them.
List<IdeamanMsgModelData> sortedAdvisers(List<IdeamanMsgModelData> advisers, i32 servingId);

}  // namespace game
