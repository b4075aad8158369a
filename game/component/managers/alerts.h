#pragma once
#include "game/component/managers/tip_manager.h"

namespace game {

// Tells the player something that he has to confirm. The action follows then.
void tellPlayer(Text message, AlertAction confirm = {});

// Asks the player whether something shall be done.
//   askPlayer(tr("shop.reallyBuy", price), {this, &Shop::buy});
void askPlayer(Text message, AlertAction accept, AlertAction refuse = {});

// A question whose second button does something, too, in place of refusing. Escape closes it, and neither
// acts.
void alertWithChoice(Text message, AlertAction first, AlertAction second);

// Closes a question without an answer, or takes it out of those that wait.
void withdrawQuestion(const Text& message);

}  // namespace game
