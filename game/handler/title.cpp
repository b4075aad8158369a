#include "game/net/message/title.h"

namespace game {

RECEIVE(TitleGCMessage);

}  // namespace game
