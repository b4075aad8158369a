#pragma once
#include "engine/core/types.h"

namespace game {

// Dismisses a hero who does not fight. For a military one (type 1) the player is asked first.
void fireHero(engine::i32 heroType, engine::i32 heroID);

}  // namespace game
