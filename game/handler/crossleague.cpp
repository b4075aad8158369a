#include "game/net/message/crossleague.h"

#include "game/component/managers/screen_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/model/world/world_model_locator.h"

namespace game {
namespace {

// The map asks once more while it opens, and is answered the same.
void openMap() {
  constexpr i32 MAP = ScreenType::CROSSALLIANCE_SCREEN;
  if (ScreenManager::isActiving(MAP)) return;
  WindowManager::hideAllWindow();
  ScreenManager::setCurrentScreen(MAP);
}

}  // namespace

RECEIVE(CrossleagueGCMessage)
    .on(GC_CROSS_LG_OPEN_MAP, openMap)
    .on(GC_CROSS_LG_MAP_TITLE,
        [](const auto& title) {
          CrossWorldModelLocator::getInstance().setMapTitle(title.leftTime, title.officialTokenCount);
        })
    .on(GC_CROSS_LG_UPDATE_CITY_OCCUPY_INFOS,
        [](const auto& held) { CrossWorldModelLocator::getInstance().updateCityOccupyInfos(held.citys); });

}  // namespace game
