// Events and other temporary objects on the cities of a map.
#include "engine/core/clock.h"
#include "game/base/timer_manager.h"
#include "game/constant/application_cmd.h"
#include "game/model/player_model_locator.h"
#include "game/model/world/world_model.h"
#include "game/net/message/worldboss.h"

namespace game {
namespace {

using namespace ClockType;

// A city without a clock does not count as run out. So an untimed sentiment event, or a permanent
// fief whose clock is already gone, stays in its list through every sweep.
bool hasRunOut(i32 clock, i32 cityId) {
  const TimerClock* running = TimerManager::getClock({clock, cityId});
  return running && running->leftTime() <= 0;
}

// Removes the records for which the test returns true, with their clocks.
template <class T, class Test>
void drop(List<T>& records, i32 clock, Test isChosen) {
  // The test must run before removeClock, because runOutOn reads the very clock that is taken away
  // here.
  std::erase_if(records, [&](const T& record) {
    if (!isChosen(record)) return false;
    TimerManager::removeClock({clock, record.cityId});
    return true;
  });
}

constexpr auto ALL = [](const auto&) { return true; };
auto onCity(i32 cityId) {
  return [=](const auto& record) { return record.cityId == cityId; };
}
auto runOutOn(i32 clock) {
  return [=](const auto& record) { return hasRunOut(clock, record.cityId); };
}

i32 secondsLeftOn(i32 clock) {
  const TimerClock* running = TimerManager::getClock(clock);
  return running ? static_cast<i32>(std::lround(running->leftTime() / 1000)) : 0;
}

}  // namespace

// Adds to the list instead of replacing it. An entry without a finish time above 0 is skipped,
// which leaves a record already held for that city as it was.
void WorldModel::updateRandomEventData(const List<EventInfoData>& events) {
  if (kind_ != MapKind::Home) return;
  for (const EventInfoData& event : events) {
    if (event.eventFinishTime <= 0) continue;
    putByCity(randomEventData, event);
    // Each city has its own clock but all share one callback, which takes no city and looks
    // through the whole list for clocks that ran out.
    TimerManager::addClock({CLOCK_RANDOMEVENT_BASE, event.cityId}, event.eventFinishTime)
        ->registCallBack(this, &WorldModel::sweepRandomEvents);
  }
  onRandomEventsChanged();
}

void WorldModel::sweepRandomEvents() {
  drop(randomEventData, CLOCK_RANDOMEVENT_BASE, runOutOn(CLOCK_RANDOMEVENT_BASE));
  onRandomEventsChanged();
}

void WorldModel::clearRandomEvent(i32 cityId) {
  drop(randomEventData, CLOCK_RANDOMEVENT_BASE, onCity(cityId));
  onRandomEventsChanged();
}

void WorldModel::clearAllRandomEvent() {
  drop(randomEventData, CLOCK_RANDOMEVENT_BASE, ALL);
  onRandomEventsChanged();
}

// The methods above end here after changing the list, and so does setRuins, so that
// randomEventCount keeps step with the size of randomEventData.
void WorldModel::onRandomEventsChanged() {
  set(randomEventCount, static_cast<i32>(randomEventData.size()));
  marksChanged();
}

void WorldModel::updatePeoplePubData(const List<PeopleSentimentCityInfoData>& events) {
  if (kind_ != MapKind::Home) return;
  for (const PeopleSentimentCityInfoData& event : events) {
    // This holds for untimed events too: they need a countDown above 0 to be listed, although no
    // clock is made from it.
    if (event.countDown <= 0) continue;
    putByCity(peoplePubData, event);
    const ClockKey clock{CLOCK_PEOPLE_PUB_BASE, event.cityId};
    // Only a TIMED event has a clock. If the clock of an earlier event stayed under an untimed
    // one, its end would make sweepPeoplePub drop the new event, since the sweep judges by the
    // city's clock alone.
    if (event.eventType == SentimentEvent::TIMED)
      TimerManager::addClock(clock, event.countDown)->registCallBack(this, &WorldModel::sweepPeoplePub);
    else
      TimerManager::removeClock(clock);  // the clock of the replaced event
  }
  marksChanged();
}

void WorldModel::sweepPeoplePub() {
  drop(peoplePubData, CLOCK_PEOPLE_PUB_BASE, runOutOn(CLOCK_PEOPLE_PUB_BASE));
  marksChanged();
}

void WorldModel::clearPeoplePub(i32 cityId) {
  drop(peoplePubData, CLOCK_PEOPLE_PUB_BASE, onCity(cityId));
  marksChanged();
}

void WorldModel::clearAllPeoplePub() {
  drop(peoplePubData, CLOCK_PEOPLE_PUB_BASE, ALL);
  marksChanged();
}

void WorldModel::updateFiefInfo(const List<FiefDataData>& fiefs, bool clear) {
  if (kind_ != MapKind::Home) return;
  // Plain clearing would leave the clocks of cities that are not in the new list running.
  if (clear) drop(fiefEventDatas, CLOCK_FIEF_CITY_BASE, ALL);
  for (const FiefDataData& fief : fiefs) {
    putByCity(fiefEventDatas, fief);
    TimerManager::addClock({CLOCK_FIEF_CITY_BASE, fief.cityId}, fief.countDown)
        ->registCallBack(this, &WorldModel::sweepFiefs);
  }
  marksChanged();
}

// A permanent fief only loses its clock.
void WorldModel::sweepFiefs() {
  // The drop template does not fit here: the clock goes for each fief whose time is up, but the
  // record only for one that is WAITING.
  std::erase_if(fiefEventDatas, [](const FiefDataData& fief) {
    if (!hasRunOut(CLOCK_FIEF_CITY_BASE, fief.cityId)) return false;
    TimerManager::removeClock({CLOCK_FIEF_CITY_BASE, fief.cityId});
    return fief.fiefType == FiefType::WAITING;
  });
  marksChanged();
}

void WorldModel::clearFiefEvent(i32 cityId) {
  drop(fiefEventDatas, CLOCK_FIEF_CITY_BASE, onCity(cityId));
  marksChanged();
}

void WorldModel::clearAllFiefEvent() {
  drop(fiefEventDatas, CLOCK_FIEF_CITY_BASE, ALL);
  marksChanged();
}

// Reward states live apart from the fiefs, so clearing fief events leaves them in place.
void WorldModel::updateFiefEventAwardState(i32 cityId, i32 rewardState) {
  fiefEventReward_[cityId] = rewardState;
  marksChanged();
}

i32 WorldModel::getFiefCityRewardState(i32 cityId) const {
  auto at = fiefEventReward_.find(cityId);
  return at == fiefEventReward_.end() ? 0 : at->second;
}

void WorldModel::updateCrossJiudingRandomEventData(const List<JdReMenuModelData>& events, bool isReset) {
  if (!isCrossJiuDing) return;
  // These records have no clocks, so a plain clear is enough. An event leaves when it arrives with
  // a state other than GOES_ON, or at a reset.
  if (isReset) crossJiudingRandomEventData.clear();
  for (const JdReMenuModelData& event : events) {
    if (event.state == JdReState::GOES_ON)
      putByCity(crossJiudingRandomEventData, event);
    else
      std::erase_if(crossJiudingRandomEventData, onCity(event.cityId));
  }
  marksChanged();
}

const char* WorldModel::getRandomEventTextureByType(i32 iconId) {
  switch (iconId) {
    case 0: return "mq_peopublic";
    case 1:
    case 2: return "mq_bonus";
    case 1001: return "random_event_award";
    case 1002: return "random_event_battle";
    case 1003: return "random_event_choice";
    case 1004: return "random_event_donate";
    default: return "";
  }
}

PictureName WorldModel::getFiefEventTextureByCountry(i32 countryId) {
  return PictureFamily{"fiefEvent_flag_", "fiefEvent_flag_0"}[countryId];
}

// The key includes the map, because cities on different maps can have the same number.
ClockKey WorldModel::ruinClock(i32 cityId) const {
  return {CLOCK_CONQUER_CITY, Long(isCrossWorld, static_cast<u32>(cityId))};
}

void WorldModel::setRuins(List<ConquerCityInfoOfMsgData> ruins, List<CountryConquerInfoOfMsgData> countries) {
  // Must come before the move, while the old list still tells which clocks were started.
  for (const auto& ruin : conquerCityList) TimerManager::removeClock(ruinClock(ruin.cityId));
  conquerCityList = std::move(ruins);
  mournCityList = std::move(countries);
  conquerCityTime = Clock::millis();
  for (const auto& ruin : conquerCityList) {
    // A ruined city loses its random event. This is why the method ends with onRandomEventsChanged
    // and not just marksChanged.
    drop(randomEventData, CLOCK_RANDOMEVENT_BASE, onCity(ruin.cityId));
    // A ruin that arrives without time left gets no clock, so sweepRuins passes it over and it
    // stays until clearRainCity or the next setRuins.
    if (ruin.leftTime > 0)
      TimerManager::addClock(ruinClock(ruin.cityId), ruin.leftTime)
          ->registCallBack(this, &WorldModel::sweepRuins);
  }
  onRandomEventsChanged();
}

void WorldModel::sweepRuins() {
  // Loops over a copy, because clearRainCity erases from conquerCityList and would invalidate the
  // iterators of a loop over the list itself.
  for (const auto& ruin : List<ConquerCityInfoOfMsgData>(conquerCityList)) {
    const TimerClock* clock = TimerManager::getClock(ruinClock(ruin.cityId));
    if (clock && clock->leftTime() <= 0) clearRainCity(ruin.cityId);
  }
}

void WorldModel::clearRainCity(i32 cityId) {
  TimerManager::removeClock(ruinClock(cityId));
  std::erase_if(conquerCityList, onCity(cityId));
  marksChanged();
  NResponder::dispatch(ApplicationCMD::CONQUER_CITY_CLEAR, cityId);
}

void WorldModel::distoryRainData() {
  setRuins({}, {});
  // Comes after setRuins, which sets this time to the present.
  conquerCityTime = 0;
}

bool WorldModel::isRainMineById(i32 cityId) const {
  const ConquerCityInfoOfMsgData* ruin = getRainInfoById(cityId);
  return ruin && ruin->country == player().country;
}

bool WorldModel::getMournStateById(i32 cityId) const {
  const ConquerCityInfoOfMsgData* ruin = getRainInfoById(cityId);
  return ruin && ruin->preCountry == player().country;
}

// The timer callback keeps a reference to left and writes to it later, so the caller must pass a
// field that lives as long as the model, not a local variable.
void WorldModel::countDown(i32 clock, i32 seconds, i32& left) {
  if (TimerClock* running = TimerManager::getClock(clock)) running->removeCallBack(this);
  if (seconds > 0)
    TimerManager::addClock(clock, seconds)
        ->registCallBack(
            this, [this] { marksChanged(); }, [this, clock, &left] { set(left, secondsLeftOn(clock)); });
  marksChanged();
}

void WorldModel::setTimeDesc(i32 time) { countDown(CLOCK_YINGBING_WORLD, time, yinbingTimeNum); }
void WorldModel::setWBTimeDesc(i32 time) { countDown(CLOCK_WORLDBOSS_CD, time, worldBossTimeNum); }

bool WorldModel::getWorldBossState(i32 cityId) const {
  return worldBossState == BossOnMap::COMES && std::ranges::count(worldBossArr, cityId) > 0;
}

// The time is kept only in the clock, from which callPhantomLeftTimeInSeconds works it out at each
// call.
void WorldModel::setCallPhantomLeftTimeInSeconds(i32 seconds) {
  TimerManager::addClock(CLOCK_CALLPHANTOM, seconds);
}

i32 WorldModel::callPhantomLeftTimeInSeconds() const { return secondsLeftOn(CLOCK_CALLPHANTOM); }

}  // namespace game
