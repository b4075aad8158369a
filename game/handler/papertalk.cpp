#include "game/net/message/papertalk.h"

namespace game {

RECEIVE(PapertalkGCMessage);

}  // namespace game
