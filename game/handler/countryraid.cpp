/*
 * Stores the raid cities twice, as the list in the server's order and one by one in the marks by
 * city, and then clears isFirst.
 */
#include "game/net/message/countryraid.h"

#include "game/model/country_copy_model_locator.h"
#include "game/model/world/world_model.h"

namespace game {

RECEIVE(CountryraidGCMessage).on(GC_COUNTRY_RAID_CITY, [](const auto& reply) {
  auto& raid = CountryCopyModelLocator::instance();
  raid.countryCopyCitys = reply.raidCities;
  for (const CountryRaidCityInfoData& city : reply.raidCities) putByCity(raid.marks, city);
  raid.isFirst = false;
});

}  // namespace game
