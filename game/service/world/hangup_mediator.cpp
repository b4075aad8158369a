/*
 * Lets heroes fight on by themselves around a chosen city, with one mediator for each family of
 * maps. startHangup and startAutoAssist merely send requests; doStartHangup starts a beat of one
 * second and a clock for the remaining time. On each beat, tick passes the heroes in the chosen
 * mode to drive, which sends the command that suits their state. stopHangup ends this and tells
 * the server, while doStopHangup ends it locally. As replies do not always name their map,
 * awaitAnswer notes who has asked and toldBy uses that to find the recipient.
 */
#include "game/service/world/hangup_mediator.h"

#include "game/base/timer_manager.h"
#include "game/component/managers/tip_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/application_cmd.h"
#include "game/constant/battle_type.h"
#include "game/constant/window_type.h"
#include "game/model/auto_assist_model_locator.h"
#include "game/model/country_copy_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/model/slave_model_locator.h"
#include "game/model/world/world_model_locator.h"
#include "game/net/message/autoassist.h"
#include "game/net/message/battle.h"
#include "game/net/message/common.h"
#include "game/net/message/cross.h"
#include "game/net/message/dynasty.h"
#include "game/net/message/hero.h"
#include "game/service/message_manager.h"
#include "game/service/world/world_mediator.h"
#include "game/service/world/world_message_manager.h"

namespace game {
namespace {

using namespace BattleType;

// A tick takes one second, so this is a little under a minute.
constexpr i32 MARCH_PATIENCE = 50;  // ticks

List<i32> idsOf(const List<Ref<UserHeroData>>& heroes) {
  List<i32> ids;
  for (const Ref<UserHeroData>& hero : heroes) ids.push_back(hero->heroID);
  return ids;
}

// On this mediator's map, independent of the player's.
void challenge(const WorldModel& map, Long heroUUID) {
  sendOn(map.traits().family, CrossCGMessage::CG_CROSS_SINGLE_BATTLE,
         DynastyCGMessage::CG_DYNASTY_SINGLE_BATTLE, BattleCGMessage::CG_SINGLE_BATTLE, heroUUID);
}

}  // namespace

// Creates the mediator on first use and never destroys it, so the reference stays valid.
HangupMediator& HangupMediator::of(const WorldModel& model) {
  static std::map<MapFamily, HangupMediator*> all;
  const MapFamily family = model.traits().family;
  if (!all.contains(family)) all[family] = make<HangupMediator>(modelOf(family)).detach();
  return *all[family];
}

// Finds the mediator that a server message concerns, from the surest sign to the weakest: the
// message's own data, then an open request, then a running loop, and finally where the player is.
// Example: if home asked at second 10 and dynasty at 12, the deadlines are 15 and 17, so a reply
// at 13 goes to dynasty.
HangupMediator& HangupMediator::toldBy(i32 cross, const Extra& extra, bool isAssistant) {
  HangupMediator &home = of(modelOf(MapFamily::Home)), &dynasty = of(modelOf(MapFamily::Dynasty));
  if (extra["wangchao"].toBool()) return dynasty;  // Provisional: the key.
  if (cross != 0) return of(modelOf(MapFamily::Cross));
  if (extra.json().has("wangchao")) return home;
  if (isAssistant) return home;
  if (std::max(home.answerDue_, dynasty.answerDue_) > Clock::millis())
    return home.answerDue_ > dynasty.answerDue_ ? home : dynasty;
  if (home.model.isInHangup != dynasty.model.isInHangup) return home.model.isInHangup ? home : dynasty;
  return player().inWangchao ? dynasty : home;
}

// A deadline rather than a flag, so a request that gets no reply stops counting after five
// seconds.
void HangupMediator::awaitAnswer() {
  constexpr i64 PATIENCE = 5000;
  answerDue_ = Clock::millis() + PATIENCE;
}

HangupMediator& HangupMediator::current() { return of(player().currentWorldModel()); }

HangupMediator::HangupMediator(WorldModel& model)
    : model(model), clockName("hangup" + std::to_string(static_cast<int>(model.traits().family))) {
  // Clears what belongs to the player who logs out. doStopHangup is used because it sends no
  // request.
  NResponder::add(ApplicationCMD::SETTING_WINDOW_LOGOUT_GAME, this, [this] {
    doStopHangup();
    applyState(0);
    targetCityId = 0;
    cityData = {};
    isAttrack = false;
    canUseGoldRecruit = true;
    moveFlags_.clear();
  });
}

bool HangupMediator::checkSoldierInHangup(i32 heroId) {
  const WorldModel& map = player().currentWorldModel();
  const UserHeroData* hero = player().getUserHeroDataByHeroID(heroId);
  // Either of the two bits is enough, but the loop must also be running on the player's current
  // map.
  constexpr i32 DRIVEN = SOLDIER_STATE_AUTO_ATK | SOLDIER_STATE_AUTO_DEF;
  return map.isInHangup && hero && (map.stateOf(*hero) & DRIVEN) != 0;
}

// Takes over a state without starting the beat, which is up to doStartHangup. STOPPED also ends
// beat and clock, whereas ASSISTANT_STOPPED just clears the flag.
void HangupMediator::applyState(i32 state) {
  using namespace HangupState;
  if (state == RUNNING || state == ASSISTANT_RUNNING) model.set(model.isInHangup, true);
  if (state == ASSISTANT_STOPPED) model.set(model.isInHangup, false);
  if (state == STOPPED) doStopHangup();
  model.set(model.hangupState, state, true);
}

void HangupMediator::openHangupBeginPanel(bool isattrack) {
  isAttrack = isattrack;
  // Copies the city, so that selecting another one on the map does not change the target that
  // startHangup sends later.
  cityData = model.currentCityData;
  targetCityId = cityData.id;
  WindowManager::showWindow(WindowType::WINDOW_HANGUP_BEGIN);
}

void HangupMediator::openHangupPanel() {
  awaitAnswer();
  sendOn(model.traits().family, CrossCGMessage::CG_CROSS_OPEN_AUTO_HANGUP_PANEL_INFO,
         DynastyCGMessage::CG_DYNASTY_OPEN_AUTO_HANGUP_PANEL_INFO,
         WorldCGMessage::CG_OPEN_AUTO_HANGUP_PANEL_INFO);
}

// The loop starts when the server's reply has arrived.
void HangupMediator::startHangup(const List<Ref<UserHeroData>>& selectedheros) {
  awaitAnswer();
  const List<i32> heroIds = idsOf(selectedheros);
  // Recruiting and the assistant are touched on the home map alone.
  if (!model.isCrossWorld && !model.isWangchaoWorld) {
    player().startRecruit();
    assistant().set(assistant().isAutoAssistOpened, false);
  }
  sendOn(model.traits().family, CrossCGMessage::CG_CROSS_START_AUTO_HANGUP,
         DynastyCGMessage::CG_DYNASTY_START_AUTO_HANGUP, WorldCGMessage::CG_START_AUTO_HANGUP, targetCityId,
         heroIds, canUseGoldRecruit);
}

void HangupMediator::startAutoAssist(i32 cityId) {
  const List<Ref<UserHeroData>> heroes = assistant().herosAutoAssist();
  const CityData* city = WorldMediator::current().getCityDataById(cityId);
  cityData = city ? *city : CityData();
  targetCityId = cityId;
  canUseGoldRecruit = assistant().choice().isUseGoldRescuit;
  // Without heroes nothing is sent. awaitAnswer is not needed here, because toldBy has a rule of
  // its own for the assistant.
  if (heroes.empty()) return TipManager::bubble(tr("Battle.notSelectHero"));
  player().startRecruitAutoAssist();
  AutoassistCGMessage::CG_START_AUTO_ASSIST_HANGUP(cityId, idsOf(heroes), canUseGoldRecruit);
}

void HangupMediator::doStartHangup(i32 leftTime, bool isattrack) {
  // tick selects heroes by this state, so it must be set before the first tick. clear comes before
  // the new timer, so that a restart does not leave two beats running.
  newSoldierState_ = isattrack ? SOLDIER_STATE_AUTO_ATK : SOLDIER_STATE_AUTO_DEF;
  clear();
  beat_ = setInterval(this, 1000, &HangupMediator::tick);
  TimerManager::addClock(clockName, std::max(leftTime, 0))->registCallBack(this, &HangupMediator::stopHangup);
  // Acts at once instead of after a second. If no time is left, this tick already ends the loop.
  tick();
}

bool HangupMediator::isCityAtCopyActivity() const {
  const auto* raid = ofCity(CountryCopyModelLocator::instance().countryCopyCitys, targetCityId);
  return !model.isCrossWorld && raid && raid->onPrepare;
}

void HangupMediator::tick() {
  if (!MessageManager::instance().connected()) {
    // Without a connection a request could not arrive, so the loop is ended locally.
    doStopHangup();
    return clearMoveData();
  }
  const TimerClock* clock = TimerManager::getClock(clockName);
  if (!clock || !clock->running() || clock->leftTime() <= 0) {
    // stopHangup returns early if the model is not marked as running, so the beat is ended here in
    // any case.
    clear();
    return stopHangup();
  }
  // Iterates over a copy, because the player's list may change while commands are being sent.
  for (const Ref<UserHeroData>& hero : List<Ref<UserHeroData>>(player().heros))
    if (model.stateOf(*hero) & newSoldierState_) drive(*hero);
}

// Limits how often a hero gets the same command: the first call acts, then as many calls as skips
// says are passed over. With skips = 3, calls 1, 5 and 9 act.
bool HangupMediator::Pace::acts(i32 heroId) {
  i32& count = left[heroId];
  if (count-- > 0) return false;
  count = skips;
  return true;
}

// The state consists of bits and the first matching branch wins, so a hero on the march is not
// also sent to recruit, for example.
void HangupMediator::drive(const UserHeroData& hero) {
  const i32 state = model.stateOf(hero);
  if (state & SOLDIER_STATE_MOVE) {
    watchMarch(hero);
  } else if (state & SOLDIER_STATE_SLAVE) {
    const TimerClock* escape = prisonCamp().getHeroEscapeClock(hero);
    if (escape && escape->leftTime() <= 0 && slaveFlags_.acts(hero.heroID))
      SlaveCGMessage::CG_SLAVE_ESCAPE(hero.heroUUID);
  } else if (state & SOLDIER_STATE_RECRUIT) {
    if (recruitFlags_.acts(hero.heroID)) recruit(hero);
  } else if (state & SOLDIER_STATE_BATTLE) {
    if (battleFlags_.acts(hero.heroID)) challenge(model, hero.heroUUID);
    // Leaves before the erase below, so the count lasts through a battle. Any other state deletes
    // it, and the next battle is answered with a challenge at once.
    return;
  } else if (state & SOLDIER_STATE_IDLE || state == newSoldierState_) {
    if (idleFlags_.acts(hero.heroID)) marchOn(hero);
  }
  battleFlags_.left.erase(hero.heroID);
}

// Detects marches that do not leave their city.
void HangupMediator::watchMarch(const UserHeroData& hero) {
  const Watch fresh{model.cityOf(hero), MARCH_PATIENCE};
  const auto watched = moveFlags_.find(hero.heroID);
  if (watched != moveFlags_.end() && watched->second.cityId == fresh.cityId) {
    // The first sight stores 50, the next 50 ticks in the same city count down to 0, and the one
    // after that stops the march. The watch then starts afresh, as it does when the hero reaches
    // another city.
    if (--watched->second.patience >= 0) return;
    WorldMessageManager::CG_STOP_MOVE(model.traits().family, hero.heroID);
  }
  moveFlags_[hero.heroID] = fresh;
}

// Marches to the first city on the path where there is a battle, or else to the next city.
void HangupMediator::marchOn(const UserHeroData& hero) const {
  WorldMediator& mediator = WorldMediator::of(model);
  const CityData *from = model.getCityDataByID(model.cityOf(hero)),
                 *target = model.getCityDataByID(targetCityId);
  if (!from || !target || !model.cityState(targetCityId)) return;
  // A middle city is needed only between different areas; 0 stands for none.
  const i32 middle = from->areaId == target->areaId ? 0 : mediator.hungupMiddleId;
  CityPath path = model.roadManager().getPathByAStar(model, from->id, targetCityId, middle);
  if (path.empty())
    path = model.roadManager().getHangupPathByAStar(model, from->id, targetCityId, false, middle);
  // The path begins with the hero's own city, so at least two entries are needed for path[1] and
  // for the search from the second one.
  if (path.size() < 2) return;

  // Unknown cities and those with a rain state are passed over. Besides battles, a foreign city
  // that passes isGothroughCity ends the search. For the path 3, 8, 12, 15 with a battle in 12 the
  // hero is sent to 12, and without any such city to 8.
  const auto front = std::find_if(path.begin() + 1, path.end(), [this](i32 cityId) {
    const WorldCityInfoData* city = model.cityState(cityId);
    if (!city || model.getRainStateById(cityId)) return false;
    return city->fighting ||
           (city->country != model.ownCountry() && model.isGothroughCity(*city, cityId == targetCityId));
  });
  mediator.gotoCityByID(path.front(), front == path.end() ? path[1] : *front, hero.heroID);
}

void HangupMediator::recruit(const UserHeroData& hero) const {
  // Tokens are used up first. Gold comes second, and only if the player has allowed it and has
  // some.
  if (player().specialToken > 0)
    return sendOn(model.traits().family, CrossCGMessage::CG_CROSS_SPEED_RECRUIT,
                  DynastyCGMessage::CG_DYNASTY_SPEED_RECRUIT, HeroCGMessage::CG_SPEED_RECRUIT, hero.heroUUID);
  if (!canUseGoldRecruit || player().gold() <= 0) return;
  // Nobody has tapped, so nobody is told that a server without a number for it does not sell this.
  const PaidAction& action = player().inWangchao ? ConsumeType::RECRUIT_CD_DYNASTY : ConsumeType::RECRUIT_CD;
  if (action == 0) return;
  if (player().inWangchao) return CommonCGMessage::CG_CONFIRM_CONSUME(action, {hero.heroID});
  constexpr i32 AT_HOME = 1, ABROAD = 2;
  CommonCGMessage::CG_CONFIRM_CONSUME(
      action, {hero.heroID, currentHeroWorld() == MapFamily::Cross ? ABROAD : AT_HOME});
}

// Keeps the clock, because the map's icon uses it.
void HangupMediator::clear() {
  // The id is set to 0, so a repeated call does not clear a timer that has since got the same id.
  clearTimer(std::exchange(beat_, 0));
  // The callback is removed before the clock stops, so that stopping cannot lead back into
  // stopHangup.
  if (TimerClock* clock = TimerManager::getClock(clockName)) clock->removeCallBack(this);
  TimerManager::stop(clockName);
}

void HangupMediator::stopHangup() {
  // doStopHangup resets this flag, so the clock and the beat together cause just one request to
  // the server.
  if (!model.isInHangup) return;
  doStopHangup();
  awaitAnswer();
  sendOn(model.traits().family, CrossCGMessage::CG_CROSS_STOP_AUTO_HANGUP,
         DynastyCGMessage::CG_DYNASTY_STOP_AUTO_HANGUP, WorldCGMessage::CG_STOP_AUTO_HANGUP);
}

void HangupMediator::stopHangupByCityId(i32 cityId) {
  if (cityId == targetCityId) stopHangup();
}

// Ends the loop without a request, for cases where the server already knows or cannot be reached.
void HangupMediator::doStopHangup() {
  model.set(model.isInHangup, false);
  clear();
}

void HangupMediator::clearMoveData() {
  if (model.isCrossWorld || model.isWangchaoWorld) WorldMediator::of(model).clearMarches();
}

}  // namespace game
