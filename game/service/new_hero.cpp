#include "game/service/new_hero.h"

#include <mutex>

#include "game/component/managers/screen_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/application_cmd.h"
#include "game/model/quest_bonus_queue.h"

namespace game {
namespace {

void attempt(i32 screenID) {
  std::optional<NewHero>& waiting = NewHeroModel::instance().catchBonusData;
  if (!waiting || screenID == ScreenType::BATTLE_SCREEN || QuestBonusQueue::instance().catchBonusData())
    return;
  WindowManager::showWindow(NEW_HERO, *std::exchange(waiting, {}), Shown::OnTop);
}

}  // namespace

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
