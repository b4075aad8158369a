/*
 * Reaches two dialogs from GodEquipWindow, each by choosing a suit and then tapping once more.
 */
#include "tests/tour/visit.h"

namespace realm {

VISIT("ChooseEquipWindow") {
  player.open("GodEquipWindow");
  player.tap("rdr_godSuit_0");
  player.tap("btn_godPiece_2");
}
VISIT("GodEquipSureLvUpPanel") {
  player.open("GodEquipWindow");
  player.tap("rdr_godSuit_1");
  player.tap("godequip.ascend");
}

}  // namespace realm
