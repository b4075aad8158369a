/*
 * Passes the lines of a received dialogue on to listeners as GC_DIALOGUE_LIST.
 */
#include "game/net/message/dialogue.h"

#include "game/constant/application_cmd.h"

namespace game {

RECEIVE(DialogueGCMessage).after(GC_DIALOGUE_CONTENT, [](const auto& reply) {
  NResponder::dispatch(ApplicationCMD::GC_DIALOGUE_LIST, reply.lines);
});

}  // namespace game
