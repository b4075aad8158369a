/*
 * Visits the hall of honor, its shop by a tap, and two more windows by the client's requests for
 * them.
 */
#include "game/net/message/honorhall.h"
#include "tests/tour/visit.h"

namespace realm {
using namespace game;

VISIT("HallOfHonorWindow") { player.open(); }
VISIT("HallOfHonorWindow.shop") {
  player.open();
  player.tap("HallOfHonor.honorHall");
}
VISIT("TreasureOfHonor") { HonorhallCGMessage::CG_HONOR_HALL_INTEGRAL_BOX_SHOW(2); }
VISIT("BuyFragmentWindow") { HonorhallCGMessage::CG_HONOR_HALL_BUY_HONOR_PANEL(); }

}  // namespace realm
