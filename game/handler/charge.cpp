#include "game/net/message/charge.h"

namespace game {

RECEIVE(ChargeGCMessage);

}  // namespace game
