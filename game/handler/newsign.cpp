#include "game/net/message/newsign.h"

namespace game {

RECEIVE(NewsignGCMessage);

}  // namespace game
