/*
 * Sends the request to open chests with 3, opening no window first.
 */
#include "game/net/message/expedition.h"
#include "practice/server/visit.h"

namespace practice {

using namespace game;

VISIT("ExpeditionGiftBoxWindow") { ExpeditionCGMessage::CG_OPEN_CHESTS(3); }

}  // namespace practice
