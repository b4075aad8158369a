/*
 * Shows the country's totem with up to five tasks around it, the red packet pool beside it and, in
 * place of the board, the details of one task. A panel message goes through fill to both the pool
 * and the board, while replies about a single task go straight to the details view. Tapping a cell
 * hides the board and hands its task to that view, and leaving it brings the board back. When the
 * countdown ends, the board is blocked for a pause before the panel is asked for again. Closing
 * must stop the looping effects by name.
 */
#include "game/component/help_button.h"
#include "game/component/kit.h"
#include "game/component/managers/effect_manager.h"
#include "game/component/menu.h"
#include "game/component/questions.h"
#include "game/component/small_controls.h"
#include "game/constant/ui_name_type.h"
#include "game/model/ui_model_locator.h"
#include "game/module/quests/guoyun/hb_sprite.h"
#include "game/module/quests/guoyun/tab_sprite.h"

namespace game {
namespace {

using namespace CountrytotemsGCMessage;
using TotemPanel = Of<GC_COUNTRY_TOTEMS_PANEL>;
using TaskChosen = std::function<void(const CountryTotemsTaskInfoData&)>;

// A task on the board, 130 x 150.
class TaskItem final : public Group {
 public:
  TaskItem(Parts* view, TaskChosen onTap) : Group(view) {
    // The task is read at the moment of the tap, so the handler gets whatever show stored last.
    button = addPictureButton({0, 0, 130, 130}, "totem_cell", [this, onTap] { onTap(task_); });
    // Everything drawn over the button sits in a group that takes no touches, so a tap on the
    // picture still reaches the button.
    Group* face = addGroup({});
    face->setTouchable(false);
    picture_ = face->addIcon({20, 20, 90, 90});
    stars_ = face->put({7, 128}, make<Star>());
    stars_->setScale(0.72f);
    stars_->setMaxStar(MOST_TOTEM_STARS);
    tick_ = face->addImage({84, 82, 44, 44}, "tick");
    redPoint_ = face->addRedPoint({100, 6});
  }
  void show(const CountryTotemsTaskInfoData& task) {
    task_ = task;
    picture_->setSource(totemTaskPicture(task.icon));
    // A star count outside 0 to 5 is pulled to the nearer end: 7 shows as 5.
    stars_->setStar(std::clamp(task.star, 0, MOST_TOTEM_STARS));
    tick_->setVisible(task.finished == 1);
    redPoint_->setVisible(task.existReward);
  }
  GButton* button = nullptr;

 private:
  CountryTotemsTaskInfoData task_;
  GIcon* picture_ = nullptr;
  Star* stars_ = nullptr;
  GImage *tick_ = nullptr, *redPoint_ = nullptr;
};

// The totem, which fills as the five tasks around it are finished.
class TaskSprite final : public Group {
 public:
  TaskSprite(Parts* view, const TaskChosen& onChoice) : Group(view) {
    constexpr Point CELLS[] = {{70, 60}, {24, 222}, {70, 378}, {460, 110}, {460, 320}};
    addImage(TOTEM, "bg7");
    full_ = addGroup({TOTEM.x, TOTEM.y});
    full_->addImage({0, 0, TOTEM.width, TOTEM.height}, "bg6");
    effects_ = addGroup({TOTEM.x + TOTEM.width / 2, TOTEM.y});
    for (Point at : CELLS) {
      cells_.push_back(put({at.x, at.y}, make<TaskItem>(this, onChoice)));
      // The size is read after the push, so the names run from btn_totemTask1 to btn_totemTask5.
      cells_.back()->button->setName("btn_totemTask" + std::to_string(cells_.size()));
    }
    Group* time = addGroup({142, 6});
    time->addPanel({0, 0, 360, 38}, Panel::Plate);
    phase_ = time->addLabel({10, 4, 210, 30}, {},
                            {.style = Looks::CAPTION, .align = Align::Right, .shrinks = true});
    left = time->addCountdown({230, 8, 124}, ClockType::CLOCK_GUOYUN, {.style = Looks::VALUE});
    put({594, 4}, make<HelpButton>(54, tr("Guoyun.Title"), Align::Right,
                                   [time](bool isOpen) { time->setVisible(!isOpen); }));
  }

  void setData(const TotemPanel& panel) {
    phase_->setText(panel.tasking == 0 ? tr("Guoyun.TimerLabel1") : tr("Guoyun.TimerLabel2"));
    // A panel may bring no time while the old countdown still runs, say with 40 seconds left. This
    // must be worked out before start replaces that value; ended is then raised by hand so that
    // the window still moves on to the next round.
    const bool isCutShort = panel.countDown <= 0 && left->secondsLeft() > 0;
    left->start(panel.countDown);
    if (isCutShort) left->ended();
    std::size_t finished = 0;
    for (std::size_t i = 0; i < cells_.size(); ++i) {
      // Cells past the end of the task list are hidden and skipped, which keeps the index below
      // inside the list. Tasks after the fifth are not shown.
      cells_[i]->setVisible(i < panel.taskList.size());
      if (!cells_[i]->visible()) continue;
      cells_[i]->show(panel.taskList[i]);
      finished += panel.taskList[i].finished == 1;
    }
    fillTotem(finished);
  }
  static void stopEffects() {
    for (const char* animation : {"Guoyun2", "Guoyun3"})
      EffectManager::instance().stopEffect("guoyun", animation);
  }
  Countdown* left = nullptr;

 private:
  static constexpr Rect TOTEM{226, 76, 192, 436};

  void fillTotem(std::size_t finished) {
    // Distance from the totem's top to the fill, indexed by finished tasks, so it needs one more
    // entry than there are cells. Two finished tasks give 222: the clip starts there and shows the
    // lower 214 of 436 units.
    constexpr int FILL_LINES[] = {436, 304, 222, 132, 50, 0};
    const int line = FILL_LINES[finished];
    full_->setVisible(finished > 0);
    full_->setClip(Rect{0, static_cast<float>(line), TOTEM.width, TOTEM.height});
    // The running effect is stopped first because the new count may need another animation or
    // another height.
    stopEffects();
    if (finished == cells_.size())
      EffectManager::instance().playEffect(effects_, 0, 100, "guoyun", "Guoyun3", {.loopCount = 0});
    else if (finished > 0)
      EffectManager::instance().playEffect(effects_, 0, line, "guoyun", "Guoyun2", {.loopCount = 0});
  }

  Group *full_ = nullptr, *effects_ = nullptr;
  GLabel* phase_ = nullptr;
  List<TaskItem*> cells_;
};

// The country's fortune: its five tasks, and the red packets that they earn.
class GuoYunWindow final : public TabWindow {
 public:
  GuoYunWindow() : TabWindow({.textures = "quest", .textureID = WindowType::GROUP_QUEST}) {}

 private:
  void initialize() override {
    content_ = addGroup({});
    content_->addImage({0, 0, 940, 550}, "bj");
    packets_ = content_->put({660, 8}, make<HbSprite>(this));
    board_ = content_->put({8, 8}, make<TaskSprite>(this, [this](const auto& task) { showTask(task); }));
    board_->left->ended.add(this, &GuoYunWindow::awaitNextRound);
    details_ = content_->put({8, 8}, make<TabSprite>(this, [this] { showBoard(true); }));
    asks(CountrytotemsCGMessage::CG_REQ_COUNTRY_TOTEMS_PANEL, GC_COUNTRY_TOTEMS_PANEL, &GuoYunWindow::fill);
    hears(GC_COUNTRY_TOTEMS_TASK_DETAILS,
          [this](const Of<GC_COUNTRY_TOTEMS_TASK_DETAILS>& reply) { details_->showDetails(reply); });
    hears(GC_COUNTRY_TOTEMS_TASK_RANK,
          [this](const Of<GC_COUNTRY_TOTEMS_TASK_RANK>& reply) { details_->showRanking(reply); });
  }
  void onOpen() override {
    if (auto* entry = dynamic_cast<Menu*>(UIModelLocator::instance().getUI(UINameType::BUTTON_GUOYUN)))
      entry->setShowShine(false);
    // The content stays hidden until fill receives a panel, so data from an earlier visit does not
    // show.
    content_->setVisible(false);
    // awaitNextRound turns touch off until its timer runs. Closing the window during that pause
    // must not leave the board dead on the next visit.
    board_->setTouchable(true);
    showBoard(true);
  }
  void onClose() override {
    packets_->onClose();
    TaskSprite::stopEffects();
  }

  void fill(const TotemPanel& panel) {
    content_->setVisible(true);
    packets_->setData(panel);
    board_->setData(panel);
  }
  void showTask(const CountryTotemsTaskInfoData& task) {
    showBoard(false);
    details_->setData(task);
  }
  void showBoard(bool shown) {
    board_->setVisible(shown);
    details_->setVisible(!shown);
  }
  // The server needs a moment to begin it.
  void awaitNextRound() {
    constexpr i64 PAUSE = 2000;
    // The countdown can end after the window has closed, and then there is nothing to refresh.
    if (!isOpen()) return;
    showBoard(true);
    board_->setTouchable(false);
    putOffQuestion();
    // The timer is tied to whileOpen, and the new question goes out only after the pause.
    setTimeout(whileOpen(), PAUSE, [this] {
      board_->setTouchable(true);
      askAgain();
    });
  }

  Group* content_ = nullptr;
  HbSprite* packets_ = nullptr;
  TaskSprite* board_ = nullptr;
  TabSprite* details_ = nullptr;
};

const ViewClass<GuoYunWindow> guoYunWindow{WindowType::WINDOW_GUOYUN};

}  // namespace
}  // namespace game
