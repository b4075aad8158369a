#include "game/net/message/bloc.h"

namespace game {

RECEIVE(BlocGCMessage);

}  // namespace game
