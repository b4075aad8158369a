#pragma once
#include "game/component/managers/tip_manager.h"

namespace game {

// A question whose second button does something, too, in place of refusing. Escape closes it, and neither
// acts.
void alertWithChoice(Text message, AlertAction first, AlertAction second);

// Closes a question without an answer, or takes it out of those that wait.
void withdrawQuestion(const Text& message);

}  // namespace game
