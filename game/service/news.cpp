/*
 * Gathers what the game reports and writes it as lines of a single note, where a line replaces an
 * earlier one with the same subject. tellQuest() writes its line at once, while tellLevel() and
 * tellOpened() fill the shared News model and leave the writing to tellRise(), which runs from a
 * timer or on entering a screen. Both ways end in tellNews(), which appends the summed rewards.
 */
#include "game/service/news.h"

#include <set>

#include "game/base/words.h"
#include "game/component/goods.h"
#include "game/component/looks.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/note.h"
#include "game/constant/application_cmd.h"
#include "game/constant/color_util.h"
#include "game/model/session_model.h"

namespace game {
namespace {

constexpr char QUESTS[] = "quests", RISE[] = "rise";  // subjects of lines

struct News final : SessionModel<News> {
  struct Told {
    List<Text> names;  // of quests, or of functions; the latest first
    List<BonusInfoData> rewards;
    std::set<i32> ids = {};  // of quests
  };
  Told quests, rise;
  i32 level = 0;  // 0: no new one
  bool isWaiting = false;
  // Kept apart from rise, whose reset would let a repeated level add its rewards again.
  std::set<i32> reached;
};

Note& note() {
  static auto* note = [] {
    auto* made = make<Note>().detach();
    NResponder::add(ApplicationCMD::SETTING_WINDOW_LOGOUT_GAME, made, &Note::clear);
    return made;
  }();
  return *note;
}

// Merges rewards of equal type and extraInfo: +100 and then +50 of one kind become a single entry
// of 150.
void addTo(List<BonusInfoData>& sums, const List<BonusInfoData>& rewards) {
  for (const BonusInfoData& reward : rewards) {
    const auto same = std::ranges::find_if(sums, [&](const BonusInfoData& other) {
      return other.bonusType == reward.bonusType && other.extraInfo == reward.extraInfo;
    });
    same == sums.end() ? sums.push_back(reward) : void(same->bonusValue += reward.bonusValue);
  }
}

void tellRise() {
  News& news = News::instance();
  // A return during a battle keeps isWaiting set, so that entering the next screen tells the
  // collected news.
  if (!news.isWaiting || ScreenManager::currentScreen() == ScreenType::BATTLE_SCREEN) return;
  news.isWaiting = false;
  constexpr std::size_t MOST = 3;  // more would not be read
  List<Text> names = news.rise.names, parts;
  const bool isMore = names.size() > MOST;
  if (isMore) names.resize(MOST);
  const Text list = StringUtil::join(names, tr("common.comma"));
  if (news.level > 0) parts.push_back(tr("common.reachedLevel", news.level));
  if (!names.empty()) parts.push_back(isMore ? tr("face.nowOpenAndMore", list) : tr("face.nowOpen", list));
  tellNews(StringUtil::join(parts, " "), news.rise.rewards, RISE);
}
const AlwaysHears leavingBattle{ApplicationCMD::SCREEN_ENTER, tellRise};

// The news to which more can be added. Waits for the other messages that have arrived with this one.
News& rising() {
  News& news = News::instance();
  // Starts afresh only when nothing waits and the former line is gone; otherwise the new text
  // would lose what that line still shows.
  if (!news.isWaiting && !note().tells(RISE)) news.rise = {}, news.level = 0;
  if (!std::exchange(news.isWaiting, true)) setTimeout(whileLoggedIn(), 0, tellRise);
  return news;
}

}  // namespace

void tellNews(const Text& text, const List<BonusInfoData>& rewards, const Text& subject) {
  const Text gains = StringUtil::join(rewards, tr("common.comma"), [](const BonusInfoData& reward) {
    const Goods goods(reward);
    return goods.name() + " +" + goods.amountText();
  });
  note().tell(subject.empty() ? text : subject,
              gains.empty() ? text : ColorUtil::addHtmlColor(Ink::TITLE, text) + "\u2003" + gains);
}

void tellQuest(i32 id, const Text& title, const List<BonusInfoData>& rewards) {
  News::Told& quests = News::instance().quests;
  if (!note().tells(QUESTS)) quests = {};
  // The insertion fails for a quest that the standing line already counts, so its rewards are not
  // added twice.
  if (!quests.ids.insert(id).second) return;
  std::erase(quests.names, title);  // some share their title
  quests.names.insert(quests.names.begin(), title);
  addTo(quests.rewards, rewards);
  tellNews(tr("Quest.finished", StringUtil::join(quests.names, tr("common.comma"))), quests.rewards, QUESTS);
}

void tellLevel(i32 level, const List<BonusInfoData>& rewards) {
  if (!News::instance().reached.insert(level).second) return;
  News& news = rising();
  news.level = std::max(news.level, level);
  addTo(news.rise.rewards, rewards);
}

void tellOpened(const List<Text>& functions) {
  if (functions.empty()) return;
  List<Text>& names = rising().rise.names;
  // Walks backwards because each name goes to the front: A, B before a standing C gives A, B, C.
  for (auto name = functions.rbegin(); name != functions.rend(); ++name) {  // some share their name
    std::erase(names, *name);
    names.insert(names.begin(), *name);
  }
}

}  // namespace game
