#pragma once
#include <functional>

namespace game {

// Shows the wheel while the server makes a lord or lets him into the game. When it stays silent, the player
// is told and may try again.
void waitForEntry(std::function<void()> onGivenUp = {});

}  // namespace game
