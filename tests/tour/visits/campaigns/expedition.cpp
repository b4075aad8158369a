/*
 * Requests the opening of chest 3, which brings up the window.
 */
#include "game/net/message/expedition.h"
#include "tests/tour/visit.h"

namespace realm {

using namespace game;

VISIT("ExpeditionGiftBoxWindow") { ExpeditionCGMessage::CG_OPEN_CHESTS(3); }

}  // namespace realm
