#pragma once
#include "game/component/opening.h"
#include "game/constant/window_type.h"
#include "game/model/new_hero_model.h"

namespace game {

inline constexpr Opening<NewHero> NEW_HERO{WindowType::WINDOW_HAVE_HERO};

// Shows the pop-up for a new hero as soon as no battle or quest reward is open. Replaces a hero who is still
// waiting.
void tryShowNewHero(NewHero hero);

// True from the request of the pop-up until it closes, which continues the tutorial. An opening that was given
// up does not count, because nothing would follow it.
bool isNewHeroShown();

}  // namespace game
