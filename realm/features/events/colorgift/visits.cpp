/*
 * Ties the names of two screens to calls of the client messages that belong to them.
 */
#include "game/constant/window_type.h"
#include "game/net/message/intention.h"
#include "game/net/message/secrettreasure.h"
#include "realm/server/visit.h"

namespace realm {

VISIT("ColorGiftScreen") { IntentionCGMessage::CG_INTENTIONB_IN(WindowType::WINDOW_COLORGIFT_GROUP, 1); }
VISIT("ColorGiftStoreWindow") { SecrettreasureCGMessage::CG_SECRET_TREASURE_EXCHANGE_PANEL(); }

}  // namespace realm
