#pragma once
#include <functional>

namespace game {

// Shows the loading indicator while the server creates a lord or opens the game. If there is no reply in
// time, the player is informed and can retry.
void waitForEntry(std::function<void()> onGivenUp = {});

}  // namespace game
