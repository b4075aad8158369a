#pragma once
#include "realm/server/game_server.h"

namespace realm {

// The looks that heroes can wear; each is also the number of its pictures.
inline constexpr i32 GOLDEN_DRAGON = 22008, MOONLIGHT = 23014;
Text nameOfLook(const Session& player, i32 look);
Text gainOfLook(const Session& player);    // of any one, in words
bool giveLook(Session& player, i32 look);  // false when the lord has it

}  // namespace realm
