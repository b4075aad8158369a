#pragma once

namespace game {

// Opens the camp, or offers to build it.
void checkOpenSlaveWindow();

}  // namespace game
