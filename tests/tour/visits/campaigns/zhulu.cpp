/*
 * Brings views of one campaign onto the screen in three ways: by opening them, by tapping a
 * control of the opened window, or by handing the data straight to the window manager. The taps
 * come 600 after opening, since the control has to exist first.
 */
#include "game/component/managers/window_manager.h"
#include "game/model/capital_type.h"
#include "game/module/campaigns/zhulu/openings.h"
#include "game/module/heroes/exchangeEquip/openings.h"
#include "realm/server/heroes.h"
#include "tests/tour/visit.h"

namespace realm {

using namespace game;

VISIT("ZhuluWindow") { player.open(); }
VISIT("ZhuluWindow.stages") {
  player.open();
  player.wait(600);
  player.tap("zhulu_chapter_0");
}
VISIT("ZhuluHeroSelectDaloge") {
  player.open("ZhuluWindow");
  player.wait(600);
  player.tap("zhulu_team");
}
VISIT("ZhuluHeroEquipDialog") { WindowManager::showWindow(ZHULU_OUTFIT_OF_HERO, Roster::GUAN_YU); }
VISIT("ZhuluFirstPassReward") {
  WindowManager::showWindow(ZHULU_FIRST_REWARDS, {{CapitalType::GOLD, 100}, {CapitalType::SILVER, 50000}});
}

}  // namespace realm
