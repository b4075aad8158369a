/*
 * Sends the request for secretary detail 1 rather than opening the window itself.
 */
#include "game/net/message/littlesecretary.h"
#include "practice/server/visit.h"

namespace practice {
using namespace game;

VISIT("LittleSecretaryDescWindow") { LittlesecretaryCGMessage::CG_OPEN_SECRETARY_DETAIL(1); }

}  // namespace practice
