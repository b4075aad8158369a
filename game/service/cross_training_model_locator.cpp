#include "game/service/cross_training_model_locator.h"

#include "game/component/managers/screen_manager.h"
#include "game/component/managers/window_manager.h"

namespace game {

using namespace CrosstrainingCGMessage;

void CrossTrainingModelLocator::updateCurrentView(const Text& viewType, i32 roomId, i32 page) {
  view_ = viewType;
  if (viewType != VIEW_HOUSE) return;
  roomId_ = roomId;
  page_ = page;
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
  if (view_ == VIEW_HOUSE)
    CG_CROSS_TRAINING_PANEL(false);
  else
    ScreenManager::setCurrentScreen(ScreenType::GAMEWORLD_SCREEN);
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

}  // namespace game
