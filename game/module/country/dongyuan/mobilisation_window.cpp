/*
 * Lists the mobilisation tasks and lets the player claim their rewards and open boxes. The window
 * asks for the panel, and fill sets the task list, the box count and the button from that one
 * message. Claiming a reward or opening a box sends a request and changes nothing here, so new
 * figures come with another panel message.
 */
#include "engine/controls/touch_tools.h"
#include "game/component/kit.h"
#include "game/component/task_row.h"
#include "game/module/country/country/country_parts.h"
#include "game/module/quests/quest/task_progress.h"
#include "game/net/message/mobilizetask.h"

namespace game {
namespace {

using namespace ApplicationCMD;
using namespace MobilizetaskCGMessage;

struct DongyuanItem final : TaskRow<MobilizeTaskInfoMsgData> {
  DongyuanItem() : TaskRow({.width = 640, .rewards = 1}) {}
  Task describe(const MobilizeTaskInfoMsgData& task) override {
    return withProgress({.title = tr("Dongyuan.task", task.taskName, task.rewardBox),
                         .text = task.taskDes,
                         .state = claimOf(task.taskState),
                         .isGuess = true},
                        task.taskSchedule, task.taskTarget);
  }
  void claim(const MobilizeTaskInfoMsgData& task) override { CG_MOBILIZE_TASK_REWARD(task.taskId); }
};

class GuozhanDongyuanWindow final : public TabWindow {
 public:
  GuozhanDongyuanWindow()
      : TabWindow({.textures = "dongyuan", .textureID = WindowType::WINDOW_GUOZHAN_DONGYUAN}) {}

 private:
  void initialize() override {
    setHelp(159, windowTitle(windowID));
    addIcon({0, 0, 940, 510}, ResourcePath::getBackgrounds("task_bg"));
    duties_ = addGroup({});
    duties_->addTitle({14, 12, 640, 44}, "Dongyuan.Titles");
    tasks_ = duties_->addList<DongyuanItem>({14, 64, 640, 436}, {.gap = 6, .selectable = false});
    // Starts hidden, so the notice that there are no tasks isn't seen before a panel message has
    // settled the matter.
    peace_ = addGroup({54, 40}, {.hidden = true});
    peace_->addIcon({0, 0, 560, 384}, ResourcePath::getBackgrounds("lcSummer"));
    peace_->addTitle({0, 396, 560, 44}, "Dongyuan.noTask");
    addImage({680, 6}, "qizhi_di");
    auto* box = addGroup({720, 110});
    box->addImage({}, "boxImg");
    TipManager::registTip(box, tr("Dongyuan.boxTipDesc"));
    count_ = addLabel({700, 276, 200}, {}, {.style = Looks::AMOUNT, .align = Align::Center, .size = 32});
    // Stays disabled until fill learns of at least one box.
    open_ = addButton({716, 392}, "Dongyuan.openBox", &GuozhanDongyuanWindow::openBox, {.enabled = false});
    repeatWhileHeld(open_, this, &GuozhanDongyuanWindow::openBox);
    addLabel({670, 456, 260}, "Dongyuan.clickDesc",
             {.style = Looks::HINT, .align = Align::Center, .shrinks = true});
    asks(CG_MOBILIZE_TASK_PANEL, GC_MOBILIZE_TASK_PANEL, &GuozhanDongyuanWindow::fill);
  }

  void fill(const Of<GC_MOBILIZE_TASK_PANEL>& panel) {
    count_->setText("X" + std::to_string(panel.boxCount));
    open_->setEnabled(panel.boxCount > 0);
    tasks_->setItems(panel.taskInfos);
    // These two groups exclude each other: three tasks show duties_ and hide peace_, an empty list
    // does the opposite.
    duties_->setVisible(!panel.taskInfos.empty());
    peace_->setVisible(panel.taskInfos.empty());
  }

  // Runs for a press and again for each repeat while the button is held. The check ends the
  // requests of a long hold once fill has disabled the button at a count of zero.
  void openBox() {
    if (open_->isEnabled()) CG_MOBILIZE_TASK_OPEN_BOX(0);
  }

  GLabel* count_ = nullptr;
  GList* tasks_ = nullptr;
  Group *duties_ = nullptr, *peace_ = nullptr;
  GButton* open_ = nullptr;
};

const ViewClass<GuozhanDongyuanWindow> dongyuanWindow{WindowType::WINDOW_GUOZHAN_DONGYUAN};

}  // namespace
}  // namespace game
