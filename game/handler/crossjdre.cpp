#include "game/net/message/crossjdre.h"

#include "game/model/world/world_model_locator.h"

namespace game {
namespace {

// Events that arrive before the list of cities are ignored.
void store(const List<JdReMenuModelData>& menus, bool isReset) {
  WorldModel& map = CrossWorldModelLocator::getInstance();
  if (!map.cityInfos().empty()) map.updateCrossJiudingRandomEventData(menus, isReset);
}

}  // namespace

RECEIVE(CrossjdreGCMessage)
    .on(GC_CROSS_JDRE_MENUS, [](const auto& all) { store(all.menus, true); })
    .on(GC_CROSS_JDRE_MENU_UPDATE, [](const auto& changed) { store(changed.menus, false); });

}  // namespace game
