/*
 * Connects the dialog SaveArenaTeamDialogNew with the request for the arena formation.
 */
#include "game/net/message/arena.h"
#include "realm/server/visit.h"

namespace realm {

using namespace game;

VISIT("SaveArenaTeamDialogNew") { ArenaCGMessage::CG_ARENA_BATTLE_FORMATION(); }

}  // namespace realm
