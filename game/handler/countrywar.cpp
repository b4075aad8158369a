#include "game/net/message/countrywar.h"

namespace game {

RECEIVE(CountrywarGCMessage);

}  // namespace game
