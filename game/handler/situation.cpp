#include "game/net/message/situation.h"

namespace game {

RECEIVE(SituationGCMessage);

}  // namespace game
