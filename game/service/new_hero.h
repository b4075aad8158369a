#pragma once
#include "game/component/opening.h"
#include "game/constant/window_type.h"
#include "game/model/new_hero_model.h"

namespace game {

inline constexpr Opening<NewHero> NEW_HERO{WindowType::WINDOW_HAVE_HERO};

// Shows the pop-up for a new hero as soon as no battle or quest reward is open. Replaces a hero who is still
// waiting.
void tryShowNewHero(NewHero hero);

}  // namespace game
