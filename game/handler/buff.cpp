#include "game/net/message/buff.h"

#include "engine/core/clock.h"
#include "game/model/player_model_locator.h"
#include "game/model/world/world_model_locator.h"

namespace game {
namespace {

// The stratagem messages of the home map are also used for the alliance map and the dynasty map. Their city
// ids differ from those of the home map.
WorldModel& mapWith(i32 cityId) {
  WorldModel &cross = CrossWorldModelLocator::getInstance(),
             &dynasty = WangchaoWorldModelLocator::getInstance();
  if (cross.isCrossAlliance && cross.cityState(cityId)) return cross;
  return dynasty.cityState(cityId) ? dynasty : WorldModelLocator::getInstance();
}

// Every map asks for the lord's stratagems, the alliance map as well, where those of his league count.
void storeCivils(const Of<BuffGCMessage::GC_CIVIL_BUFF_LIST>& list) {
  WorldModel& map = player().currentWorldModel();
  map.needRefreshCivils = false;
  if (CrossWorldModelLocator& cross = CrossWorldModelLocator::getInstance(); &map == &cross) {
    if (cross.isCrossAlliance && cross.hasLeagueStratagems) return;
    cross.hasLeagueStratagems = false;
  }
  map.civilOfficialsTime = Clock::millis();
  map.set(map.civilOfficials, list.civils);
}

}  // namespace

RECEIVE(BuffGCMessage)
    .on(GC_BUFF_ADD, [](const auto& add) { mapWith(add.targetId).addBuff(add.targetId, add.buff); })
    .on(GC_BUFF_REMOVE,
        [](const auto& gone) { mapWith(gone.targetId).removeBuff(gone.targetId, gone.buffid); })
    .on(GC_CROSS_BUFF_ADD, [](const auto& add) { modelOf(MapFamily::Cross).addBuff(add.targetId, add.buff); })
    .on(GC_CROSS_BUFF_REMOVE,
        [](const auto& gone) { modelOf(MapFamily::Cross).removeBuff(gone.targetId, gone.buffid); })
    .on(GC_CIVIL_BUFF_LIST, storeCivils);

}  // namespace game
