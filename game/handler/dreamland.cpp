/*
 * Copies dreamland messages into the model that dream() returns. A map message sets the general
 * state and then the cities, while the others adjust the current city, the player's country or the
 * treasures of one grade.
 */
#include "game/net/message/dreamland.h"

#include "game/model/player_model_locator.h"
#include "game/model/world/world_model_locator.h"
#include "game/service/world/world_mediator.h"

namespace game {
namespace {

using namespace DreamlandGCMessage;

void storeMap(const Of<GC_ENTER_DREAM_LAND_MAP>& map) {
  dream().dreamlandCityInfo = map.heads;
  dream().grade = map.grade;
  dream().gradeName = map.gradeName;
  dream().currentCityID = map.currentCityID;
  dream().initCityId = map.initCityId;
  dream().progressReward = map.progressReward != 0;
  dream().setCityInfos(map.cities);
}

void storeArmy(const Of<GC_ENTER_DREAM_SYNC_CHARACTER>& army) {
  player().DLCountry = army.country;
  dream().currentCityID = army.cityId;
}

void storeTreasures(const Of<GC_ENTER_DREAM_TREASURE>& boxes) {
  // Replaces only the entry of this grade, so the ids of other grades stay.
  dream().treasureIds[boxes.grade] = boxes.treasureIds;
  dream().marksChanged();
}

}  // namespace

RECEIVE(DreamlandGCMessage)
    .on(GC_ENTER_DREAM_LAND_MAP, storeMap)
    .on(GC_ENTER_DREAM_SYNC_CHARACTER, storeArmy)
    .on(GC_ENTER_DREAM_TREASURE, storeTreasures)
    .on(GC_DREAM_LAND_STOP_MOVE, [](const auto& stop) {
      // Stored first, so the model already names the city of the stop when stopMarch runs.
      dream().currentCityID = stop.cityId;
      WorldMediator::of(dream()).stopMarch(stop.grade);
    });

}  // namespace game
