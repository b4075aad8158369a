/*
 * Opens the color gift screen by entering its activity through the activity manager, and the store
 * window by a client request.
 */
#include "game/constant/window_type.h"
#include "game/model/activity_manager.h"
#include "game/net/message/intention.h"
#include "game/net/message/secrettreasure.h"
#include "tests/tour/visit.h"

namespace realm {

VISIT("ColorGiftScreen") {
  ActivityManager::instance().enter({.intentionID = 1, .intentionType = WindowType::WINDOW_COLORGIFT_GROUP});
}
VISIT("ColorGiftStoreWindow") { SecrettreasureCGMessage::CG_SECRET_TREASURE_EXCHANGE_PANEL(); }

}  // namespace realm
