/*
 * Receives the honorary title messages and attaches no handler to them.
 */
#include "game/net/message/honorarytitle.h"

namespace game {

RECEIVE(HonorarytitleGCMessage);

}  // namespace game
