#pragma once
#include "game/component/opening.h"
#include "game/constant/window_type.h"
#include "game/model/new_hero_model.h"

namespace game {

inline constexpr Opening<NewHero> NEW_HERO{WindowType::WINDOW_HAVE_HERO};

// Announces the hero as soon as neither a battle nor the reward of a quest is in the way. He takes the place
// of one who still waits.
void tryShowNewHero(NewHero hero);

}  // namespace game
