#include "game/net/message/personaltoken.h"

namespace game {

RECEIVE(PersonaltokenGCMessage);

}  // namespace game
