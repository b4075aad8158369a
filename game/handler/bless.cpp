#include "game/net/message/bless.h"

namespace game {

RECEIVE(BlessGCMessage);

}  // namespace game
