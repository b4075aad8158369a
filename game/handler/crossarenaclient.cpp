#include "game/net/message/crossarenaclient.h"

namespace game {

RECEIVE(CrossarenaclientGCMessage);

}  // namespace game
