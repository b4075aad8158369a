#pragma once
#include "realm/server/game_server.h"

namespace realm {

// Hero skins. The number of a skin also identifies its pictures.
inline constexpr i32 GOLDEN_DRAGON = 22008, MOONLIGHT = 23014;
Text nameOfLook(const Session& player, i32 look);
Text gainOfLook(const Session& player);    // the bonus of each skin, as a text
bool giveLook(Session& player, i32 look);  // returns false when the player already owns it

}  // namespace realm
