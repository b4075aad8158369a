/*
 * Declares the receiver for CrossjiudingshopGCMessage and attaches no handler to it here.
 */
#include "game/net/message/crossjiudingshop.h"

namespace game {

RECEIVE(CrossjiudingshopGCMessage);

}  // namespace game
