/*
 * Feeds the server's world map messages into the home map. Lasting state such as cities, fog and
 * totals goes to the world model, while movements, the move mask and opened chests go to the
 * mediator. Storehouse data has a model of its own, and hang-up reports go to the mediator that
 * toldBy selects.
 */
#include "game/net/message/world.h"

#include "game/base/timer_manager.h"
#include "game/model/han_treasure_model_locator.h"
#include "game/model/world/world_model_locator.h"
#include "game/service/world/hangup_mediator.h"
#include "game/service/world/world_mediator.h"

namespace game {
namespace {

using namespace WorldGCMessage;

// The data of the home map; WorldMediator::home() is a different object, which handles movement.
WorldModelLocator& home() { return WorldModelLocator::getInstance(); }

// setCityInfos comes last, when the fog, chests and totals are already those of the new map.
void storeMap(const Of<GC_WORLD_CITY_INFO_UPDATE>& map) {
  home().fogInfos = map.fogs;
  home().chests = map.chests;
  home().totalOutput = map.totalOutput;
  home().militarySupply = map.militarySupply;
  home().maxMilitarySupply = map.maxMilitarySupply;
  home().totalKilled = map.totalKilled;
  home().setCityInfos(map.cities, map.capitals);
}

void storeMask(const Of<GC_MOVE_MASK>& mask) {
  WorldMediator& mediator = WorldMediator::home();
  mediator.moveMaskMode = mask.moveMaskMode;
  mediator.moveMaskA = mask.moveMaskA;
  mediator.moveMaskB = mask.moveMaskB;
}

// There is one set of these values, so each reply replaces the former one, whichever city it
// describes.
void storeViewedCity(const Of<GC_WORLD_CITY_EXTRA_INFO>& city) {
  home().output = city.output;
  home().attackers = city.attackers;
  home().defencers = city.defencers;
}

void applyHangupState(const Of<GC_HANGUP_STATE>& told) {
  // ASSISTANT_STOPPED counts too: the flag tells whom the report concerns, not whether anything is
  // running.
  const bool isAssistant =
      told.state == HangupState::ASSISTANT_RUNNING || told.state == HangupState::ASSISTANT_STOPPED;
  HangupMediator::toldBy(told.cross, told.extraInfo, isAssistant).applyState(told.state);
}

void storeGhostSoldiers(const Of<GC_YIN_BING_JIE_DAO_CITY_STATE>& ghosts) {
  home().yinbingState = ghosts.state;
  home().yinbingArr = ghosts.cityIds;
  home().yinbingTime = ghosts.time;
  home().setTimeDesc(ghosts.time);
}

void storeStorehouse(const Of<GC_HAN_STOREHOUSE_CITY_STATE>& state) {
  auto& treasure = HanTreasureModelLocator::instance();
  treasure.cityId = state.cityId;
  treasure.countDown = state.countDown;
  treasure.extraInfo = state.extraInfo;
  // The city is part of the clock's key, so storehouses in different cities do not share a clock.
  // A countdown of -5 starts the clock at 0, while the model keeps -5.
  TimerManager::addClock({ClockType::CLOCK_HANTREASURE_CITY, state.cityId}, std::max(0, state.countDown));
  home().marksChanged();
}

}  // namespace

RECEIVE(WorldGCMessage)
    .on(GC_WORLD_CITY_INFO_UPDATE, storeMap)
    .on(GC_WORLD_CITY_UPDATE, [](const auto& reply) { home().updateCity(reply.cityInfo); })
    .on(GC_WORLD_FOG_UPDATE,
        [](const auto& fog) { home().updateFog(fog.fogID, fog.unlocked, fog.percentage); })
    .on(GC_WORLD_CHEST_UPDATE,
        [](const auto& chest) {
          // Only a chest that is no longer visible has an effect here.
          if (!chest.visible) WorldMediator::home().openBoxByID(chest.chestID);
        })
    .on(GC_WORLD_MOVING_HERO_LIST, [](const auto& list) { WorldMediator::home().setHerosMove(list.moves); })
    .on(GC_STOP_MOVE, [](const auto& stop) { WorldMediator::home().arrive(stop.heroID, stop.cityID); })
    .on(GC_MOVE_MASK, storeMask)
    .on(GC_WORLD_CITY_EXTRA_INFO, storeViewedCity)
    .on(GC_HANGUP_STATE, applyHangupState)
    .on(GC_YIN_BING_JIE_DAO_CITY_STATE, storeGhostSoldiers)
    .on(GC_HAN_STOREHOUSE_CITY_STATE, storeStorehouse)
    .on(GC_PEOPLE_SENTIMENT_CITY_STATE, [](const auto& list) { home().updatePeoplePubData(list.events); });

}  // namespace game
