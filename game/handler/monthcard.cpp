#include "game/net/message/monthcard.h"

namespace game {

RECEIVE(MonthcardGCMessage);

}  // namespace game
