#pragma once
#include "game/component/kit.h"
#include "game/net/message/hero_data.h"

// How the views of heroes show the same things.
namespace game {

inline constexpr float HALF_WIDTH = 503, HALF_HEIGHT = 473;  // of a half-body picture

Text levelText(i32 level);                            // "LV.58"
PictureSource halfImageOf(const UserHeroData& hero);  // in the skin that he wears
void showName(GLabel* label, const Text& name, i32 quality);

// The hero that a window was opened with, else the first who fights; none when the player has nobody.
Ref<UserHeroData> heroOrFirst(Ref<UserHeroData> hero);

// A caption at the left of its place and a value at the right; gives the value.
GLabel* addValueLine(Parts* view, const Rect& at, Words caption);

}  // namespace game
