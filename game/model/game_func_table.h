#pragma once
#include "game/model/game_func_model_locator.h"

namespace game {

bool GameFuncModelLocator::*flagOfFunction(i32 id);  // none for ids that stand for no flag
std::span<const i32> tabsOfFunction(i32 id);         // the tabs of window groups that it opens
List<i32> closedFunctions();                         // and windows, by the operator
List<i32> closedPayments();                          // windows of payments that he does not offer this player

}  // namespace game
