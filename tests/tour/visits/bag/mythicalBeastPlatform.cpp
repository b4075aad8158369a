/*
 * Reaches two dialogs from MythicalBeastPlatformWindow, each with a single tap after opening it.
 */
#include "tests/tour/visit.h"

namespace realm {

VISIT("SelectMythicalBeastDialog") {
  player.open("MythicalBeastPlatformWindow");
  player.tap("rdr_beast_1");
}
VISIT("PreviewSuitDescDialog") {
  player.open("MythicalBeastPlatformWindow");
  player.tap("MythicalBeast.previewBtn");
}

}  // namespace realm
