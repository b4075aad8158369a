#include "game/model/national_treasure_model_locator.h"

namespace game {

RECEIVE(CountrytreasureGCMessage)
    .on(GC_COUNTRY_TREASURE_PANEL,
        [](const auto& panel) { NationalTreasureModelLocator::instance().stateRewards = panel.stateRewards; })
    .on(GC_COUNTRY_TREASURE_CITIES, [](const auto& chests) {
      NationalTreasureModelLocator& treasure = NationalTreasureModelLocator::instance();
      treasure.currentCity = chests.cities;
      // Servers may send the two numbers in either order. States are small numbers, while the chests exist
      // for minutes.
      std::tie(treasure.state, treasure.nationalTreasureTimer) = std::minmax(chests.state, chests.countDown);
    });

}  // namespace game
