/*
 * Declares the receiver for CountrytechnologyshopGCMessage and attaches no handler to it here.
 */
#include "game/net/message/countrytechnologyshop.h"

namespace game {

RECEIVE(CountrytechnologyshopGCMessage);

}  // namespace game
