#include "game/net/message/ideaman.h"

namespace game {

RECEIVE(IdeamanGCMessage);

}  // namespace game
