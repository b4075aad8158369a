/*
 * Shows the Menghuo window as it opens, after a catch, and in its finished state.
 */
#include "game/constant/window_type.h"
#include "game/net/message/intention.h"
#include "game/net/message/intention_challenges.h"
#include "realm/server/game_server.h"
#include "tests/tour/visit.h"

namespace realm {

using namespace game;
using namespace IntentionCGMessage;

VISIT("MenghuoWindow") { CG_INTENTIONB_IN(WindowType::WINDOW_MENGHUO, 1); }
VISIT("MenghuoWindow.caged") {
  // Completes the progress of the armies.
  for (int i = 0; i < 2; ++i) CG_INTENTIONB_IN(WindowType::WINDOW_MENGHUO, 1);
  CG_CATCH_MH(1);
}
// Sends the finished panel for round 7 directly, so the visit doesn't have to play through the
// earlier rounds.
VISIT("MenghuoWindow.wonOver") {
  player.session().send(IntentionGCMessage::GC_SEVEN_CATCH_MH_PANEL,
                        {.currRound = 7, .countDown = 90, .finished = 1});
}

}  // namespace realm
