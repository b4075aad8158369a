/*
 * Keeps at most one waiting hero in NewHeroModel and attempts the pop-up at once, then again on
 * each SCREEN_ENTER_START_NEW_HERO until neither a battle nor a queued quest reward is in the way.
 */
#include "game/service/new_hero.h"

#include <mutex>

#include "game/component/managers/screen_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/application_cmd.h"
#include "game/model/quest_bonus_queue.h"

namespace game {
namespace {

void attempt(i32 screenID) {
  NewHeroModel& model = NewHeroModel::instance();
  const bool isBusy =
      screenID == ScreenType::BATTLE_SCREEN || QuestBonusQueue::instance().catchBonusData() != nullptr;
  if (!model.catchBonusData || isBusy) return;
  model.ISHERONEW = false;
  // Empties the slot while handing the hero over, so that the next dispatch does not open the same
  // pop-up again.
  WindowManager::showWindow(NEW_HERO, *std::exchange(model.catchBonusData, {}), Shown::OnTop);
}

}  // namespace

bool isNewHeroShown() {
  return !NewHeroModel::instance().ISHERONEW && WindowManager::isActiving(WindowType::WINDOW_HAVE_HERO);
}

void tryShowNewHero(NewHero hero) {
  NewHeroModel& model = NewHeroModel::instance();
  static std::once_flag listening;
  std::call_once(listening, [&] {
    NResponder::add(ApplicationCMD::SCREEN_ENTER_START_NEW_HERO, &model,
                    [](i32 screenID) { attempt(screenID); });
  });
  model.catchBonusData = std::move(hero);
  attempt(ScreenManager::currentScreen());
}

}  // namespace game
