#include "game/net/message/crosstraining.h"

namespace game {

RECEIVE(CrosstrainingGCMessage);

}  // namespace game
