/*
 * Shows the token window, its choice of bonuses and the result of ten draws.
 */
#include "game/constant/window_type.h"
#include "game/net/message/intention.h"
#include "game/net/message/tokencollection.h"
#include "realm/features/events/draws.h"
#include "tests/tour/visit.h"

namespace realm {

VISIT("CollectTokenWindow") { IntentionCGMessage::CG_INTENTIONB_IN(WindowType::WINDOW_COLLECT_TOKEN, 1); }
VISIT("CollectTokenWindow.chosen") {
  // Enters the activity before choosing, so that the choice is made in the open window.
  IntentionCGMessage::CG_INTENTIONB_IN(WindowType::WINDOW_COLLECT_TOKEN, 1);
  TokencollectionCGMessage::CG_TOKEN_COLLECTION_CHOOSE_BONUS(1, 1);
}
VISIT("CollectTokenSelfAward") { TokencollectionCGMessage::CG_TOKEN_COLLECTION_CHOOSE_BONUS_PANEL(1); }
// The ten prizes are sent directly, without drawing.
VISIT("CollectTokenTenTimesAward") {
  player.session().send(TokencollectionGCMessage::GC_TOKEN_COLLECTION_TEN_SNATCH_TREASURE, {prizes(10)});
}

}  // namespace realm
