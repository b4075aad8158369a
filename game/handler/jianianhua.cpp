#include "game/net/message/jianianhua.h"

namespace game {

RECEIVE(JianianhuaGCMessage);

}  // namespace game
