/*
 * Visits the campaign through its main window, pausing before a tap on a chapter or the team. The
 * first-pass rewards need no campaign progress: they are shown directly, with sample gold and
 * silver.
 */
#include "game/component/managers/window_manager.h"
#include "game/model/capital_type.h"
#include "game/module/campaigns/zhulu/openings.h"
#include "practice/server/visit.h"

namespace practice {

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
VISIT("ZhuluFirstPassReward") {
  WindowManager::showWindow(ZHULU_FIRST_REWARDS, {{CapitalType::GOLD, 100}, {CapitalType::SILVER, 50000}});
}

}  // namespace practice
