#include "game/net/message/countryraid.h"

#include "game/model/country_copy_model_locator.h"

namespace game {

RECEIVE(CountryraidGCMessage).on(GC_COUNTRY_RAID_CITY, [](const auto& reply) {
  CountryCopyModelLocator::instance().countryCopyCitys = reply.raidCities;
  CountryCopyModelLocator::instance().isFirst = false;
});

}  // namespace game
