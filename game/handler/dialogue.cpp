#include "game/net/message/dialogue.h"

namespace game {

RECEIVE(DialogueGCMessage);

}  // namespace game
