/*
 * Shows the post house, where a famous hero offers an entrustment, or an empty house with the time
 * until the next visit. Two replies choose the page: one says that nobody is there, the other
 * brings the whole panel of the guest. While he offers, the player can accept or reject;
 * afterwards he sees the buttons for reward, stop and toast. The last panel is kept, and reward
 * updates are written into it before the lists are drawn again. Questions to the player belong to
 * the visit and end with it. When the countdown runs out, the window asks the server anew.
 */
#include "framework/util/number_formatter.h"
#include "game/component/kit.h"
#include "game/component/questions.h"
#include "game/constant/application_cmd.h"
#include "game/model/capital_type.h"
#include "game/module/heroes/famouseHero/famouse_hero.h"
#include "game/module/heroes/hero/hero_looks.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace KechienCGMessage;
using namespace KechienGCMessage;
using namespace EntrustState;
using namespace RewardState;

constexpr i32 WHOLE_ENTRUSTMENT = 0;  // used instead of a task id
// Milliseconds between the end of the countdown and the next request, because the server may
// finish a little later than the clock shown here.
constexpr i64 SERVERS_GRACE = 2000;

// The defaults fit a reward of the whole entrustment, which no tap can claim. A task row fills the
// first four fields by position, so their order must not change.
struct FamouseHeroRewardData {
  BonusInfoData bonus;
  i32 rewardState = AHEAD;
  i32 taskId = WHOLE_ENTRUSTMENT;
  bool isTaskReward = false;
  i32 eventCoeff = 0;
  FIELDS(bonus, rewardState, taskId, isTaskReward, eventCoeff)
};

// A reward that is highlighted while it is available; those of tasks are claimed by a tap.
struct FamouseHeroRewardItem final : RowOf<FamouseHeroRewardData> {
  FamouseHeroRewardItem() {
    setSize(90, 90);
    addEventListener(TRIGGERED, this, [this] { withItem(&FamouseHeroRewardItem::claim); });
  }
  void fill(const FamouseHeroRewardData& reward) override {
    icon->show(Goods(reward.bonus));
    // While a tap can claim the reward, the icon takes no touches, so it does not catch the tap
    // meant for the row.
    icon->setTouchable(!canBeClaimed(reward));
    ColorUtil::showGray(icon, reward.rewardState == CLAIMED);
    glow->setVisible(reward.rewardState == CLAIMABLE);
    // A coefficient of 2 shows "×2"; 0 and 1 show nothing, as they multiply nothing worth telling.
    coefficient->setText(reward.eventCoeff > 1 ? "×" + std::to_string(reward.eventCoeff) : Text());
  }
  // Used for both the touches and the claim, so the two cannot disagree. Rewards of the whole
  // entrustment fail here even when they glow, because they have a button of their own.
  static bool canBeClaimed(const FamouseHeroRewardData& reward) {
    return reward.isTaskReward && reward.rewardState == CLAIMABLE;
  }
  void claim(const FamouseHeroRewardData& reward) {
    // The row is triggered in every state, so the state is tested again before the event goes out.
    if (canBeClaimed(reward))
      NResponder::dispatch(ApplicationCMD::FAMOUSE_HERO_REWARD_ITEM_CLICK, reward.taskId);
  }
  ItemIcon* icon = addItem({6, 6, 78, 78});
  GImage* glow = addPanel({0, 0, 90, 90}, Panel::Glow);
  GLabel* coefficient = addLabel({10, 8}, {}, {.style = Looks::OVER_SCENE});
};

struct FamouseHeroTaskItem final : RowOf<KechienTaskInfoData> {
  FamouseHeroTaskItem() { setSize(531, 112); }
  void fill(const KechienTaskInfoData& task) override {
    icon->setSource(ResourcePath::getGuoYunImage(task.icon));
    TipManager::registTip(frame, task.taskDesc, {.align = "CL2", .offset = {120, 10}, .width = 240});
    name->setText(task.taskName);
    count->setText(NumberFormatter::formatRound(task.finishedNum) + "/" +
                   NumberFormatter::formatRound(task.taskGoalNum));
    // 3 of 4 gives 0.75. A goal of 0 gives an empty bar instead of a division by zero.
    bar->setValue(task.taskGoalNum > 0
                      ? static_cast<float>(task.finishedNum) / static_cast<float>(task.taskGoalNum)
                      : 0);
    reward->setVisible(!task.rewards.empty());
    // Only the first reward of a task is shown. With an empty list the item stays hidden, and
    // front() must not be called.
    if (!task.rewards.empty())
      reward->setData(
          Value::box(FamouseHeroRewardData{task.rewards.front(), task.rewardState, task.taskId, true}));
    // The name carries the task ID, so task 5 gets "btn_famouseTask5" and the buttons of the rows
    // can be told apart.
    reward->setName("btn_famouseTask" + std::to_string(task.taskId));
    received->setVisible(task.rewardState == CLAIMED);
  }
  GImage* ground = addPanel({0, 0, 531, 112}, Panel::Card);
  Group* frame = addGroup({14, 16});
  GIcon* icon = frame->addIcon({0, 0, 80, 80});
  GLabel* name = addLabel({108, 18, 300}, {}, {.style = Looks::NAME, .shrinks = true});
  GLabel* count = addLabel({108, 52, 300}, {}, {.style = Looks::SMALL});
  GProgressBar* bar = addBar({108, 84, 300, 10}, StyleManager::STYLE_PROGRESSBAR_FLAT);
  FamouseHeroRewardItem* reward = put({428, 11}, make<FamouseHeroRewardItem>());
  GImage* received = addImage({454, 36}, "tick", {.touchable = false});
};

// The speech bubble of the guest.
class FamouseDialog final : public Group {
 public:
  FamouseDialog() {
    addPanel({0, 0, 458, 84}, Panel::Paper);
    words_ = addLabel({20, 14, 418}, {}, {.style = Looks::PAPER_CAPTION});
    // The bubble lies over the guest's picture and only shows words, so it takes no touches.
    setTouchable(false);
    setVisible(false);
  }
  // With forMs at 0 the words stay until someone hides the bubble; otherwise it hides itself after
  // that many milliseconds.
  void say(Words words, i64 forMs = 0) {
    words_->setText(words.text());
    setVisible(true);
    // A timer left from earlier words would hide the new ones too soon: a second toast after 2
    // seconds would lose its cheers after 1 second instead of 3.
    clearTimer(ending_);
    if (forMs > 0) ending_ = setTimeout(this, forMs, [this] { setVisible(false); });
  }

 private:
  GLabel* words_ = nullptr;
  TimerId ending_ = 0;
};

// A famous hero visits the post house and gives tasks to the player. Between two guests it is empty.
class FamouseHeroPostHouseWindow final : public FamouseHeroTab {
 public:
  void showNobody(const Of<GC_KECHIEN_HERO_NULL>& reply) {
    // Questions about the guest make no sense once he has left.
    visit_.endAll();
    empty_->setVisible(true);
    guest_->setVisible(false);
    startClock("famouseHero.comeTime", reply.countDown);
  }
  void updateData(const Of<GC_KECHIEN_HERO_PANEL>& panel) {
    // A guest is recognised by his name. A refresh for the same one keeps an open question, while
    // a new guest ends it. This must come before panel_ is overwritten.
    if (panel.heroName != panel_.heroName) visit_.endAll();
    panel_ = panel;
    empty_->setVisible(false);
    guest_->setVisible(true);
    startClock("famouseHero.delegateTime", panel.entrustState == ENTRUSTED ? panel.countDown : 0);
    // Must follow startClock(), which makes the clock visible in any case. An offer, for example,
    // has no time to show.
    clock_->setVisible(panel.entrustState == ENTRUSTED);

    round_->setText(tr("famouseHero.comeHeroTip", panel.currRound, panel.totalRound));
    picture_->setSource(ResourcePath::getHeroHalfImage(panel.heroIcon));
    name_->setText(panel.heroName);
    // Offer and entrustment share the place at the bottom, so exactly one of the two groups is
    // visible.
    offer_->setVisible(panel.entrustState == OFFERED);
    entrustment_->setVisible(panel.entrustState != OFFERED);
    // Clears whatever the bubble said before; only an offer is greeted.
    speech_->setVisible(false);
    if (panel.entrustState == OFFERED) speech_->say("famouseHero.greeting");
    event_->setVisible(panel.specialEvent == 1);
    event_->setText(tr("famouseHero.delegateTip", panel.eventValue));
    showFriendship(panel.friendship, panel.toastCost);
    showRewards();
  }

 private:
  void initialize() override {
    empty_ = addEmptyHouse("famouseHero.noTip");
    guest_ = addGroup({}, {.hidden = true});
    picture_ = guest_->addIcon({20, 96, HALF_WIDTH, HALF_HEIGHT});
    guest_->addPanel({14, 14, 520, 38}, Panel::Plate);
    round_ = guest_->addLabel({28, 20, 492}, {}, {.html = true, .shrinks = true});
    speech_ = guest_->put({44, 448}, make<FamouseDialog>());
    guest_->addPanel({14, 544, 520, 104}, Panel::Plate);
    name_ = guest_->addLabel({32, 554, 260}, {}, {.style = Looks::TITLE, .shrinks = true});
    friendship_ =
        guest_->addAmount({300, 558, 220}, {.caption = "famouseHero.emotionValue", .align = Align::Right});
    guest_->addLabel({32, 608, 488}, "famouseHero.rewardLostTip", {.style = Looks::HINT, .shrinks = true});

    guest_->addPanel({552, 8, 574, 646}, Panel::Window);
    guest_->addHeading({620, 22, 438}, "famouseHero.tasks");
    tasks_ = guest_->addList<FamouseHeroTaskItem>({574, 62, 531, 342}, {.gap = 3, .selectable = false});
    guest_->addHeading({574, 412, 531}, "famouseHero.rewards");
    rewards_ = guest_->addList<FamouseHeroRewardItem>(
        {574, 448, 531, 90}, {.kind = ListLayout::Kind::Horizontal, .selectable = false});
    event_ = guest_->addLabel({574, 544, 531}, {},
                              {.style = Looks::GOOD, .align = Align::Center, .shrinks = true});

    offer_ = guest_->addGroup({640, 582});
    offer_->addButton({0, 0}, "famouseHero.accept", CG_KECHIEN_ENTRUST_TAKE);
    offer_->addButton({230, 0}, "famouseHero.reject", &FamouseHeroPostHouseWindow::reject,
                      {.style = Looks::SECOND_BUTTON});
    entrustment_ = guest_->addGroup({});
    receive_ = entrustment_->addButton({640, 582}, "famouseHero.receiveReward",
                                       [] { CG_KECHIEN_REWARD(WHOLE_ENTRUSTMENT); });
    stop_ = entrustment_->addButton({870, 582}, "famouseHero.stopDelegate", &FamouseHeroPostHouseWindow::stop,
                                    {.style = Looks::SECOND_BUTTON});
    toast_ = entrustment_->addGroup({430, 110});
    toast_->addPictureButton({6, 0}, "toast", [this] { buy(&visit_, ConsumeType::FAMOUSEHERO_TOAST); })
        ->setName("btn_toast");
    toast_->addPanel({0, 92, 100, 32}, Panel::Plate);
    toastCost_ = toast_->addAmount({0, 93, 100}, {.align = Align::Center});

    // The clock belongs to the window and not to guest_, because the empty house uses it too, with
    // another caption.
    clock_ = addGroup({14, 58}, {.hidden = true});
    clock_->addPanel({0, 0, 340, 38}, Panel::Plate);
    clock_->addImage({6, 2}, "zm_kuang_time");
    clockCaption_ = clock_->addLabel({46, 7, 180}, {}, {.style = Looks::CAPTION, .shrinks = true});
    time_ = clock_->addCountdown({230, 6, 100}, ClockType::CLOCK_FAMOUSE_HERO,
                                 {.style = Looks::VALUE, .align = Align::Right}, [this] {
                                   putOffQuestion();
                                   setTimeout(whileOpen(), SERVERS_GRACE, [this] { askAgain(); });
                                 });
    addRules();

    // No handler is given here: either of two replies can answer, and both arrive through the
    // opensOn() entries at the end.
    asks(CG_KECHIEN_HERO_PANEL);
    // Taps on task rewards come as an event with the task ID, since the items do not know the
    // window.
    hears(ApplicationCMD::FAMOUSE_HERO_REWARD_ITEM_CLICK, [](i32 taskId) { CG_KECHIEN_REWARD(taskId); });
    hears(GC_KECHIEN_TOAST_UPDATE, &FamouseHeroPostHouseWindow::onToast);
    hears(GC_KECHIEN_REWARD_UPDATE, &FamouseHeroPostHouseWindow::onReward);
  }
  void onClose() override {
    visit_.endAll();
    // A countdown left running would reach its end after closing and start the steps for a new
    // request.
    time_->stop();
  }

  void startClock(Words caption, i32 seconds) {
    clock_->setVisible(true);
    clockCaption_->setText(caption.text());
    time_->start(seconds);
  }
  void showFriendship(i32 friendship, i32 toastCost) {
    friendship_->show(CapitalType::FRIENDSHIP, friendship);
    // A cost of 0 means that no toast can be bought now, so the button disappears with its price.
    toast_->setVisible(toastCost != 0);
    toastCost_->show(CapitalType::GOLD, toastCost);
  }
  void showRewards() {
    tasks_->setItems(panel_.taskList);
    List<FamouseHeroRewardData> rewards;
    // The server gives one state for the whole entrustment, so each bonus gets a copy of it. The
    // task fields keep their defaults, which leaves claiming to the button.
    for (const BonusInfoData& bonus : panel_.entrustRewards)
      rewards.push_back({.bonus = bonus, .rewardState = panel_.rewardState, .eventCoeff = panel_.eventCoeff});
    rewards_->setItems(rewards);
    // Exactly one of the two buttons is enabled. A reward that is ready must be received and
    // blocks stopping; one that is still ahead or already claimed allows only stopping.
    const bool isReady = panel_.rewardState != AHEAD && panel_.rewardState != CLAIMED;
    receive_->setEnabled(isReady);
    stop_->setEnabled(!isReady);
  }
  // A toast changes only friendship and price, so the lists stay as they are.
  void onToast(const Of<GC_KECHIEN_TOAST_UPDATE>& toast) {
    showFriendship(toast.friendship, toast.cost);
    speech_->say("famouseHero.cheers", 3000);
  }
  // Writes the new state into the stored panel and draws both lists from it, so that a later
  // redraw does not bring back the old state.
  void onReward(const Of<GC_KECHIEN_REWARD_UPDATE>& update) {
    // The ID 0 that was sent for the whole entrustment comes back here; other IDs are looked up
    // among the tasks.
    if (update.taskId == WHOLE_ENTRUSTMENT) panel_.rewardState = update.rewardState;
    for (KechienTaskInfoData& task : panel_.taskList)
      if (task.taskId == update.taskId) task.rewardState = update.rewardState;
    showRewards();
  }

  void reject() {
    // The question belongs to visit_, so it cannot be answered for the next guest.
    askPlayer(tr("famouseHero.rejectTip"), {&visit_, [] { CG_KECHIEN_ENTRUST_REFUSE(); }});
  }
  // Asks first if the player would lose something, that is, if a task is unfinished or its reward
  // not yet taken. Two claimed tasks, or no tasks at all, send the request at once; a single task
  // still ahead brings the question.
  void stop() {
    auto isUnclaimed = [](const KechienTaskInfoData& task) {
      return task.rewardState == AHEAD || task.rewardState == CLAIMABLE;
    };
    if (std::ranges::none_of(panel_.taskList, isUnclaimed)) return CG_KECHIEN_ENTRUST_STOP();
    askPlayer(tr("famouseHero.stopTip"), {&visit_, [] { CG_KECHIEN_ENTRUST_STOP(); }});
  }

  // The last full panel. Later updates carry only parts of it, and stop() reads the task states
  // from here.
  Of<GC_KECHIEN_HERO_PANEL> panel_;
  Owner visit_;  // until the guest leaves, for the questions about him
  Group *empty_ = nullptr, *guest_ = nullptr, *offer_ = nullptr, *entrustment_ = nullptr, *toast_ = nullptr,
        *clock_ = nullptr;
  GIcon* picture_ = nullptr;
  GLabel *round_ = nullptr, *name_ = nullptr, *event_ = nullptr, *clockCaption_ = nullptr;
  FamouseDialog* speech_ = nullptr;
  Amount *friendship_ = nullptr, *toastCost_ = nullptr;
  GList *tasks_ = nullptr, *rewards_ = nullptr;
  GButton *receive_ = nullptr, *stop_ = nullptr;
  Countdown* time_ = nullptr;
};

// A late reply must not switch back from the other tab.
constexpr auto isWanted = [](const auto&) { return !WindowManager::isOpen(WindowType::WINDOW_FAMOUSE_INFO); };
// Either reply can fill this window, and which one arrives decides between the empty house and the
// guest.
const ViewClass<FamouseHeroPostHouseWindow> postHouseWindow{
    WindowType::WINDOW_FAMOUSE_POST_HOUSE,
    opensOn(GC_KECHIEN_HERO_NULL, &FamouseHeroPostHouseWindow::showNobody, {.when = isWanted}),
    opensOn(GC_KECHIEN_HERO_PANEL, &FamouseHeroPostHouseWindow::updateData, {.when = isWanted})};
const TabGroup famouseHeroGroup{WindowType::GROUP_FAMOUSE_HERO,
                                {WindowType::WINDOW_FAMOUSE_POST_HOUSE, WindowType::WINDOW_FAMOUSE_INFO},
                                {.texture = "famouseHero"}};

}  // namespace
}  // namespace game
