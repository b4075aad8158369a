#include "game/net/message/binding.h"

namespace game {

RECEIVE(BindingGCMessage);

}  // namespace game
