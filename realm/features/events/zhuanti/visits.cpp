/*
 * Each visit opens ShaiziWindow first, then either taps a control in it or lays a results window
 * over it, filled with five fixed rows that alternate silver and food.
 */
#include "game/component/managers/window_manager.h"
#include "game/module/events/zhuanti/themed_page.h"
#include "realm/server/visit.h"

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
  const BonusInfoData silver{3, 10'000}, food{7, 5000};
  WindowManager::showWindow(
      RESULTS_OF_DICE, {{1, 4, {silver}}, {2, 1, {food}}, {3, 6, {silver}}, {4, 2, {food}}, {5, 3, {silver}}},
      Shown::OnTop);
}

}  // namespace realm
