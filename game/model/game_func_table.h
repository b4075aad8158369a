#pragma once
#include "game/model/game_func_model_locator.h"

namespace game {

bool GameFuncModelLocator::*flagOfFunction(i32 id);  // null for ids without a flag
std::span<const i32> tabsOfFunction(i32 id);         // the tabs that it opens
List<i32> closedFunctions();                         // functions and windows that the operator has disabled
List<i32> closedPayments();  // recharge windows that the operator does not offer to this player

}  // namespace game
