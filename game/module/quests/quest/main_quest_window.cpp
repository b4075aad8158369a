/*
 * Runs the first tab of the quest group, with the main quest and the novice tasks as two pages.
 * Both pages are drawn from managers that hold the data: showQuest() reads QuestManager,
 * showNoviceTasks() reads BaojianQuestManager. Turning to the novice page draws what is already
 * known and asks the server for the current state, and GC_BAOJIAN_TASK_PANEL then draws it again.
 * Leaving for a quest's place hides the whole group first and jumps afterwards.
 */
#include "game/component/kit.h"
#include "game/component/milestone_bar.h"
#include "game/constant/ui_name_type.h"
#include "game/model/baojian_quest_manager.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/module/quests/quest/task_progress.h"
#include "game/service/jump_manager.h"
#include "game/service/quest_manager.h"

namespace game {
namespace {

using namespace BaojianCGMessage;
using Novice = BaojianQuestManager;

struct BaojianTaskItem final : TaskRow<BaoJianTaskInfoMsgData> {
  BaojianTaskItem() : TaskRow({.width = 896}) {}
  Task describe(const BaoJianTaskInfoMsgData& task) override {
    return withProgress({.title = task.taskName,
                         .rewards = task.taskReward,
                         .state = claimOf(task.taskState, TaskState::CLAIMABLE, TaskState::CLAIMED),
                         .canGo = JumpManager::leadsSomewhere(task.interfaceId),
                         .isGuess = true},
                        task.taskSchedule, task.taskTarget);
  }
  void claim(const BaoJianTaskInfoMsgData& task) override { CG_BAOJIAN_TASK_REWARD(task.taskId); }
  void go(const BaoJianTaskInfoMsgData& task) override {
    // Copied before the group is hidden, because the task belongs to the list and the jump must
    // not depend on its row still being there.
    const Text place = task.interfaceId;
    WindowManager::hideWindow(WindowType::GROUP_QUEST);
    JumpManager::jumpToInterface(place);
  }
};

// The first tab of the quests: the main quest on one page, the novice tasks on the other.
class MainQuestWindow final : public TabWindow {
 public:
  MainQuestWindow() : TabWindow({.textures = "quest", .textureID = WindowType::GROUP_QUEST}) {}

 private:
  enum Page { MAIN_QUEST, NOVICE_TASKS };

  void initialize() override {
    tabs_ =
        addTabs({14, 8, 250, 46}, {"TabWindow.title2301", "Baojian.xinshoub"}, &MainQuestWindow::showPage);
    tabs_->tab(MAIN_QUEST)->setName("btn_battleArray");
    tabs_->tab(NOVICE_TASKS)->setName("btn_currentArray");
    addPanel({8, 52, 924, 488});
    addQuestPage(tabs_->setPage(MAIN_QUEST, addGroup({8, 52})));
    addNovicePage(tabs_->setPage(NOVICE_TASKS, addGroup({8, 52})));
    // Heard on either page, so the red point on the novice tab follows the data even while the
    // main quest is shown.
    hears(ApplicationCMD::GC_BAOJIAN_TASK_PANEL, &MainQuestWindow::showNoviceTasks);
  }
  void addQuestPage(Group* page) {
    constexpr i32 ADVISER = 20012;
    noQuest_ = addEmptyPage(page, "com_quests", "Quest.allDone");
    quest_ = page->addGroup({});
    quest_->addImage({3, 3, 380, 482}, "quest_scene");
    quest_->addIcon({3, 128, 380, 357}, ResourcePath::getHeroHalfImage(ADVISER))->setTouchable(false);
    quest_->addPanel({386, 14, 524, 460}, Panel::Paper);
    quest_->addHeading({410, 30, 476}, "Quest.info", Looks::PAPER_TITLE);
    name_ =
        quest_->addLabel({416, 78, 464, 32}, {}, {.style = Looks::PAPER_BODY, .bold = true, .shrinks = true});
    description_ = quest_->addText({416, 118, 464, 120}, {}, {.style = Looks::PAPER_BODY});
    quest_->addHeading({410, 246, 476}, "Quest.rewards", Looks::PAPER_TITLE);
    rewards_ = quest_->addRewards({416, 294, 464, 90}, Align::Center);
    rewards_->setName("rdr_questItem");
    road_ =
        quest_->addButton({564, 402}, "Quest.road", &MainQuestWindow::takeRoad, {.name = "btn_questRoad"});
  }
  void addNovicePage(Group* page) {
    noTasks_ = addEmptyPage(page, "no_baojian", "Baojian.noTasks");
    tasks_ = page->addList<BaojianTaskItem>({14, 12, 896, 330}, {.gap = 4, .selectable = false});
    footer_ = page->addGroup({14, 348});
    footer_->addDivider({0, 0, 896});
    boxes_ = footer_->addMilestones({14, 12, 700}, CG_BAOJIAN_BOX_REWARD);
    // The id 0 stands in the place of a single task's id and asks for all rewards at once.
    claimAll_ = footer_->addButton({724, 44}, "MailWindow.receiveAll", [] { CG_BAOJIAN_TASK_REWARD(0); });
  }
  static Group* addEmptyPage(Group* page, const PictureName& picture, Words says) {
    Group* empty = page->addGroup({});
    empty->addImage({352, 50, 220, 220}, picture);
    empty->addLabel({62, 284, 800}, says, {.style = Looks::LARGE, .align = Align::Center});
    return empty;
  }

  void onOpen() override {
    showQuest();
    // Other code can ask for the novice page by setting curBaojianTab to 1 before the window
    // opens. Any other value leads to the main quest.
    tabs_->setSelectedIndex(player().curBaojianTab == 1 ? NOVICE_TASKS : MAIN_QUEST);
    showPage(tabs_->selectedIndex());
  }
  // Back to 0, so that the request for the novice page counts for one opening only.
  void onClose() override { player().set(player().curBaojianTab, 0); }

  void showPage(int page) {
    // Needed on both pages, since it also sets the red point on the novice tab, which is visible
    // from the main quest too.
    showNoviceTasks();
    if (page == NOVICE_TASKS)
      CG_BAOJIAN_TASK_PANEL();
    else
      showQuest();
  }
  void showQuest() {
    // Only the first of the main quests is shown. Its title also becomes the tab's label, and with
    // no quest the label falls back to the general one.
    const List<QuestInfoData>& quests = QuestManager::instance().mainQuests;
    noQuest_->setVisible(quests.empty());
    quest_->setVisible(!quests.empty());
    tabs_->tab(MAIN_QUEST)->setLabel(quests.empty() ? tr("TabWindow.title2301") : quests.front().title);
    // The fields keep their old content here, which does no harm to the view as their group is
    // hidden.
    if (quests.empty()) return;
    const QuestInfoData& quest = quests.front();
    name_->setText(tr("Quest.name") + ": " + quest.title);
    description_->setText(tr("Quest.desc") + ": " + quest.description);
    rewards_->setItems(quest.bonuses);
    // Kept for takeRoad(). A quest without guide parameters leads nowhere, so its button is
    // hidden.
    guideParameters_ = quest.guideParameters;
    road_->setVisible(!guideParameters_.empty());
  }
  void takeRoad() {
    // A copy, so that nothing done while the group hides can change the road before the jump.
    const List<Text> road = guideParameters_;
    WindowManager::hideWindow(WindowType::GROUP_QUEST);
    JumpManager::jump(road);
  }

  void showNoviceTasks() {
    const Novice& novice = Novice::instance();
    const bool isOffered = functions().baojianOpen;
    // Tasks need both an open function and data, while the footer with the boxes needs only the
    // open function. With the function open and no tasks, the empty page and the footer are shown
    // together.
    const bool hasTasks = isOffered && !novice.baojiangData.empty();
    noTasks_->setVisible(!hasTasks);
    tasks_->setVisible(hasTasks);
    footer_->setVisible(isOffered);
    tabs_->setRedPoint(NOVICE_TASKS, isOffered && novice.getIsCanReward());
    claimAll_->setEnabled(novice.getIsCanReward());
    tasks_->setItems(novice.tasksInOrder());

    // Each box owns one step of the bar and says itself how much of that is done.
    List<Milestone> boxes;
    double steps = 0;
    for (const BaoJianBoxInfoMsgData& box : novice.boxInfos) {
      // The boxes' percentages are added up as parts of a step: 100, 40 and 0 give 1.4, so the bar
      // passes the first mark and goes 40 percent of the way to the second.
      steps += box.percent / 100.0;
      // The size is read before the push, so the marks stand at 1, 2, 3 and so on, evenly spaced
      // whatever the targets are.
      boxes.push_back({.threshold = static_cast<double>(boxes.size() + 1),
                       .state = claimOf(box.state),
                       .caption = box.target,
                       .id = box.boxId});
      // A mark gets the first reward of its box only. An empty box is left without one, as front()
      // needs an element.
      if (!box.boxReward.empty()) boxes.back().rewards = {box.boxReward.front()};
    }
    boxes_->show(steps, boxes);
  }

  Tabs* tabs_ = nullptr;
  Group *noQuest_ = nullptr, *quest_ = nullptr, *noTasks_ = nullptr, *footer_ = nullptr;
  GLabel *name_ = nullptr, *description_ = nullptr;
  GList *rewards_ = nullptr, *tasks_ = nullptr;
  GButton *road_ = nullptr, *claimAll_ = nullptr;
  MilestoneBar* boxes_ = nullptr;
  List<Text> guideParameters_;
};

const ViewClass<MainQuestWindow> mainQuestWindow{WindowType::WINDOW_QUEST_MAIN};
// The windows share GROUP_QUEST, so hiding that type in go() and takeRoad() takes away the group
// and not just this tab.
const TabGroup questGroup{WindowType::GROUP_QUEST,
                          {WindowType::WINDOW_QUEST_MAIN, WindowType::WINDOW_DAILY_SIGN,
                           WindowType::WINDOW_GUOYUN, WindowType::WINDOW_HALL_OF_HONOR,
                           WindowType::WINDOW_EVERYWEEK_MISSION, WindowType::WINDOW_PERSONAL_MISSION},
                          {.texture = "quest"}};

}  // namespace
}  // namespace game
