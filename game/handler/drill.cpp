#include "game/net/message/drill.h"

namespace game {

RECEIVE(DrillGCMessage);

}  // namespace game
