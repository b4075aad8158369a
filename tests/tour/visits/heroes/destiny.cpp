/*
 * Visits the destiny views by client requests; the two window visits open the hero window first.
 */
#include "game/net/message/destiny.h"
#include "game/constant/role_properties.h"
#include "realm/server/heroes.h"
#include "tests/tour/visit.h"

namespace realm {

VISIT("DestinyWindow") {
  player.open("HeroWindow");
  DestinyCGMessage::CG_DESTINY_PANEL(Roster::GUAN_YU, 0);
}
VISIT("DestinyWindow.awake") {
  player.open("HeroWindow");
  // Comes before the request, so that the activation finds these 50 on the role.
  player.session().add(RoleProperties::ROLEBASE_JIANG_HUN, 50);
  DestinyCGMessage::CG_DESTINY_ACTIVE(Roster::GUAN_YU, 1);
}
VISIT("DestinyResettingDialog") { DestinyCGMessage::CG_DESTINY_RESET_REQ(Roster::GUAN_YU, 1); }

}  // namespace realm
