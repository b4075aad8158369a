/*
 * Reaches the level-up, sell and preview windows from SuperiorWeaponBagWindow. Each visit opens
 * that window anew and taps one control.
 */
#include "tests/tour/visit.h"

namespace realm {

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

}  // namespace realm
