#pragma once
#include "game/base/retry_pause.h"
#include "game/base/timer_manager.h"
#include "game/component/simple_label.h"

namespace game {

// A countdown to the end of the current stage of a contest. Only the server knows the next stage, so the view
// requests it at the end:
//   left_ = put({40, 300}, make<StageTime>(ClockType::CLOCK_CROSSARENA_NEXT, PairLook{}, 600));
//   left_->ended.add(this, &ArenaResult::askForNext);
//   left_->start(panel.leftTime, tr("CrossAreana.nextArena"));
// A stage lasts at least a second, so that requests are not sent more often. If the server sends no time, the
// intervals between requests grow, and after a minute there are no more. The clock stops when the view leaves
// the stage.
class StageTime final : public SimpleLabel {
 public:
  explicit StageTime(ClockKey clock, const PairLook& look = {}, i32 width = 0);
  // `says` is the title of the countdown, or contains the time as {0}. `ended` is emitted `early` seconds
  // before the displayed end, if the server needs them to prepare the next stage.
  void start(double seconds, const Text& says, double early = 0);
  void stop();                 // and clears the text
  void say(const Text& text);  // shows a text instead of a time
  Signal<> ended;

 protected:
  void onRemovedFromStage() override { stop(); }

 private:
  void show();
  void end();
  const ClockKey clock_;
  Text pattern_;
  double unwaited_ = 0;  // seconds that are displayed but not waited for
  RetryPause pause_;     // when the server gives none
  bool isRunning_ = false;
};

// One stage of a contest, as a row of a table: which parts of the view are visible, and the text of the
// countdown. A contest can derive its own type with more columns.
struct ContestStage {
  i32 id = 0;        // the server's number
  u32 shows = 0;     // visible parts, one bit for each
  Words says = {};   // as in StageTime; empty: no countdown
  double early = 0;  // seconds
};

//   enum : u32 { SHOP = 1, REWARDS = 2, BOX = 4 };
//   constexpr ContestStage ROUND[] = {{SALE, SHOP | BOX, "CrossLuckyCarp.saleCountdownTitle"},
//                                     {DRAW, REWARDS, "CrossLuckyCarp.carpCountdownTitle", 5},
//                                     {PAST, REWARDS}};
//   ContestStages<> stages_{ROUND};
//   shop_ = stages_.add(SHOP, addList<CarpWare>({500, 160, 700, 400}));  // in initialize()
//   stages_.enter(panel.state, left_, panel.leftTime / 1000.);
template <std::derived_from<ContestStage> S = ContestStage>
class ContestStages {
 public:
  explicit ContestStages(std::span<const S> table) : table_(table) {}

  // Makes the part visible in all stages that have one of these bits.
  template <class T>
  T* add(u32 bits, T* part) {
    parts_.emplace_back(bits, part);
    part->setVisible(false);
    return part;
  }

  // Enters a stage and returns its row. An unknown number changes nothing and returns null.
  const S* enter(i32 id, StageTime* time = nullptr, double seconds = 0) {
    const auto stage = std::ranges::find(table_, id, &S::id);
    if (stage == table_.end()) return nullptr;
    for (auto [bits, part] : parts_) part->setVisible((stage->shows & bits) != 0);
    if (time) stage->says.isEmpty() ? time->stop() : time->start(seconds, tr(stage->says), stage->early);
    return &*stage;
  }

 private:
  const std::span<const S> table_;  // static data
  List<std::pair<u32, DisplayObject*>> parts_;
};

}  // namespace game
