/*
 * Requests the adviser's answers on topic 1 as the visit to LittleSecretaryDescWindow.
 */
#include "game/net/message/littlesecretary.h"
#include "realm/server/visit.h"

namespace realm {
using namespace game;

VISIT("LittleSecretaryDescWindow") { LittlesecretaryCGMessage::CG_OPEN_SECRETARY_DETAIL(1); }

}  // namespace realm
