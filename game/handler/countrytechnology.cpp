#include "game/net/message/countrytechnology.h"

namespace game {

RECEIVE(CountrytechnologyGCMessage);

}  // namespace game
