#pragma once
#include "game/component/claim.h"
#include "game/component/g_list.h"
#include "game/component/group.h"
#include "game/net/family.h"

namespace game {

// Something to be done for a reward: a task, an achievement, a tier of a recharge.
struct Task {
  Text title;
  Text text = {};               // a smaller second line; markup
  double done = 0, needed = 0;  // no bar while nothing is needed
  List<BonusInfoData> rewards = {};
  Claim state = Claim::NotYet;
  bool canGo = false;  // until it is ready, its button leads to where it is done
  // The numbers of the state are guessed: then it can be claimed in any, and the server decides, except while
  // the count says that it is not done.
  bool isGuess = false;
};
struct TaskLook {
  float width = 880;
  int rewards = 3;  // how many show without scrolling
  Words claim = "kit.claim", go = "kit.go", claimed = "kit.claimed";
};

// The face of a task, 100 high; also for one that stands alone.
class TaskCard final : public Group {
 public:
  static constexpr float HEIGHT = 100;
  explicit TaskCard(const TaskLook& look);
  void show(const Task& task);
  GButton *claimButton, *goButton;

 private:
  const Text claim_, claimed_;
  GImage* lit_;
  GLabel *title_, *text_, *count_;
  Group *progress_, *stamp_;
  GProgressBar* bar_;
  GList* rewards_;
};

// A row of a list of tasks, with go, claim and claimed.
//   struct WeeklyTaskItem final : TaskRow<TaskData> {
//     WeeklyTaskItem() : TaskRow({.width = 730}) {}
//     Task describe(const TaskData& task) override {
//       return {.title = task.name, .done = task.count, .needed = task.target, .rewards = task.bonuses,
//               .state = claimOf(task.state, 1, 3), .canGo = task.jumpTo > 0};
//     }
//     void claim(const TaskData& task) override { WeeklyCGMessage::CG_WEEKLY_REWARD(task.id); }
//     void go(const TaskData& task) override { WindowManager::showWindow(task.jumpTo); }
//   };
template <class T>
class TaskRow : public RowOf<T> {
 public:
  explicit TaskRow(const TaskLook& look = {}) : card(this->put({}, make<TaskCard>(look))) {
    this->setSize(look.width, TaskCard::HEIGHT);
    card->claimButton->addEventListener(TRIGGERED, this, [this] { this->withItem(&TaskRow::claim); });
    card->goButton->addEventListener(TRIGGERED, this, [this] { this->withItem(&TaskRow::go); });
  }

 protected:
  virtual Task describe(const T& item) = 0;
  virtual void claim(const T& item) = 0;
  virtual void go(const T&) {}
  void fill(typename RowOf<T>::Item& item) override { card->show(describe(item)); }
  TaskCard* const card;
};

}  // namespace game
