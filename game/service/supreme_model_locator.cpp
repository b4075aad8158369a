/*
 * Looks up contest participants, sends the requests that lead into the contest and closes its
 * views.
 */
#include "game/service/supreme_model_locator.h"

#include "game/component/managers/screen_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/window_type.h"

namespace game {

// Returns null for an unknown id. The pointer leads into dataSchedule and must not be kept beyond
// a change of that list.
const ParticipantInfoData* SupremeModelLocator::getParticipantInfoDataById(i32 id) const {
  auto position = std::ranges::find(dataSchedule, id, &ParticipantInfoData::id);
  return position == dataSchedule.end() ? nullptr : &*position;
}

void SupremeModelLocator::enterPortal(std::optional<i32> id) {
  // Tests for presence, not value: an id of 0 still requests a battle.
  if (id)
    CrosssupremeclientCGMessage::CG_CROSS_SUPREME_BATTLE(*id);
  else
    CrosssupremeclientCGMessage::CG_CROSS_SUPREME_PORTAL(0, 0);
}

void SupremeModelLocator::closeSupremeScreen() {
  if (ScreenManager::currentScreen() == ScreenType::SUPREME_SCREEN)
    ScreenManager::setCurrentScreen(ScreenType::GAMEWORLD_SCREEN);
}

// Relies on the supreme window ids being consecutive in WindowType.
void SupremeModelLocator::clearSupremeWindows() {
  for (i32 id = WindowType::WINDOW_SUPREME_REWARD; id <= WindowType::WINDOW_SUPREME_DOUBLE_SELF; ++id)
    WindowManager::hideWindow(id);
}

}  // namespace game
