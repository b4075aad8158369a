#include "game/net/message/countrybuilding.h"

namespace game {

RECEIVE(CountrybuildingGCMessage);

}  // namespace game
