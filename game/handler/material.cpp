#include "game/net/message/material.h"

namespace game {

RECEIVE(MaterialGCMessage);

}  // namespace game
