#include "game/net/message/biography.h"

namespace game {

RECEIVE(BiographyGCMessage);

}  // namespace game
