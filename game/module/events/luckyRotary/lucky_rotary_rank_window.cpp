/*
 * Shows a carnival page and two spending rankings behind tabs, loading each page from the server
 * when its tab is chosen. A state message decides which tabs exist and selects the first; ask()
 * then hides the old page, locks the tabs and requests the data. The answer fills the matching
 * panel, which makes itself visible. A ranking message can also open the window directly and then
 * selects its own tab. The activity's id and the isFilling_ guard are shared by these paths.
 */
#include "engine/controls/tab_bar.h"
#include "framework/util/number_formatter.h"
#include "game/component/g_tab_bar_flat_button.h"
#include "game/component/juewei_level_item.h"
#include "game/component/kit.h"
#include "game/component/level_bar.h"
#include "game/component/milestone_bar.h"
#include "game/component/table.h"
#include "game/component/window_flat.h"
#include "game/model/player_model_locator.h"
#include "game/net/message/intention_lottery.h"
#include "game/net/message/jianianhua.h"

namespace game {
namespace {
using namespace IntentionGCMessage;
using namespace JianianhuaCGMessage;
using namespace JianianhuaGCMessage;
using namespace RouletteRank;

constexpr i32 CARNIVAL = 0;  // the tab before those of the rankings

// The server may send two pairs of fields in swapped order. The activity's id must match the request, and
// isEnd is at most 1.
Of<GC_ROULETTE_INTEGRAL_LIST> inOrder(Of<GC_ROULETTE_INTEGRAL_LIST> ranking, i32 asked) {
  // If 57 was asked for and the message has type 57 and id 3, the two are exchanged to id 57 and
  // type 3. The parameter is a copy, so the received message stays as it was.
  if (ranking.intentionType == asked) std::swap(ranking.intentionId, ranking.intentionType);
  // Either sign is enough: a rankType below the lowest ranking, or an isEnd too large for a flag.
  // For example, rankType 0 with isEnd 2 becomes rankType 2 with isEnd 0.
  if (ranking.rankType < RANK_NORMAL || ranking.isEnd > 1) std::swap(ranking.rankType, ranking.isEnd);
  return ranking;
}

// The ranking by gold spent, and the rewards for each place.
class LuckyRotaryRankPanel final : public Group {
 public:
  LuckyRotaryRankPanel() {
    addPanel({0, 0, 540, 536}, Panel::Raised);
    ranks_ = addTable<RouletteRankInfoData>(
        {10, 10, 520, 516},
        {{"LuckyRotary.place", 0.8f, placeOf(&RouletteRankInfoData::consumeRank)},
         {"LuckyRotary.lord", 1.6f, &RouletteRankInfoData::name},
         {"LuckyRotary.level", 0.8f, lordLevelOf(&RouletteRankInfoData::level)},
         {"LuckyRotary.spent", 1.2f,
          [](const RouletteRankInfoData& rank) { return NumberFormatter::formatRound(rank.consume); }}},
        {.rowHeight = 46, .ownRow = true});
    addPanel({550, 0, 390, 536}, Panel::Raised);
    rewards_ =
        addTable<RouletteRewardListData>({560, 10, 370, 472},
                                         {{"LuckyRotary.place", 1, &RouletteRewardListData::rankInfo},
                                          {"LuckyRotary.rewards", 2, &RouletteRewardListData::rewards}},
                                         {.rowHeight = 68});
    elite_ =
        addLabel({560, 486, 370, 40}, {}, {.style = Looks::CAPTION, .align = Align::Center, .shrinks = true});
  }
  void show(const Of<GC_ROULETTE_INTEGRAL_LIST>& ranking) {
    const MyRouletteConsumeData& mine = ranking.mine;
    // The condition picks out the player's own entry by character id, since names are no reliable
    // key.
    ranks_->setItems(ranking.ranks,
                     [&](const RouletteRankInfoData& rank) { return rank.charId == mine.charId; });
    // The own row is put together from two sources: rank and amount come from the message,
    // country, level and name from the local player model. It therefore does not depend on the
    // player being in the list.
    ranks_->setOwn(RouletteRankInfoData{mine.charId, mine.rank, player().country, player().level,
                                        player().name, mine.consume});
    rewards_->setItems(ranking.rewards);
    // The end of the activity takes precedence over the amount still missing. With eliteDiffer at
    // 500 the line mentions 500; at 0 or below it is blank.
    elite_->setText(ranking.isEnd          ? tr("LuckyRotary.isEnd")
                    : mine.eliteDiffer > 0 ? tr("LuckyRotary.eliteDiffer", mine.eliteDiffer)
                                           : Text());
    // The window hides its pages before requesting data, so each panel has to show itself, and
    // does so only after it is filled.
    setVisible(true);
  }

 private:
  Table<RouletteRankInfoData>* ranks_ = nullptr;
  Table<RouletteRewardListData>* rewards_ = nullptr;
  GLabel* elite_ = nullptr;
};

// The carnival: the total spending of all players on the server, and reward boxes for the player's own
// spending.
class CarnivalPanel final : public Group {
 public:
  CarnivalPanel() {
    addPanel({0, 0, 940, 536}, Panel::Raised);
    left_ = addCountdown({20, 16, 900}, ClockKey{"carnival"},
                         {.says = "ExpAddTip.shengyushijian", .align = Align::Center});
    addHeading({20, 58, 900}, "LuckyRotary.serverCost");
    server_ = addLabel({20, 96, 900, 44}, {}, {.style = Looks::TITLE, .align = Align::Center});
    levels_ = put({60, 150}, make<LevelBar>(820.f));
    addHeading({20, 250, 900}, "LuckyRotary.selfCost");
    self_ = addLabel({20, 288, 900, 36}, {}, {.style = Looks::AMOUNT, .align = Align::Center});
    // The callback reads carnival_ at the time of the click, so the request carries the ids of the
    // latest message.
    boxes_ = addMilestones({60, 360, 820}, [this](i32 bonusId) {
      CG_REQ_JIANIANHUA_BONUS(carnival_.intentionID, carnival_.intentionType, bonusId);
    });
  }
  void show(const Of<GC_JIANIANHUA_PANEL>& carnival) {
    // Kept for the box callback, which needs the ids long after this call has returned.
    carnival_ = carnival;
    left_->start(carnival.leftTime);
    server_->setText(NumberFormatter::formatRound(carnival.serverCost));
    levels_->show({carnival.serverCostLevelsArr.begin(), carnival.serverCostLevelsArr.end()},
                  carnival.serverCost);
    self_->setText(NumberFormatter::formatRound(carnival.selfCost));
    List<Milestone> boxes;
    // Turns the server's boxes into milestones measured against selfCost, the player's own
    // spending. The total of the server only drives the level bar above.
    for (const JiaNianHuaBonusModelData& box : carnival.jiaNianHuaBonusArr)
      boxes.push_back({.threshold = static_cast<double>(box.needSelfCost),
                       .state = claimOf(box.state),
                       .rewards = box.bonusArr,
                       .id = box.bonusID,
                       .isGuess = true});
    boxes_->show(carnival.selfCost, boxes);
    setVisible(true);
  }

 private:
  Of<GC_JIANIANHUA_PANEL> carnival_;
  Countdown* left_ = nullptr;
  GLabel *server_ = nullptr, *self_ = nullptr;
  LevelBar* levels_ = nullptr;
  MilestoneBar* boxes_ = nullptr;
};

// The carnival and the rankings of a lottery wheel or slot machine. The server sends which tabs are open.
class LuckyRotaryRankWindow final : public WindowFlat {
 public:
  LuckyRotaryRankWindow() : WindowFlat({.textures = "luckyRotary", .textureID = 4200}) {}

  void showTabs(const Of<GC_JIANIANHUA_RANK_STATE>& states) {
    const auto& open = states.rankJiaNianHuaOpenState;
    // Entries are identified by position: 0 stands for both rankings, 1 for the carnival. A list
    // too short to hold a place counts as closed, which also keeps the index in range.
    auto isOpen = [&](std::size_t place) { return open.size() > place && open[place].state == 1; };
    std::vector<Value> tabs;
    // The carnival comes first although its entry is second: two open entries give carnival,
    // normal, elite, while only the first open gives normal, elite.
    if (isOpen(1)) tabs.push_back(CARNIVAL);
    if (isOpen(0)) tabs.insert(tabs.end(), {RANK_NORMAL, RANK_ELITE});
    // Changing the tabs can raise CHANGE, which leads to ask(). The guard suppresses requests
    // until the new tabs and the selection are complete; the explicit ask() below then sends a
    // single one.
    isFilling_ = true;
    tabs_->dataProvider()->setData(tabs);
    tabs_->validate();
    tabs_->setSelectedIndex(tabs.empty() ? -1 : 0);
    isFilling_ = false;
    if (tabs.empty()) return showPage(nullptr);
    // Must precede ask(), which sends nothing while the id is 0.
    intentionId_ = states.intentionID;
    ask();
  }
  void showRanking(const Of<GC_ROULETTE_INTEGRAL_LIST>& told) {
    const auto ranking = inOrder(told, intentionId_);
    // This message may have opened the window without a state message before it, so the id is
    // taken from here for later requests and for closing.
    intentionId_ = ranking.intentionId;
    showPage(nullptr);
    // The pages are already hidden at this point, so an unknown ranking type leaves the window
    // without a page.
    if (ranking.rankType != RANK_NORMAL && ranking.rankType != RANK_ELITE) return;
    (ranking.rankType == RANK_NORMAL ? normal_ : elite_)->show(ranking);
    // Without the guard, selecting the tab could request the very ranking that has just arrived.
    isFilling_ = true;
    tabs_->setSelectedIndex(tabs_->dataProvider()->getItemIndex(i32{ranking.rankType}));
    isFilling_ = false;
  }

 private:
  void initialize() override {
    // The panels are laid out 940 wide and enlarged to 1135, a factor of about 1.21, which turns
    // their height of 536 into about 647.
    constexpr float TAB_PANELS = 1135.f / 940;
    tabs_ = put({}, make<TabBar>());
    tabs_->setDirection(Direction::Vertical);
    tabs_->setTabFactory([] { return make<GTabBarFlatButton>(); });
    // A tab's value is CARNIVAL or a ranking type; the same number serves as its name, selects its
    // title and later tells ask() what to request.
    tabs_->setTabInitializer([](Button* tab, const Value& kind) {
      tab->setName(kind.toText());
      tab->setLabel(titleOf(kind.toInt()));
    });
    tabs_->setDataProvider(make<ObservableList>());
    tabs_->addEventListener(CHANGE, this, &LuckyRotaryRankWindow::ask);
    placeTabs();

    auto* pages = windowContainer->add<Group>(this);
    pages->setScale(TAB_PANELS);
    normal_ = pages->put({}, make<LuckyRotaryRankPanel>());
    elite_ = pages->put({}, make<LuckyRotaryRankPanel>());
    carnival_ = pages->put({}, make<CarnivalPanel>());
    showPage(nullptr);
    // Unlike the two messages in the registration below, this one does not open the window; it
    // only fills the carnival page.
    hears(GC_JIANIANHUA_PANEL, [this](const Of<GC_JIANIANHUA_PANEL>& carnival) {
      showPage(nullptr);
      carnival_->show(carnival);
    });
  }
  void onStageResized() override {
    WindowFlat::onStageResized();
    // A resize can arrive before initialize() has created the tabs.
    if (tabs_) placeTabs();
  }
  void placeTabs() { tabs_->setPosition(static_cast<float>(offsetX), 58); }
  void closeWindow() override {
    WindowFlat::closeWindow();
    // Tells the server that the panel is closed, unless no activity id ever became known.
    if (intentionId_ != 0) CG_REQ_CLOSE_INTENTION_EXTRA_PANEL(intentionId_);
  }

  static Text titleOf(i32 tab) { return chosenText("TabLuckRank.title", tab, {}); }

  // With nullptr no page matches and all three are hidden. The calls here use it that way and
  // leave showing to the panels.
  void showPage(Group* page) {
    for (Group* one : std::initializer_list<Group*>{normal_, elite_, carnival_}) one->setVisible(one == page);
  }

  // Requests the data of the selected tab.
  void ask() {
    if (isFilling_ || tabs_->selectedIndex() < 0) return;
    // The old page disappears before the request, so its figures cannot be mistaken for those of
    // the newly selected tab.
    showPage(nullptr);
    if (intentionId_ == 0) return;
    const i32 tab = tabs_->dataProvider()->getItemAt(tabs_->selectedIndex()).toInt();
    if (tab == CARNIVAL) {
      // The tabs stay locked until the answer arrives, so the player cannot start a second request
      // in the meantime.
      lockUntil(GC_JIANIANHUA_PANEL, {tabs_});
      CG_REQ_JIANIANHUA_PANEL(intentionId_);
    } else {
      lockUntil(GC_ROULETTE_INTEGRAL_LIST, {tabs_});
      // The tab's value is itself the ranking type, so it can be sent unchanged.
      IntentionCGMessage::CG_ROULETTE_INTEGRAL_LIST(intentionId_, static_cast<i8>(tab));
    }
    labelTitle->setText(titleOf(tab));
  }

  // 0 means that no activity is known yet; ask() and closeWindow() then send nothing.
  i32 intentionId_ = 0;
  bool isFilling_ = false;
  TabBar* tabs_ = nullptr;
  // Two instances of one panel class; showRanking() chooses between them by the ranking type.
  LuckyRotaryRankPanel *normal_ = nullptr, *elite_ = nullptr;
  CarnivalPanel* carnival_ = nullptr;
};

const ViewClass<LuckyRotaryRankWindow> luckyRotaryRankWindow{
    WindowType::WINDOW_LUCKY_ROTARY_RANK, opensOn(GC_JIANIANHUA_RANK_STATE, &LuckyRotaryRankWindow::showTabs),
    opensOn(GC_ROULETTE_INTEGRAL_LIST, &LuckyRotaryRankWindow::showRanking)};

}  // namespace
}  // namespace game
