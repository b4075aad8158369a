#include "game/net/message/assistant.h"

namespace game {

RECEIVE(AssistantGCMessage);

}  // namespace game
