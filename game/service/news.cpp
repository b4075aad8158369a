#include "game/service/news.h"

#include <set>

#include "game/component/looks.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/managers/tip_manager.h"
#include "game/component/milestone_bar.h"
#include "game/constant/application_cmd.h"
#include "game/model/session_model.h"

namespace game {
namespace {

struct News final : SessionModel<News> {
  i32 level = 0;  // 0: told
  std::set<i32> reached;
  List<BonusInfoData> rewards;
  List<Text> functions;
  int shown = 0;  // lines on the screen
};

void tellWaiting();

void tell(const Text& line) {
  ++News::instance().shown;
  TipManager::bubble(line, nullptr, {.color = Ink::BRIGHT, .durationRate = 2}, [] {
    int& shown = News::instance().shown;  // 0 when the lord has logged out meanwhile
    if (shown > 0 && --shown == 0) tellWaiting();
  });
}

Text levelLine(i32 level, const List<BonusInfoData>& rewards) {
  const Text line = tr("common.reachedLevel", level);
  return rewards.empty() ? line : line + "<br>" + namesOf(rewards);
}

Text functionsLine(List<Text> names) {
  constexpr std::size_t MOST = 5;  // more would not be read
  const bool isMore = names.size() > MOST;
  if (isMore) names.resize(MOST);
  const Text list = StringUtil::join(names, tr("common.comma"));
  return isMore ? tr("face.nowOpenAndMore", list) : tr("face.nowOpen", list);
}

void tellWaiting() {
  News& news = News::instance();
  if (news.shown > 0 || ScreenManager::currentScreen() == ScreenType::BATTLE_SCREEN) return;
  const i32 level = std::exchange(news.level, 0);
  if (level > 0) tell(levelLine(level, std::exchange(news.rewards, {})));
  if (!news.functions.empty()) tell(functionsLine(std::exchange(news.functions, {})));
}
const AlwaysHears leaving{ApplicationCMD::SCREEN_ENTER, tellWaiting};

// Waits for the other messages that have arrived with this one.
void tellSoon() { setTimeout(whileLoggedIn(), 0, tellWaiting); }

}  // namespace

void tellLevel(i32 level, const List<BonusInfoData>& rewards) {
  News& news = News::instance();
  if (!news.reached.insert(level).second) return;
  news.level = std::max(news.level, level);
  for (const BonusInfoData& reward : rewards) {
    const auto same = std::ranges::find_if(news.rewards, [&](const BonusInfoData& other) {
      return other.bonusType == reward.bonusType && other.extraInfo == reward.extraInfo;
    });
    same == news.rewards.end() ? news.rewards.push_back(reward) : void(same->bonusValue += reward.bonusValue);
  }
  tellSoon();
}

void tellOpened(const List<Text>& functions) {
  List<Text>& names = News::instance().functions;
  for (const Text& name : functions)
    if (std::ranges::count(names, name) == 0) names.push_back(name);
  tellSoon();
}

}  // namespace game
