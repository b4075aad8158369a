/*
 * Declares the receiver for CrosstournamentGCMessage and attaches no handler to it here.
 */
#include "game/net/message/crosstournament.h"

namespace game {

RECEIVE(CrosstournamentGCMessage);

}  // namespace game
