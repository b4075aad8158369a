/*
 * Visits views that lie one tap behind their windows. The first three dialogs share a window and
 * differ in the control tapped, so its nodes and button must keep their names.
 */
#include "tests/tour/visit.h"

namespace realm {

VISIT("ZhuoShengDialog") {
  player.open("ZhaishengWindow");
  player.tap("node0");
}
VISIT("ZhuoSheng2Dialog") {
  player.open("ZhaishengWindow");
  player.tap("node1");
}
VISIT("ZhuoSheng3Dialog") {
  player.open("ZhaishengWindow");
  player.tap("btn_ascend");
}
VISIT("ZhenshengWindow") { player.open(); }
VISIT("ZhenshengWindow.node") {
  player.open();
  player.tap("levelNode0");
}
VISIT("XingtaiRewardPanel") {
  player.open("XingtaiWindow");
  player.tap("starReward0");
}

}  // namespace realm
