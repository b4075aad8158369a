#include "game/net/message/majesty.h"

namespace game {

RECEIVE(MajestyGCMessage);

}  // namespace game
