// The festival book: rewards by level, tasks, and the list of its mini games.
#include "engine/codec/encoding.h"
#include "game/component/kit.h"
#include "game/model/player_model_locator.h"
#include "game/module/events/jiajie/openings.h"
#include "game/module/events/very/book_levels.h"
#include "game/module/rewards/common/reward_parts.h"
#include "game/service/jump_manager.h"
#include "game/service/manager_very.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace HuanqingbaodianCGMessage;
using namespace HuanqingbaodianGCMessage;
using namespace WindowType;

// This hero fills the portrait until showBook sets the one named by finalPrizeIcon.
constexpr i32 FIRST_PRIZE_HERO = 20307, HELP = 172;

// The type and the level together name the reward, so ordinary and senior rewards can share this
// request.
void claim(const BaoDianRewardInfoMsgData& reward) {
  CG_HUAN_QING_BAO_DIAN_LEVEL_REWARD(reward.baoDianType, reward.level);
}

// Fills both cells of a level for the list and for the featured level. The lock is read from the
// player model, which showBook updates, so showBook must run before any level is shown.
void showLevel(PrizeCell* ordinary, PrizeCell* senior, const BookLevel& level) {
  const bool isLocked = player().isjinjieJihuo == 0;
  // Only the state CLAIMABLE is known. A reached level whose reward is not ready is treated as claimed.
  const auto claimOf = [&](const BaoDianRewardInfoMsgData& reward, bool isOpen) {
    // For a reached level with no claimable reward, the ordinary cell shows Taken. The senior cell
    // does so only once the track is active; while locked it shows NotYet, since nothing can have
    // been claimed there.
    return reward.rewardState == RewardState::CLAIMABLE ? Claim::Ready
           : level.isReached && isOpen                  ? Claim::Taken
                                                        : Claim::NotYet;
  };
  ordinary->show(level.ordinary.bonusInfos, claimOf(level.ordinary, true));
  senior->show(level.senior.bonusInfos, claimOf(level.senior, !isLocked), {.isLocked = isLocked});
}

// A level with its two rewards and the shop points that come with them.
struct JiajieItem final : RowOf<BookLevel> {
  JiajieItem() { setSize(TrackColumn::WIDTH, TrackColumn::HEIGHT); }
  // Both handlers read item() when pressed, so they claim from the level that the row holds at
  // that moment.
  TrackColumn* column =
      put({}, make<TrackColumn>([this] { claim(item()->ordinary); }, [this] { claim(item()->senior); }));
  // Index 0 belongs to the ordinary reward and index 1 to the senior one, the same order as scores
  // in fill().
  std::array<Amount*, 2> points{addPoints(138), addPoints(268)};

  Amount* addPoints(float y) {
    return addAmount({0, y, TrackColumn::WIDTH}, {.style = Looks::TINY, .align = Align::Center, .icon = 18});
  }
  void fill(const BookLevel& level) override {
    column->setStep(level.ordinary.level, tr("EquipCheck.level", level.ordinary.level));
    showLevel(column->upper, column->lower, level);
    const i32 scores[] = {level.ordinary.score, level.senior.score};
    for (std::size_t i = 0; i < points.size(); ++i) {
      // A reward without points hides its line instead of showing "+0".
      points[i]->setVisible(scores[i] > 0);
      points[i]->show(texture("taskIcon"), "+" + std::to_string(scores[i]));
    }
  }
};

// The next featured level, shown beside the list.
class JiajieTeshu final : public Group {
 public:
  static constexpr float WIDTH = 186, HEIGHT = 344;

  // Keeps a copy of the level because the claim handlers of both cells read level_ later. A level
  // without ordinary rewards hides the whole group, which is how show({}) clears it when the
  // window closes.
  void show(const BookLevel& level) {
    level_ = level;
    setVisible(!level.ordinary.bonusInfos.empty());
    caption_->setText(tr("EquipCheck.level", level.ordinary.level));
    showLevel(ordinary_, senior_, level);
  }

 private:
  BookLevel level_;
  GImage* ground_ = addPanel({0, 0, WIDTH, HEIGHT}, Panel::Lit);
  GImage* halo_ = addImage({3, 64, 180, 270}, "book_halo");
  GLabel* title_ = addTitle({8, 10, WIDTH - 16, 40}, "Jiajie.nextGreat");
  GLabel* caption_ = addLabel({8, 54, WIDTH - 16, 32}, {}, centredLine(Looks::AMOUNT));
  PrizeCell* ordinary_ = put({43, 96}, make<PrizeCell>(100.f, [this] { claim(level_.ordinary); }));
  PrizeCell* senior_ = put({43, 222}, make<PrizeCell>(100.f, [this] { claim(level_.senior); }));
};

// One task with its points and experience. The claim button and the go button occupy the same
// rectangle: go is visible only while the task is in progress, a state for which CLAIMS has no
// entry.
struct JiajieTaskItem final : RowOf<BaoDianTaskInfoMsgData> {
  JiajieTaskItem() {
    setSize(730, 83);
    // The member initialisers below run before this constructor body, so claim already exists
    // here.
    claim->button->addEventListener(TRIGGERED, this,
                                    [this] { CG_HUAN_QING_BAO_DIAN_TASK_REWARD(item()->taskId); });
  }
  static constexpr StateLook CLAIMS[] = {{TaskState::CLAIMABLE, "NewHand.pitchReward"},
                                         {TaskState::CLAIMED, "MailWindow.Claimed", false}};

  GImage* ground = addImage({0, 0, 730, 83}, "task_small", {.grid = Rect{20, 20, 60, 43}});
  GLabel* text = addLabel({22, 8, 530, 34}, {}, {.style = Looks::NAME, .shrinks = true});
  Amount* score = addAmount({22, 44, 120}, {.icon = 32});
  Amount* experience = addAmount({160, 44, 120}, {.icon = 32});
  StateButton* claim = addStateButton({562, 15, 156, 54}, CLAIMS);
  GButton* go = addButton({562, 15, 156, 54}, "HallOfHonor.goTo", [this] { withItem(&JiajieTaskItem::lead); },
                          {.style = Looks::SECOND_BUTTON});

  void fill(const BaoDianTaskInfoMsgData& task) override {
    text->setText(task.taskDescribe + tr("Jiajie.taskDescribe", task.currentNum, task.taskConditionNum));
    score->show(texture("taskIcon"), task.score);
    experience->show(texture("expIcon"), task.exp);
    claim->setState(task.taskState);
    go->setVisible(task.taskState == TaskState::IN_PROGRESS);
    // A task in progress whose target leads nowhere keeps its button, but disabled.
    go->setEnabled(JumpManager::leadsSomewhere(task.jumpTo));
  }
  // Mini games are a tab of this same window, so that target only dispatches SHOW_MINI_GAME, which
  // JiajieWindow answers with turnTo(GAMES). For other targets the current window is hidden before
  // the jump.
  void lead(const BaoDianTaskInfoMsgData& task) {
    if (Value(task.jumpTo).toInt() == LEADS_TO_MINI_GAMES) return NResponder::dispatch(SHOW_MINI_GAME);
    WindowManager::hideCurrentWindow();
    JumpManager::jumpToInterface(task.jumpTo);
  }
};

struct JiajieTongleItem final : RowOf<BaoDianMiniGameInfoMsgData> {
  JiajieTongleItem() {
    setSize(264, 344);
    addChoiceGlow();
  }
  GImage* ground = addPanel({0, 0, 264, 344}, Panel::Card);
  GImage* picture = addImage({10, 10, 244, 176}, {});
  GLabel* name = addTitle({10, 188, 244, 38}, {});
  GLabel* rules = addLabel({16, 228, 232, 78}, {}, {.style = Looks::SMALL, .align = Align::Center});
  GLabel* played = addLabel({16, 306, 232, 28}, {}, centredLine(Looks::CAPTION));
  Group* locked = addStamp({68, 70}, "Jiajie.locked");

  void fill(const BaoDianMiniGameInfoMsgData& game) override {
    // The clamp maps unknown ids to an existing choice: id 0 uses picture 1 and id 7 uses picture
    // 3.
    picture->setTexture(texture(PictureFamily{"tongle_", "tongle_1"}[std::clamp(game.gameId, 1, 3)]));
    name->setText(game.gameName);
    rules->setText(game.gameDesc);
    played->setText(tr("Jiajie.played", game.completedTimes, game.completeMaxTimes));
    // A locked game stays in the list, greyed and stamped.
    ColorUtil::showGray(picture, game.unlock == 0);
    locked->setVisible(game.unlock == 0);
  }
};

// The main window of the book. Each tab has its own panel message, and each reply passes through
// showBook for the common data before it fills its own page. Fields such as curLevel_, maxLevel_
// and rewardArr_ keep what the buttons need between replies.
class JiajieWindow final : public DialogFlat {
 public:
  JiajieWindow()
      : DialogFlat({.title = "Jiajie.huanqing",
                    .width = 1160,
                    .height = 644,
                    .textures = "baodian",
                    .textureID = WINDOW_BAODIAN}) {}

 private:
  // The values serve as indexes of the tabs, of the titles in showTabs and of the red points in
  // showBook, so all of these must keep the same order.
  enum Tab { LEVELS, TASKS, GAMES };

  void initialize() override {
    background2->setSource(ResourcePath::getBackgrounds("baodian_bg"));
    background2->setVisible(true);

    prizeTag_ = addTitle({18, 62, 262, 44}, "Jiajie.xiandings");
    portrait_ = addIcon({4, 116, 290, 273}, ResourcePath::getHeroHalfImage(FIRST_PRIZE_HERO));
    addPanel({18, 384, 262, 100}, Panel::Plate);
    prizeName_ = addLabel({26, 388, 246, 40}, {}, centredLine(Looks::HEADING));
    end_ = addLabel({26, 430, 246, 50}, {}, {.style = Looks::CAPTION, .align = Align::Center});
    addImage({101, 490, 96, 84}, "book_shop");
    addButton({62, 572}, "DispachtTask.shopName",
              [] { WindowManager::showWindow(WINDOW_BAODIAN_SHOP, Shown::OnTop); });

    // The tabs start without titles; showTabs adds them, since their number depends on whether the
    // mini games are open.
    tabs_ = addTabs({LEFT, 58, 190, 48}, {});
    addHelp({1096, 62}, HELP, "Jiajie.huanqing", Align::Right);
    level_ = addLabel({LEFT + 4, 116, 150, 36}, {}, {.style = Looks::HEADING, .shrinks = true});
    experience_ = addBar({LEFT + 160, 122, 510, 26});
    addButton({LEFT + 684, 110, 156, 50}, "zhanling.buyLevel", &JiajieWindow::buyLevels,
              {.style = Looks::SECOND_BUTTON});

    ground_ = addImage({LEFT, 166, WIDTH, 390}, "diban_big", {.grid = Rect{30, 30, 40, 40}});
    addLevelPage();
    tasks_ = addGroup({LEFT, 166}, {.hidden = true});
    tasks_->addPanel({0, 0, WIDTH, 390});
    taskList_ = tasks_->addList<JiajieTaskItem>({(WIDTH - 730) / 2, 12, 730, 366},
                                                {.gap = 11, .pages = true, .selectable = false});
    gameList_ = addList<JiajieTongleItem>({LEFT + 14, 189, 3 * 264 + 2 * 10, 344},
                                          {.kind = ListLayout::Kind::Horizontal, .gap = 10});
    ended_ = addGroup({LEFT, 166}, {.hidden = true});
    ended_->addImage({(WIDTH - 420) / 2, 20, 420, 280}, "yijieshu");
    ended_->addLabel({20, 316, WIDTH - 40, 44}, "Jiajie.ended", centredLine(Looks::TITLE));

    Group* activation = activation_ = addRow({LEFT + 4, 572, 500, 54}, {.gap = 16, .align = Align::Center});
    activate_ = activation->addButton({0, 0, 190, 54}, "Jiajie.jinjies", &JiajieWindow::activate);
    price_ = activation->addLabel({0, 0, 300, 30}, {}, {.style = Looks::AMOUNT, .shrinks = true});
    // This button and play_ share one place, and showPage never shows both.
    claimAll_ = addButton({LEFT + 630, 568, 210, 58}, "zhanling.onekey", &JiajieWindow::claimAll);
    play_ = addButton({LEFT + 630, 568, 210, 58}, "Jiajie.playBtn", &JiajieWindow::play);

    TimerManager::getClock(ClockType::CLOCK_JIAJIE_END_CD, true)
        ->registCallBack(this, nullptr, &JiajieWindow::showTimeLeft);
    asks(CG_HUAN_QING_BAO_DIAN_PANEL, GC_HUAN_QING_BAO_DIAN_PANEL, &JiajieWindow::showLevels);
    hears(GC_HUAN_QING_BAO_DIAN_TASK_PANEL, &JiajieWindow::showTasks);
    hears(GC_HUAN_QING_BAO_DIAN_MINI_GAME_PANEL, &JiajieWindow::showGames);
    // Sent by JiajieTaskItem::lead when a task points to the mini games.
    hears(SHOW_MINI_GAME, [this] { turnTo(GAMES); });
  }

  // Builds the level page. Positions are relative to levels_, so hiding that one group hides the
  // marks, the lock, the list and the featured level together.
  void addLevelPage() {
    levels_ = addGroup({LEFT, 166});
    for (auto [y, mark, says] : {std::tuple{84.f, "book_ordinary", Words("Jiajie.lexiang")},
                                 std::tuple{232.f, "book_senior", Words("Jiajie.zunxiang")}}) {
      levels_->addImage({16, y, 68, 68}, mark);
      levels_->addLabel({4, y + 70, 92, 28}, says, centredLine(Looks::CAPTION));
    }
    lock_ = levels_->addImage({66, 226, 25, 30}, "lockImg");
    // The list is exactly ON_A_PAGE columns wide, which the page calculation in showLevels depends
    // on.
    levelList_ = levels_->addList<JiajieItem>(
        {128, 50, ON_A_PAGE * TrackColumn::WIDTH, TrackColumn::HEIGHT},
        {.kind = ListLayout::Kind::Horizontal, .pages = true, .selectable = false, .arrows = true});
    featured_ = levels_->put({WIDTH - JiajieTeshu::WIDTH - 16, 23}, make<JiajieTeshu>());
    // Hidden until showLevels supplies a level to feature.
    featured_->setVisible(false);
  }

  // Starts again with two tabs and the level page. The third tab returns when a reply reports that
  // the mini games are open.
  void onOpen() override {
    turnable_ = 2;
    showTabs(LEVELS);
    showPage(LEVELS);
  }
  // Emptying the list also makes showLevels treat the next reply as new, so that it scrolls to the
  // player's level again.
  void onClose() override {
    levelList_->setItems(List<BookLevel>());
    featured_->show({});
  }

  // Selecting a tab requests its panel, even when the tab is already selected.
  void showTabs(Tab selected) {
    List<Text> titles{tr("Jiajie.baodianTitle"), tr("Jiajie.bdrw"), tr("Jiajie.yytl")};
    titles.resize(static_cast<std::size_t>(turnable_));
    // The count is read before setTitles changes it, so that the loop adds listeners only for tabs
    // beyond it. Going from 2 tabs to 3 adds one for index 2.
    const int known = tabs_->count();
    tabs_->setTitles(titles);
    for (int i = known; i < turnable_; ++i)
      tabs_->tab(i)->addEventListener(TRIGGERED, this, [this, i] { turnTo(static_cast<Tab>(i)); });
    tabs_->setSelectedIndex(selected);
  }

  // Requests the panel of the tab. The level page is shown at once with the data it has, and the
  // task page is blanked until its reply.
  void turnTo(Tab tab) {
    tabs_->setSelectedIndex(tab);
    switch (tab) {
      case LEVELS: CG_HUAN_QING_BAO_DIAN_PANEL(); return showPage(LEVELS);
      case TASKS: CG_HUAN_QING_BAO_DIAN_TASK_PANEL(); return showPage({});
      // No page is switched here: the previous one stays in view until showGames runs.
      case GAMES: CG_HUAN_QING_BAO_DIAN_MINI_GAME_PANEL();
    }
  }

  // Without a page, nothing is shown until the reply arrives.
  void showPage(std::optional<Tab> page, bool hasEnded = false) {
    // An empty page compares unequal to every tab, so each of these conditions on page turns false
    // by itself.
    levels_->setVisible(page == LEVELS);
    tasks_->setVisible(page == TASKS && !hasEnded);
    gameList_->setVisible(page == GAMES && !hasEnded);
    ended_->setVisible(hasEnded);
    // The task page is missing here because tasks_ brings its own panel. The notice that the event
    // has ended needs this ground on any tab.
    ground_->setVisible(page == LEVELS || page == GAMES || hasEnded);
    claimAll_->setVisible((page == LEVELS || page == TASKS) && !hasEnded);
    play_->setVisible(page == GAMES && !hasEnded);
  }

  void showLevels(const Of<GC_HUAN_QING_BAO_DIAN_PANEL>& panel) {
    // Must be set before showBook, which builds the tabs from it.
    turnable_ = panel.miniGameOpen != 0 ? 3 : 2;
    showBook(panel, LEVELS);
    activeType_ = panel.activeType;
    // The price is plain text because the currency varies: gold adds a space and the currency name
    // in lower case, anything else adds the rmb text.
    price_->setText(std::to_string(panel.activeCost) + (activeType_ == PaidWith::GOLD
                                                            ? " " + lowerCase(tr("CapitalType.TYPE_GOLD"))
                                                            : tr("Zhigou.rmb")));
    // A negative end time counts as 0.
    TimerManager::addClock(ClockType::CLOCK_JIAJIE_END_CD, std::max(Value(panel.endTime).toInt(), 0));
    showTimeLeft();
    // The shop time is optional. When it is sent, the callback of its clock closes this window.
    if (const Value& shopTime = panel.extraInfo["shoptime"]; !shopTime.isNone())
      TimerManager::addClock(ClockType::CLOCK_JIAJIE_SHOP_CD, shopTime.toInt())
          ->registCallBack(this, &JiajieWindow::close);

    const List<BookLevel> levels = pairLevels(panel.ordinaryReward, panel.seniorReward, panel.level);
    // pairLevels sorts by level, so the last entry is the highest. With no levels the player's own
    // level is used, which makes buyLevels refuse to buy.
    maxLevel_ = levels.empty() ? panel.level : levels.back().ordinary.level;
    // Senior rewards are included only once the track is active. Otherwise a claimable senior
    // reward would enable the claim button below although the track is locked.
    rewardArr_ = panel.canActivation == 0 ? List<BaoDianRewardInfoMsgData>() : panel.seniorReward;
    rewardArr_.insert(rewardArr_.end(), panel.ordinaryReward.begin(), panel.ordinaryReward.end());
    featured_->show(featuredLevel(levels, panel.level));
    // Must be read before setItems fills the list.
    const bool isNew = levelList_->dataProvider()->length() == 0;
    levelList_->setItems(levels);
    showPage(LEVELS);
    // Scrolls only on the first fill, so a reply after a claim does not move the list under the
    // player. Level 9 gives (9 - 1) / 4 = 2, the third page; level 0 is raised to the first page.
    if (isNew) levelList_->scrollToPageIndex(std::max(panel.level - 1, 0) / ON_A_PAGE, 0);
    claimAll_->setEnabled(
        std::ranges::count(rewardArr_, RewardState::CLAIMABLE, &BaoDianRewardInfoMsgData::rewardState) > 0);
  }

  // During the prize time the notice that the event has ended replaces the tasks and the claim
  // button.
  void showTasks(const Of<GC_HUAN_QING_BAO_DIAN_TASK_PANEL>& panel) {
    showBook(panel, TASKS);
    taskList_->setItems(panel.taskInfos);
    showPage(TASKS, panel.extraInfo["isPrizeTime"].toBool());
    claimAll_->setEnabled(
        std::ranges::count(panel.taskInfos, TaskState::CLAIMABLE, &BaoDianTaskInfoMsgData::taskState) > 0);
  }

  void showGames(const Of<GC_HUAN_QING_BAO_DIAN_MINI_GAME_PANEL>& panel) {
    showBook(panel, GAMES);
    const int chosen = gameList_->selectedIndex(), count = static_cast<int>(panel.miniGameInfos.size());
    gameList_->setItems(panel.miniGameInfos);
    // Keeps the player's choice across a refresh if it still exists. With nothing chosen, or with
    // index 2 chosen and only two games left, the first game is selected.
    gameList_->setSelectedIndex(chosen >= 0 && chosen < count ? chosen : 0);
    // A single game is centred: (842 - 264) / 2 = 289 from the left edge. Otherwise the row starts
    // at 14.
    gameList_->setX(LEFT + (count == 1 ? (WIDTH - 264) / 2 : 14));
    showPage(GAMES, panel.extraInfo["isPrizeTime"].toBool());
  }

  // Shows the data that all three panel messages contain.
  template <class Panel>
  void showBook(const Panel& panel, Tab tab) {
    // A reply with games means the third tab is needed. Without this, showTabs would cut its title
    // and then select an index that has no tab.
    if (tab == GAMES) turnable_ = 3;
    showTabs(tab);
    curLevel_ = panel.level;
    buyLevelGolds_ = panel.buyLevelGold;
    // showLevel reads this flag, so it is stored before the callers fill their lists.
    player().isjinjieJihuo = panel.canActivation;
    level_->setText(tr("Jiajie.baodianLevel") + std::to_string(panel.level));
    experience_->show(panel.currentExp, panel.levelUpExp);
    experience_->setStateText(panel.extraInfo["isMax"].toBool()
                                  ? "MAX"
                                  : tr("Jiajie.jingyanss", panel.currentExp, panel.levelUpExp));
    // The lock and the activation row both disappear once the senior track is active.
    lock_->setVisible(panel.canActivation == 0);
    activation_->setVisible(panel.canActivation == 0);
    portrait_->setSource(ResourcePath::getHeroHalfImage(panel.finalPrizeIcon));
    // Without a tag in the message, the prize texts keep what they showed before.
    if (const Value& tag = panel.extraInfo["finalPrizeTag"]; !tag.isNone()) {
      prizeTag_->setText(tag.toText());
      prizeName_->setText(panel.extraInfo["finalPrizeName"].toText() +
                          (panel.finalPrize > 0 ? " (1/1)" : " (0/1)"));
    }
    // The keys follow the order of Tab. A missing key leaves the red point of its tab unchanged.
    const char* redPoints[] = {"levelpr", "taskpr", "gamepr"};
    for (int i = 0; i < 3; ++i)
      if (const Value& shown = panel.extraInfo[redPoints[i]]; !shown.isNone())
        tabs_->setRedPoint(i, shown.toBool());
  }

  // Runs as a clock callback and directly from showLevels, so the text is right as soon as the
  // reply arrives. The model holds whole seconds: 90500 milliseconds become 90.
  void showTimeLeft() {
    auto* clock = TimerManager::getClock(ClockType::CLOCK_JIAJIE_END_CD, true);
    player().baodianTime = static_cast<i32>(clock->leftTime() / 1000);
    end_->setText(tr("Jiajie.jieshuDesc") + clock->leftTimeFormatNew());
  }

  void buyLevels() {
    // At the highest level there is nothing to buy, so a message appears instead of the purchase
    // window.
    if (curLevel_ == maxLevel_) return TipManager::bubble(tr("BaiZhan.maxangerLevelDesc"), this);
    WindowManager::showWindow(LEVELS_OF_BOOK, {curLevel_, maxLevel_, buyLevelGolds_, rewardArr_},
                              Shown::OnTop);
  }
  // Gold is spent through buy(). Any other payment only sends a request here; the reply is handled
  // by gcHuanQingBaoDianSupportRmbActive below, which starts the payment. The button is locked
  // meanwhile.
  void activate() {
    if (activeType_ == PaidWith::GOLD) return buy(whileOpen(), ConsumeType::BAODIAN_ACTIVE_ZHIZUN);
    CG_HUAN_QING_BAO_DIAN_SUPPORT_RMB_ACTIVE(ManagerVery::listType());
    ManagerVery::lockWhilePaying(activate_);
  }
  // The task tab has its own request; the other one covers the level rewards.
  void claimAll() { tabs_->selectedIndex() == TASKS ? CG_ONE_CLICK_CLAIM_TASK() : CG_ONE_CLICK_CLAIM(); }
  void play() {
    // With no game chosen the pointer is null and nothing is sent.
    if (auto* game = gameList_->chosen<BaoDianMiniGameInfoMsgData>())
      CG_MINI_GAME_START_GAME(game->gameId, 0);
  }

  static constexpr float LEFT = 300, WIDTH = 842;
  static constexpr i32 ON_A_PAGE = 4;
  int turnable_ = 2;  // number of available tabs
  // These come from the latest replies: maxLevel_ and activeType_ from the level panel alone, the
  // other two from any of the three panels.
  i32 curLevel_ = 0, maxLevel_ = 0, buyLevelGolds_ = 0, activeType_ = 0;
  List<BaoDianRewardInfoMsgData> rewardArr_;  // rewards of the levels that can be bought
  GLabel *prizeTag_ = nullptr, *prizeName_ = nullptr, *end_ = nullptr, *level_ = nullptr, *price_ = nullptr;
  GIcon* portrait_ = nullptr;
  Tabs* tabs_ = nullptr;
  GProgressBar* experience_ = nullptr;
  GImage *ground_ = nullptr, *lock_ = nullptr;
  Group *levels_ = nullptr, *tasks_ = nullptr, *ended_ = nullptr, *activation_ = nullptr;
  GList *levelList_ = nullptr, *taskList_ = nullptr, *gameList_ = nullptr;
  JiajieTeshu* featured_ = nullptr;
  GButton *activate_ = nullptr, *claimAll_ = nullptr, *play_ = nullptr;
};

const ViewClass<JiajieWindow> jiajieWindow{WINDOW_BAODIAN, STAYS};

// Handled even while the book is closed.
const AlwaysHears gcHuanQingBaoDianSupportRmbActive{
    GC_HUAN_QING_BAO_DIAN_SUPPORT_RMB_ACTIVE,
    [](const auto& reply) { ManagerVery::getInstance().pay(reply.canBuy, reply.charge); }};

}  // namespace
}  // namespace game
