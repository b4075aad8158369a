/*
 * Requests the arena formation; the answer opens the dialog.
 */
#include "game/net/message/arena.h"
#include "tests/tour/visit.h"

namespace realm {

using namespace game;

VISIT("SaveArenaTeamDialogNew") { ArenaCGMessage::CG_ARENA_BATTLE_FORMATION(); }

}  // namespace realm
