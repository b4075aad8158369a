/*
 * Receives the NewcommerceGCMessage family without attaching handlers to its messages.
 */
#include "game/net/message/newcommerce.h"

namespace game {

RECEIVE(NewcommerceGCMessage);

}  // namespace game
