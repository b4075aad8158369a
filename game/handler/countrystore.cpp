/*
 * Declares the receiver for CountrystoreGCMessage and attaches no handler to it here.
 */
#include "game/net/message/countrystore.h"

namespace game {

RECEIVE(CountrystoreGCMessage);

}  // namespace game
