#include "game/net/message/cardhero.h"

namespace game {

RECEIVE(CardheroGCMessage);

}  // namespace game
