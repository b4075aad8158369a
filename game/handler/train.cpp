#include "game/net/message/train.h"

namespace game {

RECEIVE(TrainGCMessage);

}  // namespace game
