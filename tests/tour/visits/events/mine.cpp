/*
 * Shows the mine window and its chest, whose state is sent directly.
 */
#include "game/constant/window_type.h"
#include "game/net/message/intention.h"
#include "game/net/message/mining.h"
#include "realm/features/rewards/common/ladders.h"
#include "tests/tour/visit.h"

namespace realm {
namespace {

using namespace game;

// The views chest and taken differ just in status, 0 and 1.
void showChest(Visitor& player, i16 status) {
  player.session().send(
      MiningGCMessage::GC_MINING_BOX_PANEL,
      {.countdown = DAY, .bonuses = {richPrize(2), plainPrize(4), richPrize(4)}, .status = status});
}

}  // namespace

VISIT("MineTabWindow") { IntentionCGMessage::CG_INTENTIONB_IN(WindowType::WINDOW_MINE_ACTIVITY, 1); }
VISIT("MineTabWindow.chest") { showChest(player, 0); }
VISIT("MineTabWindow.taken") { showChest(player, 1); }
VISIT("MineRewardDialog") {
  // Starts from status 0, since the chest must not be taken yet when it is opened.
  showChest(player, 0);
  player.tap("Mine.open");
}

}  // namespace realm
