#pragma once

namespace game {

// Opens the camp, or offers to build it if there is none.
void checkOpenSlaveWindow();

}  // namespace game
