#include "practice/server/visit.h"

namespace practice {
VISIT("VipPrivilegeOverviewPanel") {
  player.open("VeryWindow");
  player.tap("Very.tequanzonglan");
}
VISIT("VeryMolWindow") {
  player.tolerates("Recharge");  // only the Thai channel pays by this card
  player.open();
}

}  // namespace practice
