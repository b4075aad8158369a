/*
 * Visits three dialogs that start from the same dice window. Two are reached by a tap; the third
 * is shown directly with made-up results, so no dice need be thrown.
 */
#include "game/component/managers/window_manager.h"
#include "game/model/capital_type.h"
#include "game/module/events/zhuanti/themed_page.h"
#include "tests/tour/visit.h"

namespace realm {

VISIT("BuyShaiziDialog") {
  player.open("ShaiziWindow");
  player.tap("btn_buyDice");
}
VISIT("MingyunDialog") {
  player.open("ShaiziWindow");
  player.tap("Zhuanti.mingyuntz");
}
VISIT("FiveResultListDialog") {
  player.open("ShaiziWindow");
  // The two prizes alternate: results 1, 3 and 5 give 10,000 silver, 2 and 4 give 5000 food.
  const BonusInfoData silver{CapitalType::SILVER, 10'000}, food{CapitalType::FOOD, 5000};
  WindowManager::showWindow(RESULTS_OF_DICE,
                            {{.number = 1, .point = 4, .bonusInfos = {silver}},
                             {.number = 2, .point = 1, .bonusInfos = {food}},
                             {.number = 3, .point = 6, .bonusInfos = {silver}},
                             {.number = 4, .point = 2, .bonusInfos = {food}},
                             {.number = 5, .point = 3, .bonusInfos = {silver}}},
                            Shown::OnTop);
}

}  // namespace realm
