/*
 * Brings up the dialog by requesting the visit bonus of Lu Bu.
 */
#include "practice/server/visit.h"

#include "game/net/message/herovisit.h"
#include "practice/server/heroes.h"

namespace practice {

VISIT("VisitBonusDialog") { HerovisitCGMessage::CG_REQ_HEROVISIT_BONUS(Roster::LU_BU); }

}  // namespace practice
