/*
 * Visits the post house and its award dialog, by taps or client requests.
 */
#include "tests/tour/visit.h"

#include "game/net/message/kechien.h"
#include "realm/server/heroes.h"

namespace realm {
using namespace KechienCGMessage;

VISIT("FamouseHeroPostHouseWindow") {
  // Drops the state that the role keeps for this feature, so that earlier visits leave no trace
  // here.
  player.session().role().features.erase("postHouse");
  player.open();
}
VISIT("FamouseHeroPostHouseWindow.entrusted") {
  player.open("FamouseHeroPostHouseWindow");
  player.tap("famouseHero.accept");
}
VISIT("FamouseHeroPostHouseWindow.empty") { CG_KECHIEN_ENTRUST_REFUSE(); }
VISIT("FamouseHeroAwardDialog") { CG_KECHIEN_FRIENDSHIP_REWARD_DETAIL(Roster::DIAOCHAN, 1); }

}  // namespace realm
