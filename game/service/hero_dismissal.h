#pragma once
#include "engine/core/types.h"

namespace game {

// Dismisses a hero who is not fighting. For military heroes (type 1) the player must confirm.
void fireHero(engine::i32 heroType, engine::i32 heroID, const engine::Text& name);

}  // namespace game
