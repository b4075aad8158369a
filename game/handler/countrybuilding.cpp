/*
 * Stores the states of the country buildings, with their extra information, in the map that is the
 * player's current one when the reply arrives.
 */
#include "game/net/message/countrybuilding.h"

#include "game/model/player_model_locator.h"
#include "game/model/world/world_model.h"

namespace game {

RECEIVE(CountrybuildingGCMessage).on(GC_COUNTRY_BUILDING_STATE, [](const auto& told) {
  WorldModel& map = player().currentWorldModel();
  map.countryBuildingStateInfo = told.states;
  map.countryBuildingStateInfoExtrainfo = told.extraInfo;
});

}  // namespace game
