/*
 * Tracks which view of the training grounds is open and sends the player's requests to the server.
 * Views report to updateCurrentView and leaveView, and the navigation methods use the remembered
 * view, room and page to decide where to go. Occupying, plundering, revenge and challenges store
 * the opponent in cacheCharId before their message goes out, so it is known when the battle
 * starts. A named clock in TimerManager drives countDown.
 */
#include "game/service/cross_training_model_locator.h"

#include "game/base/timer_manager.h"
#include "game/base/words.h"
#include "game/component/answer_wait.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/window_type.h"

namespace game {

using namespace CrosstrainingCGMessage;

// The number in ClockType is also used for another clock.
constexpr char COUNT_DOWN[] = "crossTraining";

void CrossTrainingModelLocator::updateCurrentView(const Text& viewType, i32 roomId, i32 page) {
  view_ = viewType;
  // Any view that opens counts as the answer enterPreviousView waits for. If the timer kept
  // running, it would take the player from the new view to the home screen.
  clearTimer(leaving_);
  // Only a house overwrites the room and page, so after a visit to the lobby enterHouse() still
  // finds the last house.
  if (viewType != VIEW_HOUSE) return;
  roomId_ = roomId;
  page_ = page;
}

void CrossTrainingModelLocator::leaveView(const Text& viewType) {
  if (view_ != viewType) return;
  view_ = VIEW_NONE;
  clearTimer(leaving_);
}

void CrossTrainingModelLocator::enterHouse(i32 roomId, i32 page) {
  CG_CROSS_TRAINING_ROOM_PANEL(roomId, page);
}

void CrossTrainingModelLocator::enterHouse() {
  if (roomId_)
    enterHouse(*roomId_, page_);
  else
    CG_CROSS_TRAINING_PANEL(false);
}

void CrossTrainingModelLocator::enterPreviousView() {
  const auto goHome = [] { ScreenManager::setCurrentScreen(ScreenType::GAMEWORLD_SCREEN); };
  if (view_ != VIEW_HOUSE) return goHome();
  CG_CROSS_TRAINING_PANEL(false);
  // A second call during the wait replaces the timer. Otherwise the id of the first one would be
  // lost, and no view could cancel it.
  clearTimer(leaving_);
  leaving_ = setTimeout(this, ANSWER_PATIENCE, goHome);
}

void CrossTrainingModelLocator::clearCrossTrainingWindows(bool all) {
  using namespace WindowType;
  for (i32 id : {WINDOW_CROSS_TRAINING_EXPBUFF, WINDOW_CROSS_TRAINING_MESSAGE, WINDOW_CROSS_TRAINING_REPORT,
                 WINDOW_CHAXUN, WINDOW_CHAXUN_LIST, WINDOW_CHAXUN_RESOULT})
    WindowManager::hideWindow(id);
  if (!all) return;
  WindowManager::hideWindow(WINDOW_CROSS_TRAINING_LOBBY);
  WindowManager::hideWindow(WINDOW_CROSS_TRAINING_HOUSE);
}

// A value of 90 sets countDown to 90000 and starts a clock that calls followClock; 0 or -5 sets it
// to 0 and removes the clock.
void CrossTrainingModelLocator::startCountDown(i32 seconds) {
  set(countDown, std::max(seconds, 0) * 1000.0);
  if (seconds > 0)
    TimerManager::addClock(COUNT_DOWN, seconds)
        ->registCallBack(this, nullptr, &CrossTrainingModelLocator::followClock);
  else
    TimerManager::removeClock(COUNT_DOWN);
}

void CrossTrainingModelLocator::followClock() {
  // Without a clock, countDown keeps its last value.
  if (const TimerClock* clock = TimerManager::getClock(COUNT_DOWN)) set(countDown, clock->leftTime());
}

void CrossTrainingModelLocator::occupy(i32 roomId, i32 pos, const Text& charId) {
  cacheCharId = charId;
  CG_CROSS_TRAINING_OCCUPY(roomId, pos, charId);
}

void CrossTrainingModelLocator::askForSeat(
    const Of<CrosstrainingGCMessage::GC_CROSS_TRAINING_OCCUPY_CONFIRM>& seat) {
  // Captures copies of the fields, because the player answers after this method has returned.
  // Since cacheCharId changes only on confirmation, declining keeps the previous opponent.
  auto plunder = [this, roomId = seat.roomId, pos = seat.pos, charId = seat.charId] {
    cacheCharId = charId;
    CG_CROSS_TRAINING_PLUNDER(roomId, pos, charId);
  };
  WindowManager::showWindow(
      TRAINING_MESSAGE, {.message = seat.text, .buttonCount = 2, .confirmCallback = plunder}, Shown::OnTop);
}

void CrossTrainingModelLocator::showGetRewardWindow(const Text& text) {
  WindowManager::showWindow(TRAINING_MESSAGE,
                            {.message = text,
                             .confirmLabel = tr("CrossTraining.collect"),
                             .confirmCallback = [] { CG_CROSS_TRAINING_EXP(); }},
                            Shown::OnTop);
}

void CrossTrainingModelLocator::askForRevenge() {
  CG_CROSS_TRAINING_CLICK_NOTICE_REVENGE();
  set(canRevenge, false);
}

void CrossTrainingModelLocator::showRevengeWindow(const Text& revengeTips, const Text& charID) {
  auto revenge = [this, charID] {
    cacheCharId = charID;
    CG_CROSS_TRAINING_REVENGE(charID);
  };
  WindowManager::showWindow(
      TRAINING_MESSAGE, {.message = revengeTips, .buttonCount = 2, .confirmCallback = revenge}, Shown::OnTop);
}

void CrossTrainingModelLocator::challenge(const Text& charID) {
  cacheCharId = charID;
  CG_CROSS_TRAINING_CHALLENGE(charID);
}

}  // namespace game
