#include "game/net/message/skin.h"

namespace game {

RECEIVE(SkinGCMessage);

}  // namespace game
