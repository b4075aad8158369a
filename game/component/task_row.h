#pragma once
#include "game/component/claim_button.h"
#include "game/component/g_list.h"
#include "game/component/group.h"
#include "game/net/family.h"

namespace game {

// A condition with a reward: a task, an achievement, a recharge tier.
struct Task {
  Text title;
  Text text = {};               // a second, smaller line; markup
  double done = 0, needed = 0;  // the progress bar is hidden if needed is 0
  List<BonusInfoData> rewards = {};
  Claim state = Claim::NotYet;
  bool canGo = false;    // until it is completed, the button leads to the feature
  bool isGuess = false;  // the state, see ClaimButton
};
struct TaskLook {
  float width = 880;
  int rewards = 3;  // number of rewards that are visible without scrolling
  Words claim = "kit.claim", go = "kit.go", claimed = "kit.claimed";
};

// Displays a task, 100 points high. Can also be used outside lists.
class TaskCard final : public Group {
 public:
  static constexpr float HEIGHT = 100;
  explicit TaskCard(const TaskLook& look);
  void show(const Task& task);
  ClaimButton* claim = nullptr;
  GButton* goButton = nullptr;
  Signal<> claimed;  // the player asks for the reward

 private:
  GImage* lit_ = nullptr;
  GLabel *title_ = nullptr, *text_ = nullptr, *count_ = nullptr;
  Group* progress_ = nullptr;
  GProgressBar* bar_ = nullptr;
  GList* rewards_ = nullptr;
};

// A list row for a task with the buttons "go" and "claim" and the mark "claimed".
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
    card->claimed.add(this, [this] { this->withItem(&TaskRow::claim); });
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
