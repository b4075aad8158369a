/*
 * Adds postponed requests to the messages the framework counts as sent.
 */
#include "game/component/questions.h"

#include "framework/net/socket/message.h"

namespace game {
namespace {
i64 putOff = 0;
}

i64 questions() { return framework::sentMessages() + putOff; }
void putOffQuestion() { ++putOff; }

}  // namespace game
