#include "realm/features/cross/yuanzheng/expedition.h"
#include "realm/server/visit.h"

namespace realm {
namespace {

// Whoever looks long enough would see the war end, and the client leads him home then.
void open(Visitor& player) {
  constexpr i32 PREPARED = 1;
  tellExpedition(player.session(), PREPARED);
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
