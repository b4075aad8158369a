#include "game/service/world/hangup_mediator.h"

#include "game/base/pending.h"
#include "game/base/timer_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/application_cmd.h"
#include "game/constant/battle_type.h"
#include "game/model/player_model_locator.h"
#include "game/model/world/world_model_locator.h"
#include "game/net/message/cross.h"
#include "game/net/message/dynasty.h"
#include "game/net/message/hero.h"
#include "game/service/world/world_mediator.h"

namespace game {

HangupMediator& HangupMediator::of(const WorldModel& model) {
  static std::map<MapFamily, HangupMediator*> all;
  const MapFamily family = model.traits().family;
  if (!all.contains(family)) all[family] = make<HangupMediator>(modelOf(family)).detach();
  return *all[family];
}

HangupMediator& HangupMediator::current() { return of(PlayerModelLocator::instance().currentWorldModel()); }

HangupMediator::HangupMediator(WorldModel& model)
    : model(model), clockName("hangup" + std::to_string(static_cast<int>(model.traits().family))) {
  NResponder::add(ApplicationCMD::SETTING_WINDOW_LOGOUT_GAME, this, [this] {
    doStopHangup();
    applyState(0);
  });
}

bool HangupMediator::checkSoldierInHangup(i32 heroId) {
  const PlayerModelLocator& player = PlayerModelLocator::instance();
  const WorldModel& map = player.currentWorldModel();
  const UserHeroData* hero = player.getUserHeroDataByHeroID(heroId);
  constexpr i32 DRIVEN = BattleType::SOLDIER_STATE_AUTO_ATK | BattleType::SOLDIER_STATE_AUTO_DEF;
  return map.isInHangup && hero && (map.stateOf(*hero) & DRIVEN) != 0;
}

void HangupMediator::applyState(i32 state) {
  if (state == RUNNING || state == ASSISTANT_RUNNING) model.set(model.isInHangup, true);
  if (state == ASSISTANT_STOPPED) model.set(model.isInHangup, false);
  if (state == STOPPED) doStopHangup();
  model.set(model.hangupState, state, true);
}

void HangupMediator::openHangupBeginPanel(bool isattrack) {
  isAttrack = isattrack;
  cityData = model.currentCityData;
  targetCityId = cityData.id;
  WindowManager::showWindow(WindowType::WINDOW_HANGUP_BEGIN);
}

void HangupMediator::openHangupPanel() {
  if (model.isCrossWorld) return CrossCGMessage::CG_CROSS_OPEN_AUTO_HANGUP_PANEL_INFO();
  if (model.isWangchaoWorld) return DynastyCGMessage::CG_DYNASTY_OPEN_AUTO_HANGUP_PANEL_INFO();
  WorldCGMessage::CG_OPEN_AUTO_HANGUP_PANEL_INFO();
}

void HangupMediator::startHangup(const List<Ref<UserHeroData>>& selectedheros) {
  pending("HangupMediator.startHangup", {Value::box(selectedheros)});
}

void HangupMediator::startAutoAssist(i32 cityId) { pending("HangupMediator.startAutoAssist", {cityId}); }

void HangupMediator::doStartHangup(i32 leftTime, bool isattrack, bool isAutoAssist) {
  pending("HangupMediator.doStartHangup", {leftTime, isattrack, isAutoAssist});
}

bool HangupMediator::isCityAtCopyActivity() const {
  return pending("HangupMediator.isCityAtCopyActivity").toBool();
}

void HangupMediator::stopHangup() {
  if (!model.isInHangup) return;
  doStopHangup();
  if (model.isCrossWorld) return CrossCGMessage::CG_CROSS_STOP_AUTO_HANGUP();
  if (model.isWangchaoWorld) return DynastyCGMessage::CG_DYNASTY_STOP_AUTO_HANGUP();
  WorldCGMessage::CG_STOP_AUTO_HANGUP();
}

void HangupMediator::stopHangupByCityId(i32 cityId) {
  if (cityId == targetCityId) stopHangup();
}

void HangupMediator::doStopHangup() {
  model.set(model.isInHangup, false);
  TimerManager::removeClock(clockName);
}

void HangupMediator::clearMoveData() {
  if (model.isCrossWorld || model.isWangchaoWorld) WorldMediator::of(model).clearMarches();
}

}  // namespace game
