/*
 * Passes technology replies on as application commands: the full list as GC_TECH_LIST, a single
 * changed technology as GC_TECH_ITEM_UPDATE.
 */
#include "game/net/message/technology.h"

#include "game/constant/application_cmd.h"

namespace game {

RECEIVE(TechnologyGCMessage)
    .after(TechnologyGCMessage::GC_TECHNOLOGY_LIST,
           [](const auto& reply) { NResponder::dispatch(ApplicationCMD::GC_TECH_LIST, reply.technologies); })
    .after(TechnologyGCMessage::GC_TECHNOLOGY_INFO_UPDATE, [](const auto& reply) {
      NResponder::dispatch(ApplicationCMD::GC_TECH_ITEM_UPDATE, reply.technology);
    });

}  // namespace game
