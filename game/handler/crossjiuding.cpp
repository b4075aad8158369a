#include "game/net/message/crossjiuding.h"

#include "game/model/world/cross_models.h"

namespace game {

RECEIVE(CrossjiudingGCMessage)
    .on(GC_CROSS_JIUDING_COUNTRY_INFOS,
        [](const auto& all) { CrossJiudingWorldModelLocator::instance().setCountrys(all.countrys); })
    .on(GC_CROSS_JIUDING_UPDATE_COUNTRY_INFO, [](const auto& changed) {
      CrossJiudingWorldModelLocator::instance().updateCountrys(changed.countrys);
    });

}  // namespace game
