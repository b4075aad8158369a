// The battle pass: rewards by level, weekly tasks, and the dialogs for purchases and claims.
#include "game/base/server_date.h"
#include "game/component/kit.h"
#include "game/component/task_row.h"
#include "game/model/player_model_locator.h"
#include "game/module/rewards/common/level_purchase.h"
#include "game/module/rewards/common/reward_parts.h"
#include "game/module/rewards/zhanling/openings.h"
#include "game/service/manager_very.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace BattletokenCGMessage;
using namespace BattletokenGCMessage;
using namespace WindowType;

// The texture id is the number of the tab group itself, and both tabs and ZhanlingActivePanel use
// it. PLACEHOLDER_HERO stands in when a special reward has no iconId.
constexpr i32 TEXTURES = GROUP_ZHANLING, HELP = 101, PLACEHOLDER_HERO = 30045;

// The reply to a claim does not contain the new state, so the panel is requested again.
void askAfterClaim() { CG_BATTLE_TOKEN_PANEL(); }

// Base class of both tabs: the season's special reward on the left and the level at the top.
class ZhanlingTab : public TabWindow {
 public:
  ZhanlingTab() : TabWindow({.textures = "zhanling", .textureID = TEXTURES}) {}

 protected:
  // The area to the right of the special reward runs from x = 284 to 284 + 644 = 928. Both tabs
  // place their content relative to these two values.
  static constexpr float LEFT = 284, CONTENT = 644;

  // A tab calls this in initialize, before any panel message is handled, because showHeader uses
  // the controls created here without testing them for null.
  void addHeader() {
    addImage({8, 8, 264, 532}, "zl_icon_bg");
    portrait_ = addIcon({12, 136, 256, 241});
    specialName_ = addTitle({14, 388, 252, 46}, {});
    specialLevel_ = addLabel({20, 446, 240, 30}, {}, CENTRED_LINE);
    // special_ is read at the click, so the character panel gets the reward of the latest panel
    // message, not the one known when the button was made.
    addPictureButton({216, 20}, "zl_tanhao",
                     [this] { WindowManager::showWindow(LOOK_OF_SPECIAL, special_, Shown::OnTop); }, {},
                     {.name = "zl_tanhao"});

    addImage({LEFT, 10, 96, 96}, "zl_level");
    level_ = addLabel({LEFT + 12, 32, 72, 52}, {}, centredLine(Looks::HEADLINE));
    addLabel({392, 14, 220, 30}, "zhanling.zhanlingLevel", {.style = Looks::HEADING, .shrinks = true});
    end_ =
        addLabel({620, 14, 256, 30}, {}, {.style = Looks::CAPTION, .align = Align::Right, .shrinks = true});
    addHelp({884, 6}, HELP, "zhanling.zhanlingHelp", Align::Center);
    experience_ = addBar({392, 54, 376, 24});
    // Hidden until showHeader finds that levels can be bought. The click goes through sell, which
    // chooses between the dialog and a direct purchase.
    buy_ = addButton({782, 56, 146, 46}, "zhanling.buyLevel",
                     [this] { sell(WINDOW_ZHANLING_BUYLEVEL, ConsumeType::ZHANLING_BUY); }, {.hidden = true});
    addLabel({392, 82, 380, 26}, "zhanling.getDesc", {.style = Looks::HINT, .shrinks = true});
  }

  // Both tabs call this for each GC_BATTLE_TOKEN_PANEL. Besides the controls, it updates special_
  // and the activation state in the player model, which other code in this file reads later.
  void showHeader(const Of<GC_BATTLE_TOKEN_PANEL>& panel) {
    special_ = panel.specialReward;
    const Clock::Date end = serverDate(static_cast<i64>(panel.endTime.value));
    // The month counts from 0, so 1 is added for display: month 11 is printed as 12.
    end_->setText(tr("zhanling.endTime") +
                  StringUtil::substitute("{0}/{1}/{2}", end.year, end.month + 1, end.day));
    // An endTime of 0 means there is no end to show. The text is still built from it, but the
    // label is hidden.
    end_->setVisible(panel.endTime.value != 0);
    level_->setText(std::to_string(panel.level));
    // A negative totalExperience marks a pass without a next step. With -1 the bar gets 0 as its
    // total, and then the text MAX is set. The text has to come after show, which sets up the bar
    // for the new values.
    experience_->show(panel.currentExperience, std::max(panel.totalExperience, 0));
    if (panel.totalExperience < 0) experience_->setStateText("MAX");
    buy_->setVisible(panel.canBuy > 0);
    specialLevel_->setText(tr("zhanling.getLevel", special_.rewardLevel));
    specialName_->setText(special_.name);
    portrait_->setSource(ResourcePath::getHeroHalfImage(special_.iconId));
    // ZhanlingRewardItem reads this value to lock the lower track, so it must be stored before the
    // reward list is filled.
    player().canActivation = panel.canActivation;
  }

  // An empty extraInfo leaves the switch as it was. The rewards tab reads it from the pass panel
  // and the task tab from the task panel, and each keeps its own value.
  void readSwitch(const Extra& extraInfo) {
    if (!extraInfo.empty()) supportUR_ = extraInfo["supportUR"].toInt();
  }

  // Older servers do not support the purchase dialogs. The purchase is then made directly, after the usual
  // question with the price.
  void sell(i32 dialog, const PaidAction& withoutDialog) {
    // Only the value 1 opens the dialog. Until a message has set the switch it is 0, so a click
    // that early takes the direct way.
    if (supportUR_ == 1)
      WindowManager::showWindow(dialog, Shown::OnTop);
    else
      buy(this, withoutDialog);
  }

  // The next opening starts with the direct purchase again until a message turns the dialogs on.
  void onClose() override { supportUR_ = 0; }

 private:
  i32 supportUR_ = 0;
  SpecialRewardData special_;
  GIcon* portrait_ = nullptr;
  GLabel *specialName_ = nullptr, *specialLevel_ = nullptr, *level_ = nullptr, *end_ = nullptr;
  GProgressBar* experience_ = nullptr;
  GButton* buy_ = nullptr;
};

// Joins an elite reward with a flag that the client works out from the level of the pass. The flag
// has no default value, so it must be given whenever a step is built.
struct PassStep : BattleTokenRewardData {
  bool isReached;
};

// One column of the track stands for one level. The upper half is the elite reward from the list
// item. The lower half is the supreme reward of the same level, which the row looks up in the
// player model because the list carries elite rewards only.
struct ZhanlingRewardItem final : RowOf<PassStep> {
  ZhanlingRewardItem() { setSize(TrackColumn::WIDTH, TrackColumn::HEIGHT); }
  // Both callbacks read their reward at the click. When the row is filled with another step, they
  // therefore claim what the column shows at that moment.
  TrackColumn* column = put({}, make<TrackColumn>([this] { claim(*item()); }, [this] { claim(supreme); }));
  BattleTokenRewardData supreme;

  // Type and level together tell the server which reward is meant, so one request serves both
  // tracks. Nothing is marked as claimed here; the reply makes ZhanlingWindow request the panel
  // again.
  static void claim(const BattleTokenRewardData& reward) {
    CG_BATTLE_TOKEN_LEVEL_REWARD(reward.battleTokentype, reward.level);
  }

  void fill(const PassStep& elite) override {
    // Clearing comes first because a row can be filled repeatedly. If the supreme track has no
    // entry for this level, the lower half would otherwise keep the reward of the previous step.
    supreme = {};
    // The match is by level, not by position, so the two tracks may differ in length or order. If
    // the model holds no such list, the pointer is null and supreme stays empty.
    if (auto* track = player().superReward.as<List<BattleTokenRewardData>>())
      if (auto found = std::ranges::find(*track, elite.level, &BattleTokenRewardData::level);
          found != track->end())
        supreme = *found;
    column->setStep(elite.level, tr("EquipCheck.level", elite.level));
    column->upper->show(elite.bonusInfos, claimOf(elite.rewardState), {.isReached = elite.isReached});
    // Reaching the level counts for both halves, so the flag comes from the elite step. A
    // canActivation of 1 means that the paid track is still for sale, and the lower half is then
    // locked.
    column->lower->show(supreme.bonusInfos, claimOf(supreme.rewardState),
                        {.isLocked = player().canActivation == 1, .isReached = elite.isReached});
  }
};

// Shows both reward tracks. Each opening requests the panel, and fill spreads the answer over
// header, list and buttons. Claims send a request, and their replies lead to a new panel, so the
// shown state always comes from the server.
class ZhanlingWindow final : public ZhanlingTab {
  void initialize() override {
    addHeader();
    addPanel({LEFT - 4, 116, CONTENT + 8, 306});
    addImage({LEFT + 10, 166, 68, 68}, "zl_jingying");
    addLabel({LEFT, 236, 88, 26}, "zhanling.jingying", centredLine(Looks::CAPTION));
    addImage({LEFT + 10, 302, 68, 68}, "zl_zhizuns");
    addLabel({LEFT, 372, 88, 26}, "zhanling.zhizun", centredLine(Looks::CAPTION));
    rewards_ = addList<ZhanlingRewardItem>(
        {416, 124, 4 * TrackColumn::WIDTH, TrackColumn::HEIGHT},
        {.kind = ListLayout::Kind::Horizontal, .selectable = false, .arrows = true});
    waiting_ = addLabel({LEFT, 432, CONTENT, 30}, {}, centredLine(Looks::SMALL));
    // This button claims nothing itself. It opens ZhanlingRewardListPanel, which lists the rewards
    // and sends the claim after the player confirms.
    claimAll_ = addButton({ALONE, 476, BUTTON, 58}, "zhanling.onekey",
                          [] { WindowManager::showWindow(WINDOW_ZHANLING_REWARDlIST, Shown::OnTop); },
                          {.enabled = false});
    activate_ = addButton({ALONE + SHIFT, 476, BUTTON, 58}, "zhanling.activeZl",
                          [this] { sell(WINDOW_ZHANLING_AVTIVE, ConsumeType::ZHANLING_ZHIZUN_ACTIVE); },
                          {.hidden = true});
    asks(CG_BATTLE_TOKEN_PANEL, GC_BATTLE_TOKEN_PANEL, &ZhanlingWindow::fill);
    hears(GC_BATTLE_TOKEN_LEVEL_REWARD, askAfterClaim);
    // The confirm request is sent by ZhanlingRewardListPanel, but its reply is handled here, since
    // this tab shows the states that changed.
    hears(GC_BATTLE_TOKEN_ONE_CLICK_CLAIM_CONFIRM, askAfterClaim);
  }

  void onOpen() override { rewards_->reset(); }

  // The order matters. showHeader stores canActivation and the next step stores the supreme track,
  // and the rows read both from the player model when the list is filled.
  void fill(const Of<GC_BATTLE_TOKEN_PANEL>& panel) {
    readSwitch(panel.extraInfo);
    showHeader(panel);
    player().superReward = Value::box(panel.superReward);
    List<PassStep> steps;
    // A step counts as reached at its own level: with a pass level of 12, step 12 is reached and
    // step 13 is not.
    for (const auto& reward : panel.eliteReward) steps.push_back({reward, reward.level <= panel.level});
    rewards_->setItems(steps);
    const bool isOnSale = panel.canActivation == 1;
    claimAll_->setEnabled(panel.canReceiveReward > 0);
    // While the paid track is on sale, two buttons share the row and this one moves left.
    // Otherwise it stands alone in the centre.
    claimAll_->setX(isOnSale ? ALONE - SHIFT : ALONE);
    activate_->setVisible(isOnSale);
    waiting_->setText(tr("zhanling.pickNumDesc", panel.receiveNum));
    waiting_->setVisible(isOnSale);
  }

  // ALONE is 284 + (644 - 214) / 2 = 499. Shifted by 124 to either side, the buttons start at 375
  // and 623, which leaves a gap of 623 - (375 + 214) = 34 between them.
  static constexpr float BUTTON = 214, ALONE = LEFT + (CONTENT - BUTTON) / 2, SHIFT = 124;
  GList* rewards_ = nullptr;
  GLabel* waiting_ = nullptr;
  GButton *claimAll_ = nullptr, *activate_ = nullptr;
};

// One page button of the task tab. The index counts from 0, while the caption counts from 1.
struct ZhanlingWeek {
  int index;
  std::optional<bool> haveReward;  // empty when the server has not sent this week
};

struct ZhanlingTaskButttonItem final : RowOf<ZhanlingWeek> {
  ZhanlingTaskButttonItem() {
    setSize(157, 46);
    addChoiceGlow();
  }
  GImage* ground = addPanel({0, 0, 157, 46}, Panel::Card);
  GLabel* caption = addLabel({8, 0, 141, 46}, {}, centredLine(Looks::NAME));
  GImage* redPoint = addRedPoint({133, 2});

  void fill(const ZhanlingWeek& week) override {
    // The first four weeks have translated words. Later ones use digits: index 4 is beyond the
    // array and gives "5".
    const Text words[] = {tr("zhanling.yi"), tr("zhanling.er"), tr("zhanling.san"), tr("zhanling.si")};
    caption->setText(tr("zhanling.week",
                        week.index < std::ssize(words) ? words[week.index] : std::to_string(week.index + 1)));
    redPoint->setVisible(week.haveReward.value_or(false));
    // A week without data cannot be chosen and is drawn faint. A week with data but no reward
    // stays usable and only lacks the red point.
    setTouchable(week.haveReward.has_value());
    setAlpha(week.haveReward ? 1 : 0.45f);
  }
};

struct ZhanlingTaskItem final : TaskRow<BattleTokenTaskData> {
  ZhanlingTaskItem() : TaskRow({.width = 644, .rewards = 1}) {}
  Task describe(const BattleTokenTaskData& task) override {
    return {.title = task.taskDescribe,
            .done = static_cast<double>(task.currentNum),
            .needed = static_cast<double>(task.taskConditionNum),
            .rewards = task.bonusInfo,
            .state = claimOf(task.taskState),
            .isGuess = true};
  }
  void claim(const BattleTokenTaskData& task) override { CG_BATTLE_TOKEN_TASK_REWARD(task.taskId); }
};

// Shows the tasks of one week at a time. The header comes from the pass panel and the weeks from
// the task panel, so two requests are made. The weeks are kept in weeks_, and changing the page
// only reads from there without asking the server.
class ZhanlingTaskWindow final : public ZhanlingTab {
  void initialize() override {
    // Limits the number of pages built from the server's weekTotal. A negative total gives no
    // pages, and 500 gives 60.
    static constexpr int MOST_WEEKS = 60;
    addHeader();
    addPanel({LEFT - 4, 116, CONTENT + 8, 424});
    pages_ = addList<ZhanlingTaskButttonItem>({LEFT + 2, 122, CONTENT - 4, 46},
                                              {.kind = ListLayout::Kind::Horizontal, .gap = 4});
    pages_->addEventListener(CHANGE, this, &ZhanlingTaskWindow::showWeek);
    earned_ = addLabel({LEFT + 8, 172, CONTENT - 16, 28}, {}, {.style = Looks::CAPTION, .shrinks = true});
    tasks_ = addList<ZhanlingTaskItem>({LEFT, 202, CONTENT, 306}, {.gap = 3, .selectable = false});
    addLabel({LEFT, 510, CONTENT, 26}, "zhanling.taskUpdateDesc", centredLine(Looks::HINT));
    asks(CG_BATTLE_TOKEN_PANEL, GC_BATTLE_TOKEN_PANEL,
         [this](const Of<GC_BATTLE_TOKEN_PANEL>& panel) { showHeader(panel); });
    asks(CG_BATTLE_TOKEN_TASK_PANEL, GC_BATTLE_TOKEN_TASK_PANEL,
         [this](const Of<GC_BATTLE_TOKEN_TASK_PANEL>& panel) {
           fill(panel, std::clamp(panel.weekTotal, 0, MOST_WEEKS));
         });
    // A claimed task can change the header as well as the task list, and each has its own message,
    // so both are requested.
    hears(GC_BATTLE_TOKEN_TASK_REWARD, [] {
      askAfterClaim();
      CG_BATTLE_TOKEN_TASK_PANEL();
    });
  }

  void fill(const Of<GC_BATTLE_TOKEN_TASK_PANEL>& panel, int weekCount) {
    readSwitch(panel.extraInfo);
    // Stored before the pages are built, because weekAt reads from it.
    weeks_ = panel.battleTokenTaskWeek;
    player().curWeek = panel.currentWeek;
    player().end = panel.end;
    // There is a page for every week of the season, also for those without data. With a weekCount
    // of 8 and 3 weeks received, indexes 3 to 7 get an empty haveReward.
    List<ZhanlingWeek> pages;
    for (int i = 0; i < weekCount; ++i)
      pages.push_back({i, weekAt(i) ? std::optional(weekAt(i)->haveReward != 0) : std::nullopt});
    pages_->setItems(pages);
    // currentWeek counts from 1 and the list from 0. Of 8 weeks, week 3 selects index 2, and week
    // 12 is limited to 8 and selects index 7. Week 0 gives -1, which selects nothing and must not
    // be scrolled to.
    pages_->setSelectedIndex(std::clamp(panel.currentWeek, 0, weekCount) - 1);
    if (pages_->selectedIndex() >= 0) pages_->scrollToDisplayIndex(pages_->selectedIndex());
    // Called directly so that fresh task data is shown even if the selected page is the same as
    // before.
    showWeek();
  }

  // Returns null for an index outside the received weeks, including the -1 of an empty selection.
  // The pointer leads into weeks_ and must not be kept beyond the next fill.
  const BattleTokenTaskWeekData* weekAt(int index) const {
    return index >= 0 && index < std::ssize(weeks_) ? &weeks_[index] : nullptr;
  }

  void showWeek() {
    // Stored counting from 1, so no selection is stored as 0.
    player().selectWeek = pages_->selectedIndex() + 1;
    const auto* week = weekAt(pages_->selectedIndex());
    if (!week) return;
    tasks_->setItems(week->battleTokenTaskList);
    earned_->setText(tr("zhanling.zhanlingExp") +
                     StringUtil::substitute("{0}/{1}", week->weekExperience, week->weekExperienceTotal));
  }

  List<BattleTokenTaskWeekData> weeks_;
  GList *pages_ = nullptr, *tasks_ = nullptr;
  GLabel* earned_ = nullptr;
};

// Lists all claimable rewards before the player claims them.
class ZhanlingRewardListPanel final : public DialogFlat {
 public:
  ZhanlingRewardListPanel() : DialogFlat({.title = "zhanling.rewardGet", .width = 758, .height = 519}) {}

 private:
  void initialize() override {
    addPanel({24, 64, 710, 366});
    rewards_ = addList<BonusitemLarge>({52, 78, 660, 342},
                                       {.kind = ListLayout::Kind::TiledRows, .gap = 22, .selectable = false});
    // The dialog does not wait for the result. ZhanlingWindow hears the reply and refreshes the
    // track.
    addButton({295, 444}, "common.confirm", [this] {
      close();
      CG_BATTLE_TOKEN_ONE_CLICK_CLAIM_CONFIRM();
    });
    asks(CG_BATTLE_TOKEN_ONE_CLICK_CLAIM, GC_BATTLE_TOKEN_ONE_CLICK_CLAIM,
         [this](const Of<GC_BATTLE_TOKEN_ONE_CLICK_CLAIM>& reply) {
           rewards_->reset();
           rewards_->setItems(reply.bonuses);
         });
  }

  GList* rewards_ = nullptr;
};

// Asks the server for nothing: everything it shows arrives through LOOK_OF_SPECIAL from the header
// button of a tab.
class ZhanlingCharacterPanel final : public DialogFlat {
 public:
  ZhanlingCharacterPanel()
      : DialogFlat({.title = "zhanling.xingxiang", .width = 650, .height = 600, .closesOutside = true}) {}

 private:
  void initialize() override {
    addIcon({10, 56, 630, 534}, ResourcePath::getBackgrounds("zswjBg"));
    portrait_ = addIcon({100, 62, 450, 423});
    portrait_->setTouchable(false);
    addPanel({60, 440, 530, 60}, Panel::Band);
    name_ = addLabel({70, 440, 510, 60}, {}, centredLine(Looks::HEADLINE));
    addPanel({40, 506, 570, 72}, Panel::Plate);
    effect_ = addLabel({50, 510, 550, 32}, {}, centredLine(Looks::GOOD));
    addLabel({50, 544, 550, 28}, "zhanling.xingxiangZhuanshu", centredLine(Looks::CAPTION));
    takes(LOOK_OF_SPECIAL, [this](const SpecialRewardData& special) {
      portrait_->setSource(
          ResourcePath::getHeroHalfImage(special.iconId ? special.iconId : PLACEHOLDER_HERO));
      name_->setText(special.name);
      effect_->setText(special.effect);
    });
  }

  GIcon* portrait_ = nullptr;
  GLabel *name_ = nullptr, *effect_ = nullptr;
};

// Supplies the purchase dialog with the prices and rewards of this pass. The base class handles
// the choice of level; the overrides below answer from steps_.
class ZhanlingBuyLevelWindow final : public LevelPurchaseDialog {
  void initialize() override {
    asks(
        CG_BATTLE_TOKEN_BUY_EXP_PANEL, GC_BATTLE_TOKEN_BUY_EXP_PANEL,
        [this](const Of<GC_BATTLE_TOKEN_BUY_EXP_PANEL>& reply) {
          // Must be stored before offer, because priceOf and rewardsBetween look levels up in it.
          steps_ = reply.battleTokenLvInfos;
          offer(reply.currLv, reply.maxLv);
        },
        Opens::WithAnswer);
    // The server confirms a purchase with this message.
    hears(GC_BATTLE_TOKEN_PANEL, &ZhanlingBuyLevelWindow::close);
  }

  // An empty result means that the server named no price for this level, which differs from a
  // price of 0.
  std::optional<i32> priceOf(i32 level) const override {
    const auto priced = std::ranges::find(steps_, level, &BattleTokenLvInfoData::level);
    return priced == steps_.end() ? std::nullopt : std::optional(priced->gold);
  }
  List<BonusInfoData> rewardsBetween(i32 current, i32 level) const override {
    return rewardsOfLevels(steps_, &BattleTokenLvInfoData::bonuses, current, level);
  }
  void purchase(i32 level) override { buy(this, ConsumeType::ZHANLING_BUY_LEVEL, {level}); }

  List<BattleTokenLvInfoData> steps_;
};

struct ZhanlingActiveItem final : RowOf<LevelRewardShowModelData> {
  ZhanlingActiveItem() { setSize(198, 144); }
  ItemIcon* icon = addItem({8, 2, 106, 106});
  GLabel* level = addLabel({120, 36, 76, 32}, {}, {.style = Looks::NAME, .shrinks = true});
  GLabel* title = addLabel({0, 110, 124, 28}, {}, centredLine(Looks::SMALL));

  void fill(const LevelRewardShowModelData& step) override {
    level->setText(tr("EquipCheck.level", step.level));
    // Icon and title are cleared before the test for an empty list, so that a reused row does not
    // keep the goods of another level. The return also protects front, which needs at least one
    // element.
    icon->clear();
    title->setText({});
    if (step.bonuses.empty()) return;
    // Only the first bonus of a level is shown.
    const Goods goods(step.bonuses.front());
    icon->show(goods);
    icon->setCount(goods.amount, true);
    title->setText(goods.name());
  }
};

// Sells the paid track of the pass. The server decides whether it costs gold or money.
class ZhanlingActivePanel final : public DialogFlat {
 public:
  ZhanlingActivePanel()
      : DialogFlat({.title = "zhanling.activeZl",
                    .width = 743,
                    .height = 621,
                    .textures = "zhanling",
                    .textureID = TEXTURES}) {}

 private:
  void initialize() override {
    addTitle({30, 64, 683, 44}, "zhanling.activeDescss");
    addImage({24, 118, 264, 410}, "zhizunBgs");
    addLabel({36, 140, 240, 32}, "zhanling.zgpfLb", centredLine(Looks::HEADING));
    head_ = addItem({81, 216, 150, 150});
    name_ = addLabel({36, 410, 240, 40}, {}, centredLine(Looks::TITLE));
    level_ = addLabel({36, 458, 240, 30}, {}, CENTRED_LINE);
    addPanel({298, 118, 421, 410});
    rewards_ = addList<ZhanlingActiveItem>({310, 128, 400, 392},
                                           {.kind = ListLayout::Kind::TiledRows, .selectable = false});
    buy_ = addButton({266, 544, 210, 56}, "zhanling.activeZl", &ZhanlingActivePanel::activate);
    asks(CG_BATTLE_TOKEN_ACTIVE_SUPER_PANEL, GC_BATTLE_TOKEN_ACTIVE_SUPER_PANEL, &ZhanlingActivePanel::fill,
         Opens::WithAnswer);
    // The server confirms a purchase with this message.
    hears(GC_BATTLE_TOKEN_PANEL, &ZhanlingActivePanel::close);
  }

  void fill(const Of<GC_BATTLE_TOKEN_ACTIVE_SUPER_PANEL>& offer) {
    // Kept for activate, which needs the way of payment at the click, long after this message has
    // been handled.
    activeType_ = offer.activeType;
    if (activeType_ == PaidWith::GOLD) buy_->setLabel(tr("zhanling.goldBuys", offer.price));
    if (activeType_ == PaidWith::MONEY) buy_->setLabel(tr("zhanling.buyMoneyss", offer.price));
    head_->setSource(ResourcePath::getHeroHeadImage(offer.specialReward.iconId));
    name_->setText(offer.specialReward.name);
    level_->setText(tr("zhanling.leveyCanGet", offer.specialReward.rewardLevel));
    rewards_->setItems(offer.bonuses);
  }

  // Gold goes through the usual paid action. Any other type sends the money request, whose reply
  // reaches gcBattleTokenSupportRmbActive below and starts the payment there.
  void activate() {
    if (activeType_ == PaidWith::GOLD) return buy(this, ConsumeType::ZHANLING_BUY_SUPER);
    CG_BATTLE_TOKEN_SUPPORT_RMB_ACTIVE(ManagerVery::listType());
    ManagerVery::lockWhilePaying(buy_);
  }

  i32 activeType_ = 0;
  ItemIcon* head_ = nullptr;
  GLabel *name_ = nullptr, *level_ = nullptr;
  GList* rewards_ = nullptr;
  GButton* buy_ = nullptr;
};

// Handled even while the dialog is closed.
const AlwaysHears gcBattleTokenSupportRmbActive{GC_BATTLE_TOKEN_SUPPORT_RMB_ACTIVE, [](const auto& reply) {
                                                  // canBuy is passed on and not tested here, so pay
                                                  // receives refusals as well.
                                                  ManagerVery::getInstance().pay(reply.canBuy, reply.charges);
                                                }};

// Nothing reads these constants. They take effect by being constructed, so they must not be
// removed as unused.
const ViewClass<ZhanlingWindow> zhanlingWindow{WINDOW_ZHANLING};
const TabGroup zhanlingGroup{
    GROUP_ZHANLING, {WINDOW_ZHANLING, WINDOW_ZHANLING_TASK}, {.texture = "zhanling"}};
const ViewClass<ZhanlingTaskWindow> zhanlingTaskWindow{WINDOW_ZHANLING_TASK};
const ViewClass<ZhanlingRewardListPanel> zhanlingRewardListPanel{WINDOW_ZHANLING_REWARDlIST};
const ViewClass<ZhanlingCharacterPanel> zhanlingCharacterPanel{WINDOW_ZHANLING_XINGXIANG};
const ViewClass<ZhanlingBuyLevelWindow> zhanlingBuyLevelWindow{WINDOW_ZHANLING_BUYLEVEL};
const ViewClass<ZhanlingActivePanel> zhanlingActivePanel{WINDOW_ZHANLING_AVTIVE};

}  // namespace
}  // namespace game
