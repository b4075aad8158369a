#include "game/net/message/countrytreasure.h"

namespace game {

RECEIVE(CountrytreasureGCMessage);

}  // namespace game
