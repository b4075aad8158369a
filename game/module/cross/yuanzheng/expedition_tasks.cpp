/*
 * Shows the expedition's tasks on two tabs, one for the country and one for the player. The window
 * asks for the panel, keeps a copy of both task lists and hands them to list widgets, whose row
 * types draw one task each. Later update messages carry one changed task and the new count for its
 * tab; the task is swapped into the kept copy by id and the list is set again. Claims start from
 * the row buttons, whose handlers send the task id and leave the row as it is, so its look changes
 * when an update is filled in.
 */
#include "game/component/kit.h"
#include "game/model/capital_type.h"
#include "game/model/world/cross_models.h"
#include "game/net/message/crossexpedition.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace CrossexpeditionCGMessage;
using namespace CrossexpeditionGCMessage;
using namespace ExpeditionTask;
using namespace ExpeditionReward;

// The values are also the page numbers of the tabs and the indices into badges_ and counts_, so
// they must follow the order of the captions given to addTabs.
constexpr int OF_COUNTRY = 0, PERSONAL = 1;  // tabs

struct CsExpeditionCountryItem final : RowOf<CountryTaskDetailData> {
  CsExpeditionCountryItem() { setSize(742, 120); }
  GImage* ground = addPanel({0, 0, 742, 120}, Panel::Card);
  GLabel* caption = addLabel({20, 14, 460}, {}, {.style = Looks::NAME, .shrinks = true});
  GIcon* icon = addIcon({20, 48, 60, 60});
  GLabel* goods = addLabel({92, 52, 200}, {}, {.shrinks = true});
  GLabel* amount = addLabel({92, 80, 200}, {}, {.style = Looks::VALUE});
  Group* succeeded = addStamp({320, 52}, "Kf.achieved");
  Group* failed = addStamp({320, 52}, "Kf.failed");
  GButton* button = addButton({554, 20}, "Kf.lingqubtn", [this] {
    // The id is read at the click, so it belongs to the task the row holds at that moment; a row
    // without an item buys nothing. The free claim and the repeat for gold go through this same
    // call.
    if (item()) buy(this, ConsumeType::CROSS_EXPEDITON_DOUBLE_COUNTRY_PRIZE, {item()->taskId});
  });
  GLabel* note =
      addLabel({468, 84, 266}, {}, {.style = Looks::HINT, .align = Align::Center, .shrinks = true});
  Amount* price = addAmount({462, 30});

  void fill(const CountryTaskDetailData& task) override {
    // Both conditions are needed: a FOR_GOLD prize on a task that is not achieved leaves the
    // button disabled and the price hidden.
    const bool isAchieved = task.taskState == ACHIEVED, costsGold = isAchieved && task.prizeState == FOR_GOLD;
    caption->setText(task.taskName);
    icon->setVisible(!task.bonusInfos.empty());
    // Cleared first, so that a task without a prize does not keep the text of an earlier fill.
    goods->setText({});
    amount->setText({});
    if (!task.bonusInfos.empty()) {
      // The row has room for one prize, so further entries of bonusInfos are not shown.
      const Goods prize(task.bonusInfos.front());
      icon->setSource(prize.picture());
      // Called with false as well, which takes the grey off again when the row is filled with a
      // task that has not failed.
      ColorUtil::showGray(icon, task.taskState == FAILED);
      goods->setText(prize.name());
      amount->setText(prize.amountText());
    }
    succeeded->setVisible(isAchieved);
    failed->setVisible(task.taskState == FAILED);
    button->setLabel(costsGold                                ? tr("Kf.ewailingqubtn")
                     : isAchieved && task.prizeState == TAKEN ? tr("Kf.yijinglingqubtn")
                                                              : tr("Kf.lingqubtn"));
    button->setEnabled(costsGold || (isAchieved && task.prizeState == READY));
    // The order of the cases matters. An unachieved task gets no note whatever its prize state is,
    // so the last text is reached just by achieved tasks whose prize is neither FOR_GOLD, READY
    // nor TAKEN.
    note->setText(costsGold                                 ? tr("Kf.haikelingqujici", task.canDoubleTimes)
                  : !isAchieved || task.prizeState == READY ? Text()
                  : task.prizeState == TAKEN                ? tr("Kf.jiangliyidalingqushangxian")
                                                            : tr("Kf.weidadaolingqutiaojian"));
    price->setVisible(costsGold);
    price->show(CapitalType::GOLD, task.doubleGold);
  }
};

struct CsPersonalTaskItem final : RowOf<PersonalTaskDetailData> {
  CsPersonalTaskItem() { setSize(211, 380); }
  GImage* ground = addPanel({0, 0, 211, 380}, Panel::Card);
  GLabel* caption = addLabel({12, 20, 187, 60}, {}, {.style = Looks::NAME, .align = Align::Center});
  GProgressBar* bar = addBar({18, 100, 175, 24});
  GLabel* rewardTitle =
      addLabel({12, 146, 187}, "Kf.prize", {.style = Looks::CAPTION, .align = Align::Center});
  GList* rewards = addRewards({12, 180, 187, 78}, Align::Center);
  GButton* button =
      addButton({22, 304}, "Kf.lingqubtn", [this] { CG_CROSS_EXPEDITION_EDICT_PERSONAL(item()->taskId); });

  void fill(const PersonalTaskDetailData& task) override {
    caption->setText(tr(chosenText("Kf.task", task.taskType, "Kf.anyTask"), task.targetNum));
    // For example, 3 of 4 fills the bar to 0.75. A target of 0 gives an empty bar instead of a
    // division by zero.
    bar->setValue(task.targetNum > 0 ? static_cast<float>(task.currNum) / static_cast<float>(task.targetNum)
                                     : 0);
    bar->setStateText(outOf(task.currNum, task.targetNum));
    rewards->setItems(task.bonusInfos);
    // Relies on the numeric order of the prize states: FOR_GOLD and every state above it count as
    // taken, because personal tasks offer no repeat for gold.
    const bool isTaken = task.prizeState >= FOR_GOLD;
    button->setLabel(isTaken ? tr("Kf.yijinglingqubtn") : tr("Kf.lingqubtn"));
    button->setEnabled(task.taskState == ACHIEVED && task.prizeState == READY);
  }
};

class CsExpeditionTaskWindow final : public TabWindow {
 public:
  CsExpeditionTaskWindow()
      : TabWindow({.textures = "yuanzheng", .textureID = WindowType::GROUP_CROSS_EXPEDITION}) {}

 private:
  static constexpr i32 HELP = 13;

  void initialize() override {
    addImage({0, 0, 940, 548}, "fk_reward_bg");
    tabs_ = addTabs({12, 80, 130, 56}, {"Kf.countryTasks", "Kf.personalTasks"},
                    &CsExpeditionTaskWindow::showTab, {.column = true, .gap = 12});
    for (int tab : {OF_COUNTRY, PERSONAL}) {
      // The step of 68 is the tab height of 56 plus the gap of 12, so each badge starts 10 above
      // its tab: at 70 for the tab at 80, at 138 for the one at 148. Change these numbers together
      // with those in addTabs.
      Group* badge = badges_[tab] = addGroup({120, 70 + 68.f * tab}, {.hidden = true});
      badge->setTouchable(false);
      badge->addImage({0, 0, 32, 32}, "Kf_Num_Bg");
      counts_[tab] = badge->addLabel({0, 5, 32}, {}, {.style = Looks::TINY, .align = Align::Center});
    }
    addImage({160, 16, 700, 44}, "jishi-heidikuang");
    heading_ =
        addLabel({160, 24, 700}, {}, {.style = Looks::HEADING, .align = Align::Center, .shrinks = true});
    ofCountry_ = tabs_->setPage(
        OF_COUNTRY, addList<CsExpeditionCountryItem>({174, 78, 742, 456}, {.gap = 17, .selectable = false}));
    personal_ = tabs_->setPage(
        PERSONAL,
        addList<CsPersonalTaskItem>(
            {204, 110, 683, 380},
            {.kind = ListLayout::Kind::Horizontal, .gap = 25, .selectable = false, .arrows = true}));
    addHelp({886, 14}, HELP, "Kf.expeditionTask");
    asks(CG_CROSS_EXPEDITION_EDICT_PANEL, GC_CROSS_EXPEDITION_EDICT_PANEL, &CsExpeditionTaskWindow::fill);
    hears(GC_CROSS_EXPEDITION_EDICT_COUNTRY_UPDATE, [this](const auto& update) {
      replace(countryTasks_, update.task, ofCountry_);
      showCount(OF_COUNTRY, update.count);
    });
    hears(GC_CROSS_EXPEDITION_EDICT_PERSONAL_UPDATE, [this](const auto& update) {
      replace(personalTasks_, update.task, personal_);
      showCount(PERSONAL, update.count);
    });
  }

  // Sets the heading for the tab already selected and reads the side of the war anew, without
  // waiting for a tab change.
  void onOpen() override { showTab(tabs_->selectedIndex()); }

  void showTab(int tab) {
    heading_->setText(tab == PERSONAL ? tr("Kf.zhengzhanrenwudacheng")
                      : CrossWorldFarArmyModelLocator::instance().isAttrack
                          ? tr("Kf.Kuanzhengmubiaodacheng2")
                          : tr("Kf.Kuanzhengmubiaodacheng"));
    if (tab == PERSONAL) personal_->reset();
  }

  void fill(const Of<GC_CROSS_EXPEDITION_EDICT_PANEL>& panel) {
    // The kept copy and the widget are set together, because replace() searches the copy and then
    // shows it whole.
    ofCountry_->setItems(countryTasks_ = panel.countryTasks);
    personal_->setItems(personalTasks_ = panel.personalTasks);
    showCount(OF_COUNTRY, panel.countryCount);
    showCount(PERSONAL, panel.personalCount);
  }

  template <class T>
  static void replace(List<T>& tasks, const T& changed, GList* list) {
    // A task that is not in the kept list is ignored rather than added, so an update that comes
    // before the panel leaves the list alone. A known task keeps its position.
    const auto known = std::ranges::find(tasks, changed.taskId, &T::taskId);
    if (known == tasks.end()) return;
    *known = changed;
    list->setItems(tasks);
  }

  void showCount(int tab, i32 count) {
    // Compares with 0 rather than testing the text, so the badge disappears when nothing is left
    // to count.
    badges_[tab]->setVisible(count != 0);
    counts_[tab]->setText(std::to_string(count));
  }

  List<CountryTaskDetailData> countryTasks_;
  List<PersonalTaskDetailData> personalTasks_;
  Tabs* tabs_ = nullptr;
  std::array<Group*, 2> badges_{};
  std::array<GLabel*, 2> counts_{};
  GLabel* heading_ = nullptr;
  GList *ofCountry_ = nullptr, *personal_ = nullptr;
};

const ViewClass<CsExpeditionTaskWindow> taskWindow{WindowType::WINDOW_CSEXPEDITION_TASK};

}  // namespace
}  // namespace game
