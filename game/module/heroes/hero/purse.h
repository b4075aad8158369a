#pragma once
#include "game/component/kit.h"
#include "game/model/capital_type.h"
#include "game/model/player_model_locator.h"

namespace game {

// Displays the player's amount of a currency while the window is open.
template <class T>
void followPurse(Window* window, Amount* amount, i32 capitalType, T PlayerModelLocator::*field) {
  player().bind(player().*field, window->whileOpen(),
                [=] { amount->show(capitalType, CapitalType::getCount(capitalType)); });
}

}  // namespace game
