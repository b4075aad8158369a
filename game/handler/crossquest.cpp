#include "game/net/message/crossquest.h"

namespace game {

RECEIVE(CrossquestGCMessage);

}  // namespace game
