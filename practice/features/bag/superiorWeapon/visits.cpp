/*
 * Reaches three windows of the superior weapons the way a player would, through their bag window
 * and a tap on one of its controls.
 */
#include "practice/server/visit.h"

namespace practice {

VISIT("SuperiorWeaponLevelupWindow") {
  player.open("SuperiorWeaponBagWindow");
  player.tap("SuperiorWeapon.step1");
}
VISIT("SuperiorWeaponSellWindow") {
  player.open("SuperiorWeaponBagWindow");
  player.tap("SuperiorWeapon.sell");
}
VISIT("SuperiorWeaponPreviewWindow") {
  player.open("SuperiorWeaponBagWindow");
  player.tap("SuperiorWeapon.preview");
}

}  // namespace practice
