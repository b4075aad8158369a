#pragma once

namespace game {

// Leads to the map, and there to the player's fief if he has one.
void showOwnFief();

}  // namespace game
