/*
 * Visits the pub, at two of its tabs by hero type. The last two visits start from the tab visits
 * by name, so a renamed tab visit must be renamed there too.
 */
#include "tests/tour/visit.h"

#include "game/component/managers/window_manager.h"
#include "game/module/heroes/pub/openings.h"

namespace realm {
using namespace game;

VISIT("PubWindow") { player.open(); }
VISIT("PubWindow.officials") { WindowManager::showWindow(TAVERN_AT_TAB, HeroType::CIVIL); }
VISIT("PubWindow.legends") { WindowManager::showWindow(TAVERN_AT_TAB, HeroType::SPECIAL); }
VISIT("SelectCivilDialog") {
  player.open("PubWindow.officials");
  player.tap("CivilAwack.peizhi");
}
VISIT("HeroLevelPreviewPanel") {
  player.open("PubWindow.legends");
  player.tap("btn_growHero");
}

}  // namespace realm
