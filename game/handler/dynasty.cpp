/*
 * Applies dynasty messages to one shared world model and decides when its screen opens or closes.
 * The map message fills the model as a whole, and city messages then change single cities. A stop
 * goes through the WorldMediator of the same model, which lets the hero arrive.
 */
#include "game/net/message/dynasty.h"

#include "game/component/managers/screen_manager.h"
#include "game/model/player_model_locator.h"
#include "game/model/world/world_model_locator.h"
#include "game/service/world/world_mediator.h"

namespace game {
namespace {

using namespace DynastyGCMessage;

WangchaoWorldModelLocator& dynasty() { return WangchaoWorldModelLocator::getInstance(); }

void storeMap(const Of<GC_DYNASTY_CITY_UPDATE>& map) {
  dynasty().activityOpen = map.activityOpen != 0;
  dynasty().roundOpen = map.roundOpen != 0;
  dynasty().mapName = map.mapName;
  dynasty().mapTime = map.mapTime;
  dynasty().goleCity = map.goleCity;
  dynasty().dynastyBossCityIds = fromValue<List<i32>>(map.extraInfo["bossCityIds"]);
  dynasty().setOwnSide(MapKind::Dynasty, map.extraInfo["country"].toInt());  // Provisional: the key.
  dynasty().setCityInfos(map.cities, map.capitals);
}

void enterMap(const Of<GC_DYNASTY_ATTACK_MAP_MODEL_ID>& map) {
  // Reopens the screen if the server sends another map than the visible one.
  const bool isThere = ScreenManager::isActiving(ScreenType::WANGCHAO_SCREEN);
  // With id 3 stored and 5 arriving while the screen is open, the game world is set first and the
  // dynasty screen after it. An equal id or a closed screen skips this step.
  if (map.mapId != dynasty().wangchaoId && isThere)
    ScreenManager::setCurrentScreen(ScreenType::GAMEWORLD_SCREEN);
  // Must follow the comparison, which needs the previous id, and precede the opening, so that the
  // screen can read the new one.
  dynasty().wangchaoId = map.mapId;
  ScreenManager::setCurrentScreen(ScreenType::WANGCHAO_SCREEN);
}

}  // namespace

RECEIVE(DynastyGCMessage)
    .on(GC_DYNASTY_CITY_UPDATE, storeMap)
    .on(GC_DYNASTY_WORLD_CITY_UPDATE, [](const auto& reply) { dynasty().updateCity(reply.cityInfo); })
    .on(GC_DYNASTY_WORLD_CITY_EXTRA_INFO, [](const auto& city) { dynasty().describeCity(city); })
    .on(GC_DYNASTY_STOP_MOVE,
        [](const auto& stop) { WorldMediator::of(dynasty()).arrive(stop.heroID, stop.cityID); })
    .on(GC_DYNASTY_ATTACK_MAP_MODEL_ID, enterMap)
    .on(GC_DYNASTY_ATTACK_END, [](const auto&) {
      // A player who is on another screen when the attack ends stays there.
      if (ScreenManager::currentScreen() == ScreenType::WANGCHAO_SCREEN)
        ScreenManager::setCurrentScreen(ScreenType::GAMEWORLD_SCREEN);
    });

}  // namespace game
