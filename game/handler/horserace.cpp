#include "game/net/message/horserace.h"

namespace game {

RECEIVE(HorseraceGCMessage);

}  // namespace game
