#pragma once

namespace game {

// Opens the map and shows the player's fief if he has one.
void showOwnFief();

}  // namespace game
