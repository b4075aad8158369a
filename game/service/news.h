#pragma once
#include "game/component/words.h"

namespace game {

// Shows news about the lord, with markup. During a battle it is postponed until the player has left it,
// because it would cover the result.
void tellNews(Text news);

}  // namespace game
