/*
 * Keeps escape clocks in step with captivity for two separate groups. Prisoners in the player's
 * camp have clocks that follow the list given to setSlaves(); the player's own captured heroes
 * have theirs in heroSlaveList. A hero's state change creates or stops such a clock through
 * getHeroEscapeClock(), and setEscapeTime() restarts it with the time left.
 */
#include "game/model/slave_model_locator.h"

#include "game/base/timer_manager.h"
#include "game/constant/application_cmd.h"
#include "game/model/player_model_locator.h"
#include "game/net/message/hero.h"

namespace game {

void SlaveModelLocator::initialize() {
  NResponder::add(ApplicationCMD::ON_HERO_STATE_CHANGE, this, [this](UserHeroData* hero) {
    // Called for its effect on the clock; the result is not needed.
    if (hero) getHeroEscapeClock(*hero);
    NResponder::dispatch(ApplicationCMD::SLAVE_LIST_CHANGE);
  });
}

void SlaveModelLocator::setSlaves(List<SlaveData> slaves) {
  for (const SlaveData& slave : slaves) {
    if (slave.escapeTime > 0)
      TimerManager::addClock(escapeClockOf(slave), slave.escapeTime);
    else
      TimerManager::removeClock(escapeClockOf(slave));
  }
  set(slaveList, std::move(slaves), true);
}

TimerClock* SlaveModelLocator::getHeroEscapeClock(const UserHeroData& hero) {
  if (!BattleType::checkSoldierState(hero.heroState, BattleType::SOLDIER_STATE_SLAVE)) {
    if (heroSlaveList.erase(hero.heroUUID)) TimerManager::stop({ClockType::CLOCK_SLAVE_RUN, hero.heroUUID});
    return nullptr;
  }
  // Nothing is added for a hero that the player does not have, hence the second lookup.
  if (!heroSlaveList.contains(hero.heroUUID)) setEscapeTime(hero.heroUUID, 0);
  auto found = heroSlaveList.find(hero.heroUUID);
  return found == heroSlaveList.end() ? nullptr : found->second.get();
}

void SlaveModelLocator::setEscapeTime(Long heroUUID, i32 seconds) {
  if (!player().getUserHeroDataByHeroUUID(heroUUID)) return;
  heroSlaveList[heroUUID] =
      TimerManager::addClock({ClockType::CLOCK_SLAVE_RUN, heroUUID}, std::max(seconds, 0));
  NResponder::dispatch(ApplicationCMD::UPDATE_SLAVE_TIME);
}

}  // namespace game
