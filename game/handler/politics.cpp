#include "game/net/message/politics.h"

namespace game {

RECEIVE(PoliticsGCMessage);

}  // namespace game
