/*
 * Declares the receiver for CountrytotemsGCMessage and attaches no handler to it here.
 */
#include "game/net/message/countrytotems.h"

namespace game {

RECEIVE(CountrytotemsGCMessage);

}  // namespace game
