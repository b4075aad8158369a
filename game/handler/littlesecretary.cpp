#include "game/net/message/littlesecretary.h"

namespace game {

RECEIVE(LittlesecretaryGCMessage);

}  // namespace game
