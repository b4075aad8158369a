#include "game/net/message/friend.h"

namespace game {

RECEIVE(FriendGCMessage);

}  // namespace game
