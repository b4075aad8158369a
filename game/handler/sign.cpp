#include "game/net/message/sign.h"

namespace game {

RECEIVE(SignGCMessage);

}  // namespace game
