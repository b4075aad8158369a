/*
 * Sends the equip request for Guan Yu with 20031 instead of opening a window.
 */
#include "game/net/message/ideaman.h"
#include "practice/server/heroes.h"
#include "practice/server/visit.h"

namespace practice {

VISIT("SelectAdviserWindow") { IdeamanCGMessage::CG_IDEAMAN_EQUIP(Roster::GUAN_YU, 20031); }

}  // namespace practice
