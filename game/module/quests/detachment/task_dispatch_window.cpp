/*
 * Shows the tasks on offer and those in progress on two tabs, with the refresh and the shop at the
 * left. showPanel takes the server's answer and rebuilds both lists from it. An offered card opens
 * the hero window with its task; a card in progress follows a clock and offers recall while it
 * runs, collection afterwards. The clocks belong to the window's list of dispatches and not to the
 * cards, so the red point on the second tab can be worked out for tasks whose cards are out of
 * view.
 */
#include "game/component/kit.h"
#include "game/module/quests/detachment/dispatch_card.h"
#include "game/module/quests/detachment/openings.h"
#include "game/net/message/common.h"

namespace game {
namespace {

using namespace TaskdispatchCGMessage;
using namespace TaskdispatchGCMessage;

// Recall and collect both sit at this place on a card in progress; showTime makes sure that just
// one of them is visible.
constexpr Rect CARD_BUTTON{27, DispatchCard::FOOT};

struct DispatchItem final : RowOf<DispatchTaskInfoData> {
  DispatchItem() { setSize(DispatchCard::WIDTH, DispatchCard::HEIGHT); }
  DispatchCard* card = put({}, make<DispatchCard>(this));
  GButton* choose =
      addButton(CARD_BUTTON, "DispachtTask.choose", [this] { withItem(&DispatchItem::chooseHeroes); });

  void fill(const DispatchTaskInfoData& task) override { card->show(task); }
  void chooseHeroes(const DispatchTaskInfoData& task) {
    WindowManager::showWindow(HEROES_OF_DISPATCH, task, Shown::OnTop);
  }
};

// A task in progress, with the clock that runs for it whether its card is in view or not.
struct Dispatch {
  DispatchTaskInfoData task;
  Ref<TimerClock> clock;
  FIELDS(task, clock)
};

class DispatchItemCom final : public RowOf<Dispatch> {
 public:
  DispatchItemCom() { setSize(DispatchCard::WIDTH, DispatchCard::HEIGHT); }

 private:
  void fill(const Dispatch& dispatch) override {
    // A row can be filled again with another task. It must leave the former clock first, or that
    // clock would go on calling showTime on a card that now shows something else.
    if (clock_) clock_->removeCallBack(this);
    clock_ = dispatch.clock;
    card_->show(dispatch.task);
    // The card has just been given the task's full duration, which showTime replaces with the time
    // left. It can serve as both callbacks because it reads the clock's state itself.
    clock_->registCallBack(this, &DispatchItemCom::showTime, &DispatchItemCom::showTime);
  }
  void showTime() {
    const bool isAway = clock_->running();
    card_->showTime(isAway ? clock_->leftTimeFormat() : tr("DispachtTask.returned"));
    recall_->setVisible(isAway);
    collect_->setVisible(!isAway);
  }
  void recall(const Dispatch& dispatch) {
    // The task number is copied into the answer's handler, so a row that is refilled while the
    // question is open cannot redirect the recall. The question is bound to the running clock, as
    // recall is offered only until the heroes are back.
    askPlayer(tr("DispachtTask.recallDesc"),
              {clock_->whileRunning(), [task = dispatch.task.taskNumber] { CG_RECALL_TASK(task); }});
  }
  void collect(const Dispatch& dispatch) { CG_RECEIVE_REWARDS(dispatch.task.taskNumber); }

  DispatchCard* card_ = put({}, make<DispatchCard>(this));
  GButton* recall_ =
      addButton(CARD_BUTTON, "DispachtTask.recall", [this] { withItem(&DispatchItemCom::recall); },
                {.style = Looks::SECOND_BUTTON});
  GButton* collect_ =
      addButton(CARD_BUTTON, "DispachtTask.collect", [this] { withItem(&DispatchItemCom::collect); });
  Ref<TimerClock> clock_;
};

// The tasks on which heroes can be sent, and those on which they are away.
class TaskDispatchWindow final : public DialogFlat {
 public:
  TaskDispatchWindow()
      : DialogFlat({.title = "DispachtTask.paiqian",
                    .width = 942,
                    .height = 549,
                    .textures = "dispatch",
                    .textureID = WindowType::WINDOW_DISPACHE_TASK}) {}

 private:
  // The values are tab indexes and must follow the order of the titles given to addTabs.
  enum Page { OFFERED, IN_PROGRESS };

  void initialize() override {
    const ListLook cards{.kind = ListLayout::Kind::Horizontal,
                         .gap = 6,
                         .pages = true,
                         .selectable = false,
                         .bar = ScrollBarMode::Right};  // one that takes no room from a page's three cards
    // Notes start hidden, so neither claims that a list is empty before showPanel has seen the
    // answer.
    const LabelLook note{.style = Looks::LARGE, .align = Align::Center, .hidden = true};
    addIcon({6, 49, 930, 494}, ResourcePath::getBackgrounds("dispach_bg"));
    addImage({8, 56, 214, 250}, "half_icon");
    addImage({10, 300, 210, 236}, "leftDi");
    left_ =
        addLabel({16, 306, 198, 30}, {}, {.style = Looks::CAPTION, .align = Align::Center, .shrinks = true});
    addLabel({16, 346, 198, 26}, "DispachtTask.reTimeDesc",
             {.style = Looks::HINT, .align = Align::Center, .shrinks = true});
    addImage({52, 376, 24, 24}, "zm_kuang_time");
    refreshIn_ = addCountdown({82, 374, 130}, ClockType::CLOCK_TASK_DISPATCH, {.style = Looks::WARNING});
    addButton({31, 414}, "DispachtTask.reBtn", &TaskDispatchWindow::warnOfRefresh);
    addButton({31, 474}, "DispachtTask.duiShop",
              [] { WindowManager::showWindow(WindowType::WINDOW_DISPACHE_SHOP, Shown::OnTop); });

    tabs_ = addTabs({234, 62, 180, 46}, {"DispachtTask.undisBtn", "DispachtTask.disBtn"});
    tabs_->tab(OFFERED)->setName("btn_unDispacth");
    tabs_->tab(IN_PROGRESS)->setName("btn_Dispacth");
    addImage({226, 106, 704, 430}, "window_bgs", {.grid = Rect{20, 20, 60, 60}});
    Group* offers = tabs_->setPage(OFFERED, addGroup({238, 116}));
    offered_ = offers->addList<DispatchItem>({0, 0, 684, 412}, cards);
    allSent_ = offers->addLabel({60, 170, 564}, "DispachtTask.allSent", note);
    Group* progress = tabs_->setPage(IN_PROGRESS, addGroup({238, 116}));
    inProgress_ = progress->addList<DispatchItemCom>({0, 0, 684, 412}, cards);
    note_ = progress->addLabel({60, 170, 564}, {}, note);
    addHelp({882, 58}, 122, "DispachtTask.paiqian");
    asks(CG_REQUEST_TASK_DISPATCH_PANEL, GC_TASK_DISPATCH_PANEL, &TaskDispatchWindow::showPanel);
  }
  // Opening returns to the offered tasks, whichever tab was selected last.
  void onOpen() override { tabs_->setSelectedIndex(OFFERED); }

  void showPanel(const Of<GC_TASK_DISPATCH_PANEL>& panel) {
    // Widened before subtracting; with a maximum of 5 and 2 finished, 3 are left.
    const i64 left = i64{panel.finishCountMax} - panel.finishCount;
    refreshCost_ = panel.refreshCostGold;
    left_->setText(tr("DispachtTask.kepaiqian", left, panel.finishCountMax));
    refreshIn_->start(panel.refreshCountDown);
    constexpr auto NUMBER = &DispatchTaskInfoData::taskNumber;
    // Numbers are compared in order, and this must come before offers_ is replaced. If 11, 12
    // becomes 11, 13, open questions about a refresh are ended, since they concern tasks no longer
    // on offer; an answer with the same tasks leaves them open.
    if (!std::ranges::equal(offers_, panel.notDispatchTaskInfos, {}, NUMBER, NUMBER)) offer_.endAll();
    offers_ = panel.notDispatchTaskInfos;
    offered_->setItems(offers_);
    allSent_->setVisible(offers_.empty());
    showDispatches(panel.progressTaskInfos);
    // With nothing in progress, the note appears when nothing is finished yet or nothing is left.
    // For a maximum of 5, finished counts of 0 and 5 give the first and second text, while 2 gives
    // no note.
    note_->setVisible(panel.progressTaskInfos.empty() && (panel.finishCount == 0 || left == 0));
    note_->setText(panel.finishCount == 0 ? tr("DispachtTask.shuoming") : tr("DispachtTask.shuoming2"));
  }
  // Clocks of tasks that have gone are removed before the list is rebuilt. Going from 21, 22 to
  // 22, 23 removes the clock of 21 and asks for clocks for 22 and 23.
  void showDispatches(const List<DispatchTaskInfoData>& tasks) {
    for (const Dispatch& former : std::exchange(dispatches_, {}))
      if (std::ranges::count(tasks, former.task.taskNumber, &DispatchTaskInfoData::taskNumber) == 0)
        TimerManager::removeClock(former.clock->id);
    for (const DispatchTaskInfoData& task : tasks) {
      // The task number is part of the key, so several tasks can run clocks of the same type side
      // by side.
      const ClockKey key(ClockType::CLOCK_TASK_DISPATCH_COM, task.taskNumber);
      dispatches_.push_back({task, TimerManager::addClock(key, task.finishCountDown)});
      dispatches_.back().clock->registCallBack(this, &TaskDispatchWindow::markReturns);
    }
    inProgress_->setItems(dispatches_);
    // Called directly as well as by the clocks, so the point is right at once: an empty list
    // clears it, and a task already back sets it.
    markReturns();
  }
  void markReturns() {
    tabs_->setRedPoint(IN_PROGRESS, std::ranges::any_of(dispatches_, [](const Dispatch& one) {
                         return !one.clock->running();
                       }));
  }

  void warnOfRefresh() {
    constexpr i32 LAST_COMMON_QUALITY = 3;
    // One offered task of quality 4 or more brings an extra question before the one about the
    // cost; with 3 as the highest, the player goes straight to the cost. Both questions belong to
    // offer_, so showPanel can end either.
    if (std::ranges::any_of(offers_, [](const auto& task) { return task.taskQuality > LAST_COMMON_QUALITY; }))
      askPlayer(tr("TaskDispach.refreshDesc"), {&offer_, [this] { offerRefresh(); }});
    else
      offerRefresh();
  }
  void offerRefresh() {
    // The cost appears in the question's text only; the request names the kind of purchase and
    // carries no amount.
    askPlayer(tr("DispachtTask.refreshDesc", refreshCost_),
              {&offer_, [] { CommonCGMessage::CG_CONFIRM_CONSUME(ConsumeType::GOLD_DISPACH_TASK); }});
  }

  GLabel *left_ = nullptr, *allSent_ = nullptr, *note_ = nullptr;
  Countdown* refreshIn_ = nullptr;
  Tabs* tabs_ = nullptr;
  GList *offered_ = nullptr, *inProgress_ = nullptr;
  List<Dispatch> dispatches_;
  List<DispatchTaskInfoData> offers_;
  Owner offer_;  // until other tasks are offered, for the questions whether to replace them
  i32 refreshCost_ = 0;
};

const ViewClass<TaskDispatchWindow> taskDispatchWindow{WindowType::WINDOW_DISPACHE_TASK};

}  // namespace
}  // namespace game
