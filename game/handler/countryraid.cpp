#include "game/net/message/countryraid.h"

namespace game {

RECEIVE(CountryraidGCMessage);

}  // namespace game
