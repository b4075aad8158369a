#include "game/net/message/crossjiuding.h"

#include "game/component/managers/screen_manager.h"
#include "game/model/world/cross_models.h"
#include "game/model/world/world_model_locator.h"

namespace game {
namespace {

// Ignores the second reply, because the map sends the request again while it opens.
void openMap() {
  constexpr i32 MAP = ScreenType::CROSS_JIUDING_SCREEN;
  if (!ScreenManager::isActiving(MAP)) ScreenManager::setCurrentScreen(MAP);
}

}  // namespace

RECEIVE(CrossjiudingGCMessage)
    .on(GC_CROSS_JIUDING_OPEN_MAP, openMap)
    .on(GC_CROSS_JIUDING_MAP_TITLE,
        [](const auto& title) {
          auto& war = CrossJiudingWorldModelLocator::instance();
          const bool isTimeLast = title.officialTokenCount > CrossWorldModelLocator::MOST_CALLS;
          // With a provisional duration, that of the last stage.
          war.set(war.crossJiudingMapTime, isTimeLast ? title.officialTokenCount : title.leftTime, true);
        })
    .on(GC_CROSS_JIUDING_COUNTRY_INFOS,
        [](const auto& all) { CrossJiudingWorldModelLocator::instance().setCountrys(all.countrys); })
    .on(GC_CROSS_JIUDING_UPDATE_COUNTRY_INFO, [](const auto& changed) {
      CrossJiudingWorldModelLocator::instance().updateCountrys(changed.countrys);
    });

}  // namespace game
