#include "game/net/message/crossexpedition.h"
#include "realm/features/cross/yuanzheng/expedition.h"
#include "tests/tour/visit.h"

namespace realm {
namespace {

// Resets the war to its first stage. Otherwise it could end during a long visit, and the client would return
// to the home map.
void open(Visitor& player) {
  tellExpedition(player.session(), FarArmyState::PREPARED);
  player.open();
}

}  // namespace

VISIT("CsExpeditionListWindow") { open(player); }
VISIT("PrepareSupplyWindow") { open(player); }
VISIT("ExpeditionDefenceWindow") { open(player); }
VISIT("ExpeditionRewardWindow") { open(player); }
VISIT("CsExpeditionRankWindow") { open(player); }
VISIT("CsExpeditionTaskWindow") { open(player); }
VISIT("CsExpeditionTaskWindow.personal") {
  open(player);
  player.wait(400);
  player.tap("Kf.personalTasks");
}

}  // namespace realm
