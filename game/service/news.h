#pragma once
#include "game/component/words.h"

namespace game {

// Good news of the lord himself, with markup. What comes during a battle is told when he has left it: until
// then it would cover the result.
void tellNews(Text news);

}  // namespace game
