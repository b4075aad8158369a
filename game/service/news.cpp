#include "game/service/news.h"

#include "game/component/looks.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/managers/tip_manager.h"
#include "game/constant/application_cmd.h"
#include "game/model/session_model.h"

namespace game {
namespace {

struct WaitingNews final : SessionModel<WaitingNews> {
  List<Text> texts;
};

void tellWaiting(i32 screenID) {
  if (screenID == ScreenType::BATTLE_SCREEN) return;
  for (const Text& news : std::exchange(WaitingNews::instance().texts, {}))
    TipManager::bubble(news, nullptr, {.color = Ink::BRIGHT, .durationRate = 2});
}
const AlwaysHears leaving{ApplicationCMD::SCREEN_ENTER, tellWaiting};

}  // namespace

void tellNews(Text news) {
  WaitingNews::instance().texts.push_back(std::move(news));
  tellWaiting(ScreenManager::currentScreen());
}

}  // namespace game
