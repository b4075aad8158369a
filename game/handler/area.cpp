/*
 * Puts the area list and the autoLeft value of the upgrade queue into MainModelLocator, where a
 * new list replaces the old one.
 */
#include "game/net/message/area.h"

#include "game/model/main_model_locator.h"

namespace game {

RECEIVE(AreaGCMessage)
    .on(GC_AREA_LIST, [](const auto& reply) { MainModelLocator::instance().areaList = reply.areas; })
    .on(GC_BUILDING_UPGRADE_QUEUE, [](const auto& queue) {
      MainModelLocator& model = MainModelLocator::instance();
      model.set(model.autoLeft, queue.autoLeft);
    });

}  // namespace game
