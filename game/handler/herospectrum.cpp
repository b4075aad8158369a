/*
 * Passes the hero spectrum groups straight to listeners, but keeps the heroes of a single group in
 * the hero table model.
 */
#include "game/net/message/herospectrum.h"

#include "game/model/hero_table_model_locator.h"

namespace game {

RECEIVE(HerospectrumGCMessage)
    .on(GC_HERO_SPECTRUM_LIST,
        [](const auto& reply) {
          NResponder::dispatch(ApplicationCMD::GC_GOD_HERO_TABLE_ALLGROUP, reply.groups);
        })
    .on(GC_HERO_SPECTRUM_DETAIL_LIST, [](const auto& reply) {
      // Stored before the dispatch, which carries only the id, so listeners can look the heroes
      // up.
      HeroTableModelLocator::instance().setGroupData(reply.id, reply.heroes);
      NResponder::dispatch(ApplicationCMD::GC_GOD_HERO_TABLE_GROUP, reply.id);
    });

}  // namespace game
