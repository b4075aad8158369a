#include "game/net/message/cross.h"

#include "game/base/timer_manager.h"
#include "game/model/player_model_locator.h"
#include "game/model/world/world_model_locator.h"
#include "game/service/world/world_mediator.h"

namespace game {
namespace {

using namespace CrossGCMessage;

CrossWorldModelLocator& cross() { return CrossWorldModelLocator::getInstance(); }

void storeMap(const Of<GC_CROSS_CITY_UPDATE>& map) {
  if (map.preconditionTime > 0) TimerManager::addClock("preconditionTime", map.preconditionTime);
  cross().set(cross().precondition, map.precondition != 0);
  // Provisional: nothing else tells the player's side on this map.
  PlayerModelLocator& player = PlayerModelLocator::instance();
  player.set(player.crossCountry,
             map.extraInfo["country"] ? map.extraInfo["country"].toInt() : player.country);
  cross().setCityInfos(map.cities, map.capitals);
}

void storeStatus(const Of<GC_CROSS_ACTIVITY_STATUS>& status) {
  cross().set(cross().activityOpen, status.activityOpen != 0);
  cross().set(cross().roundOpen, status.roundOpen != 0);
}

}  // namespace

RECEIVE(CrossGCMessage)
    .on(GC_CROSS_CITY_UPDATE, storeMap)
    .on(GC_CROSS_WORLD_CITY_UPDATE, [](const auto& reply) { cross().updateCity(reply.cityInfo); })
    .on(GC_CROSS_WORLD_CITY_EXTRA_INFO, [](const auto& city) { cross().describeCity(city); })
    .on(GC_CROSS_STOP_MOVE,
        [](const auto& stop) { WorldMediator::of(cross()).arrive(stop.heroID, stop.cityID); })
    .on(GC_CROSS_ACTIVITY_STATUS, storeStatus);

}  // namespace game
