/*
 * Forwards the title panel reply as an application command, with the titles boxed into one Value.
 */
#include "game/net/message/title.h"

#include "game/constant/application_cmd.h"

namespace game {

RECEIVE(TitleGCMessage).after(TitleGCMessage::GC_TITLE_PANEL, [](const auto& reply) {
  NResponder::dispatch(ApplicationCMD::GC_TITLE_INFO_PANEL, Value::box(reply.titles), reply.extraInfo);
});

}  // namespace game
