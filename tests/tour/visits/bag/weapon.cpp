/*
 * Opens the weapon, gem and wagon views. States of a window are reached by a tap after open(),
 * while views that need a weapon are shown directly with its number.
 */
#include "game/component/managers/window_manager.h"
#include "game/module/bag/gem/openings.h"
#include "tests/tour/visit.h"

namespace realm {
using namespace game;

VISIT("WeaponWindow") { player.open(); }
VISIT("WeaponWindow.grades") {
  player.open();
  player.tap("btn_weaponSwitch");
}
VISIT("WeaponWindow.making") {
  player.open();
  player.tap("WeaponWindow.notMade");
}
// Passes the weapon by field name, whereas RETURN_OF_GEMS below takes the same number 3 as a plain
// argument.
VISIT("WeaponInlayWindow") { WindowManager::showWindow(INLAY_OF_WEAPON, {.weaponID = 3}); }
VISIT("GemReturnBox") { WindowManager::showWindow(RETURN_OF_GEMS, 3); }
VISIT("GemWindow") { player.open(); }
VISIT("GemWindow.feeding") {
  player.open();
  player.tap("GemNew.feed");
}
VISIT("WeaponSoulSelectHero") {
  player.open("WeaponSoulWindow");
  player.tap("btn_soulWearer_1");
}
VISIT("WagonWindow") { player.open(); }
VISIT("WagonWindow.skills") {
  player.open();
  player.tap("Wagon.changeSkill");
}

}  // namespace realm
