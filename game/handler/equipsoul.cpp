#include "game/net/message/equipsoul.h"

namespace game {

RECEIVE(EquipsoulGCMessage);

}  // namespace game
