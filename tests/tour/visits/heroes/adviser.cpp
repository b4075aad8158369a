/*
 * Visits one window by sending an equip request that names two heroes.
 */
#include "game/net/message/ideaman.h"
#include "realm/server/heroes.h"
#include "tests/tour/visit.h"

namespace realm {

VISIT("SelectAdviserWindow") { IdeamanCGMessage::CG_IDEAMAN_EQUIP(Roster::GUAN_YU, Roster::GUO_JIA); }

}  // namespace realm
