#include "tests/tour/visit.h"

namespace realm {
VISIT("VipPrivilegeOverviewPanel") {
  player.open("VeryWindow");
  player.tap("Very.tequanzonglan");
}
VISIT("VeryMolWindow") {
  player.tolerates("Top up");  // only the Thai channel uses this card
  player.open();
}

}  // namespace realm
