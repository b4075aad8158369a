/*
 * Shows the personal tasks of the current level beside the chest that they open, or a closing
 * picture once all levels are done. The window asks for its panel, and fill() turns the answer
 * into one of these two views. Claims, for a single task or for the level's chest, are only
 * requests to the server, and nothing is marked as received here.
 */
#include "game/component/kit.h"
#include "game/constant/application_cmd.h"
#include "game/module/quests/quest/task_progress.h"
#include "game/net/message/personaltask.h"

namespace game {
namespace {

using namespace PersonaltaskCGMessage;
using namespace PersonaltaskGCMessage;

struct PersonalTaskItem final : TaskRow<PersonalTaskInfoMsgData> {
  PersonalTaskItem() : TaskRow({.width = 646, .rewards = 2}) {}
  Task describe(const PersonalTaskInfoMsgData& task) override {
    // Where progress and target are not both plain numbers, withProgress() adds them as words
    // behind the description given here.
    return withProgress({.title = task.taskName,
                         .text = task.taskDes,
                         .rewards = task.rewards,
                         .state = claimOf(task.taskState),
                         .isGuess = true},
                        task.completionSchedule, task.completionConditions);
  }
  void claim(const PersonalTaskInfoMsgData& task) override { CG_RECEIVE_PERSONAL_TASK_REWARDS(task.taskId); }
};

// Tasks level by level; enough of them open the level's chest and the next level.
class TaskPersonalWindow final : public TabWindow {
 public:
  TaskPersonalWindow() : TabWindow({.textures = "task", .textureID = WindowType::WINDOW_PERSONAL_MISSION}) {}

 private:
  void initialize() override {
    setHelp(153, windowTitle(windowID));
    const PictureLook frame{.grid = Rect{20, 20, 60, 60}};
    // Both this group and complete_ start hidden, so neither view is shown before the first panel
    // tells which one applies.
    level_ = addGroup({}, {.hidden = true});
    level_->addIcon({0, 0, 940, 548}, ResourcePath::getBackgrounds("task_bg"));
    level_->addImage({266, 64, 668, 478}, "bgbig", frame);
    level_->addImage({8, 64, 252, 478}, "bxBg");
    badge_ = level_->addImage({74, 78, 120, 120}, {});
    // The tip is registered on this holder, while the picture inside it changes with the level.
    chestHolder_ = level_->addGroup({59, 196});
    chest_ = chestHolder_->addImage({0, 0, 150, 150}, {});
    progress_ = level_->addLabel({18, 350, 232, 30}, {},
                                 {.style = Looks::NAME, .align = Align::Center, .shrinks = true});
    level_->addLabel({22, 388, 224}, "PersonalTask.desc", {.style = Looks::HINT, .align = Align::Center});
    receive_ = level_->addButton({50, 474}, "playerKilling.receive", CG_RECEIVE_UPGRADE_REWARDS);
    tasks_ = level_->addList<PersonalTaskItem>({277, 74, 646, 458}, {.gap = 8, .selectable = false});

    complete_ = addGroup({}, {.hidden = true});
    complete_->addImage({8, 64, 926, 478}, "bgbig", frame);
    complete_->addImage({290, 90, 360, 360}, "comBgs");
    complete_->addImage({380, 180, 180, 180}, "comTask");
    complete_->addLabel({70, 440, 800}, "PersonalTask.allFinished",
                        {.style = Looks::LARGE, .align = Align::Center});

    // The title belongs to the window and not to either group, so it stays visible in both views.
    addImage({120, 6, 700, 52}, "titleBg");
    addImage({170, 6, 600, 52}, "titles");
    addLabel({300, 10, 340, 44}, "PersonalTask.title",
             {.style = Looks::TITLE, .align = Align::Center, .shrinks = true});
    asks(CG_REQUEST_PERSONAL_TASK_PANEL, GC_PERSONAL_TASK_PANEL, &TaskPersonalWindow::fill);
  }
  void fill(const Of<GC_PERSONAL_TASK_PANEL>& panel) {
    complete_->setVisible(panel.allFinish);
    level_->setVisible(!panel.allFinish);
    // The level's widgets are hidden now, so they are left as they were.
    if (panel.allFinish) return;
    // Badge and chest are both chosen by upgradeName, so they change together when the level does.
    badge_->setTexture(texture(PictureFamily{"level_", "level_bronze"}[panel.upgradeName]));
    chest_->setTexture(texture(PictureFamily{"bx_", "bx_bronze"}[panel.upgradeName]));
    // Registered with each panel, because the description belongs to the level now shown.
    TipManager::registTip(chestHolder_, panel.upgradeDes);
    progress_->setText(tr("PersonalTask.taskCom", panel.upgradeTask, panel.upgradeTaskMax));
    // The server's flag decides, not the two counts in the label above, so the button follows the
    // server even if the numbers seem to say otherwise.
    receive_->setEnabled(panel.upgradeCanReceive);
    tasks_->setItems(panel.taskInfos);
  }

  Group *level_ = nullptr, *chestHolder_ = nullptr, *complete_ = nullptr;
  GImage *badge_ = nullptr, *chest_ = nullptr;
  GLabel* progress_ = nullptr;
  GButton* receive_ = nullptr;
  GList* tasks_ = nullptr;
};

const ViewClass<TaskPersonalWindow> taskPersonalWindow{WindowType::WINDOW_PERSONAL_MISSION};

}  // namespace
}  // namespace game
