#include "game/model/national_treasure_model_locator.h"

namespace game {

RECEIVE(CountrytreasureGCMessage)
    .on(GC_COUNTRY_TREASURE_PANEL,
        [](const auto& panel) { NationalTreasureModelLocator::instance().stateRewards = panel.stateRewards; })
    .on(GC_COUNTRY_TREASURE_CITIES, [](const auto& chests) {
      NationalTreasureModelLocator& treasure = NationalTreasureModelLocator::instance();
      treasure.currentCity = chests.cities;
      treasure.state = chests.state;
      treasure.nationalTreasureTimer = chests.countDown;
    });

}  // namespace game
