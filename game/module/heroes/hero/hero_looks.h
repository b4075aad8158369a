#pragma once
#include "game/component/kit.h"
#include "game/net/message/hero_data.h"

// Shared by the views of heroes.
namespace game {

inline constexpr float HALF_WIDTH = 503, HALF_HEIGHT = 473;  // size of a half-length picture

Text levelText(i32 level);                            // "LV.58"
PictureSource halfImageOf(const UserHeroData& hero);  // with the skin that he wears
void showName(GLabel* label, const Text& name, i32 quality);

// Returns the hero, or the first fighting hero if it is null; null if the player has no heroes.
Ref<UserHeroData> heroOrFirst(Ref<UserHeroData> hero);

// Adds a caption on the left and a value on the right, and returns the value's label.
GLabel* addValueLine(Parts* view, const Rect& at, Words caption);

}  // namespace game
