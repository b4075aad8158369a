/*
 * Visits one dialog by requesting the visit bonus of a hero.
 */
#include "tests/tour/visit.h"

#include "game/net/message/herovisit.h"
#include "realm/server/heroes.h"

namespace realm {

VISIT("VisitBonusDialog") { HerovisitCGMessage::CG_REQ_HEROVISIT_BONUS(Roster::LU_BU); }

}  // namespace realm
