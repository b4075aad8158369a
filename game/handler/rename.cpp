#include "game/net/message/rename.h"

namespace game {

RECEIVE(RenameGCMessage);

}  // namespace game
