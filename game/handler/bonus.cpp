#include "game/net/message/bonus.h"

namespace game {

RECEIVE(BonusGCMessage);

}  // namespace game
