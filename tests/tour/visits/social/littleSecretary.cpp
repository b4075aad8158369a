/*
 * Sends the request for the secretary's detail instead of opening a window by name.
 */
#include "game/net/message/littlesecretary.h"
#include "tests/tour/visit.h"

namespace realm {
using namespace game;

VISIT("LittleSecretaryDescWindow") { LittlesecretaryCGMessage::CG_OPEN_SECRETARY_DETAIL(1); }

}  // namespace realm
