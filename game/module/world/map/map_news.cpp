/*
 * Turns messages about treasure cities and raided cities into clocks that are found again by their
 * key, and looks up the activity that is a fight for a city. Both listeners are constants of this
 * file, so they hear whether or not a map is open.
 */
#include "game/module/world/map/map_news.h"

#include "game/base/timer_manager.h"
#include "game/model/activity_manager.h"
#include "game/model/national_treasure_model_locator.h"
#include "game/model/world/cross_models.h"
#include "game/model/world/world_model_locator.h"
#include "game/net/message/countryraid.h"
#include "game/net/message/countrytreasure.h"
#include "game/service/world/hangup_mediator.h"

namespace game {
namespace {

const AlwaysHears treasures{CountrytreasureGCMessage::GC_COUNTRY_TREASURE_CITIES, [] {
                              const auto& treasure = NationalTreasureModelLocator::instance();
                              TimerManager::addClock(MapNews::TREASURE_CLOCK,
                                                     std::max(0, treasure.nationalTreasureTimer));
                            }};

const AlwaysHears raids{
    CountryraidGCMessage::GC_COUNTRY_RAID_CITY, [](const auto& told) {
      for (const CountryRaidCityInfoData& city : told.raidCities) {
        // The city's id is part of the key, so each raided city has its own clock. A negative rest
        // counts as none: -5 becomes 0.
        TimerManager::addClock({ClockType::CLOCK_COUNTRY_WORLD, city.cityId}, std::max(0, city.leftTime));
        if (city.onPrepare) HangupMediator::of(modelOf(MapFamily::Home)).stopHangupByCityId(city.cityId);
      }
    }};

}  // namespace

const ActivityInfoData* MapNews::fightFor(const WorldModel& map, i32 cityId) {
  // A cross country map has fights while its battle lasts; of the others, the home map alone has
  // them.
  if (map.isCrossCountry ? !crossCountry().isInBattle : map.kind() != MapKind::Home) return nullptr;
  return ActivityManager::fightFor(
      map.isCrossCountry ? crossCountry().activities : ActivityManager::instance().activities, cityId);
}

}  // namespace game
