#include "game/net/message/dialogue.h"

#include "game/constant/application_cmd.h"
#include "game/service/talker.h"

namespace game {

RECEIVE(DialogueGCMessage).after(GC_DIALOGUE_CONTENT, [](const auto& reply) {
  // Lines for which nobody waits are spoken all the same.
  if (!NResponder::has(ApplicationCMD::GC_DIALOGUE_LIST)) return Talker::play(reply.lines);
  NResponder::dispatch(ApplicationCMD::GC_DIALOGUE_LIST, reply.lines);
});

}  // namespace game
