/*
 * Sends the request for the arena's battle formation, without opening a window first.
 */
#include "game/net/message/arena.h"
#include "practice/server/visit.h"

namespace practice {

using namespace game;

VISIT("SaveArenaTeamDialogNew") { ArenaCGMessage::CG_ARENA_BATTLE_FORMATION(); }

}  // namespace practice
