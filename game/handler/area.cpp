#include "game/net/message/area.h"

#include "game/model/main_model_locator.h"

namespace game {

RECEIVE(AreaGCMessage)
    .on(GC_AREA_LIST, [](const List<AreaInfoData>& areas) { MainModelLocator::instance().areaList = areas; })
    .on(GC_BUILDING_UPGRADE_QUEUE, [](i32 autoLeft) {
      MainModelLocator& model = MainModelLocator::instance();
      model.set(model.autoLeft, autoLeft);
    });

}  // namespace game
