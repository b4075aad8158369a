#include "game/net/message/season.h"

namespace game {

RECEIVE(SeasonGCMessage);

}  // namespace game
