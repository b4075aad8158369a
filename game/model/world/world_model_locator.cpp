/*
 * Applies reports about teams, calls to arms and held cities to the map models, with one shared
 * template for expeditions and death armies that updates or removes known teams but adds none, and
 * picks the model for a map family.
 */
#include "game/model/world/world_model_locator.h"

#include "engine/core/clock.h"
#include "game/model/player_model_locator.h"
#include "game/net/message/dynasty.h"

namespace game {
namespace {

template <class Team>
void updateTeams(List<Team>& teams, const Team& team, i32 type, const List<i32>& cityIds) {
  auto held = std::ranges::find(teams, team.teamId, &Team::teamId);
  if (held == teams.end()) return;
  if (type == WorldModelLocator::LEAVES) teams.erase(held);
  // The last city of the road becomes the team's place: for {3, 8, 12} it is 12. An empty road
  // leaves it where it was.
  if (type == WorldModelLocator::MOVES && !cityIds.empty()) held->cityId = cityIds.back();
}

}  // namespace

void WorldModelLocator::enterDynasty() { DynastyCGMessage::CG_DYNASTY_ATTACK_MAP_MODEL_ID(); }

void WorldModelLocator::updateExpeditionlist(const WorldExpeditionTeamShowInfoData& team, i32 type,
                                             const List<i32>& cityIds) {
  updateTeams(expeditionaryList, team, type, cityIds);
}

void WorldModelLocator::updateDeathArmylist(const DeadCorpsTeamShowInfoData& team, i32 type,
                                            const List<i32>& cityIds) {
  updateTeams(deathArmyList, team, type, cityIds);
}

void WorldModelLocator::clearAllRandomEvent() {
  expeditionaryList.clear();
  WorldModel::clearAllRandomEvent();
}

void CrossWorldModelLocator::setMapTitle(i32 leftTime, i32 officialTokenCount) {
  // A count above 20 is really the time, so (5, 3600) is read as 5 calls and 3600 seconds.
  if (officialTokenCount > MOST_CALLS) std::swap(leftTime, officialTokenCount);
  set(crossCountryOfficialTokenCount, officialTokenCount);
  set(crossCountryTeamMapTime, leftTime, true);
}

void CrossWorldModelLocator::updateCityOccupyInfos(const List<CrossLgUpdateCityOccupyMsgModelData>& cities) {
  // Held times are brought up to now before new entries arrive, because all count from the one
  // start time; 4500 ms add 4 seconds. The sum is made in 64 bits and capped, so that it cannot
  // overflow.
  const i64 passed = Clock::millis() - std::exchange(cityOccupyStartTime, Clock::millis());
  for (auto& held : cityOccupyInfos)
    held.time = static_cast<i32>(std::min<i64>(held.time + passed / 1000, INT32_MAX));
  for (const auto& city : cities) putByCity(cityOccupyInfos, city);
  marksChanged();
}

WorldModel& modelOf(MapFamily family) {
  switch (family) {
    case MapFamily::Cross: return CrossWorldModelLocator::getInstance();
    case MapFamily::Dynasty: return WangchaoWorldModelLocator::getInstance();
    case MapFamily::DreamLand: return dream();
    default: return WorldModelLocator::getInstance();
  }
}

}  // namespace game
