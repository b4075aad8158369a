#pragma once
#include "game/net/message/ideaman.h"

namespace game {

// Destined advisers first, then the current one; the first three keep the server's order.
List<IdeamanMsgModelData> sortedAdvisers(List<IdeamanMsgModelData> advisers, i32 servingId);

}  // namespace game
