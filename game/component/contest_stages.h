#pragma once
#include "game/base/retry_pause.h"
#include "game/base/timer_manager.h"
#include "game/component/simple_label.h"

namespace game {

// The time that the present stage of a contest has left. Only the server knows what comes then, so at the end
// the view asks:
//   left_ = put({40, 300}, make<StageTime>(ClockType::CLOCK_CROSSARENA_NEXT, PairLook{}, 600));
//   left_->ended.add(this, &ArenaResult::askForNext);
//   left_->start(panel.leftTime, tr("CrossAreana.nextArena"));
// However little time the server gives, a stage lasts a second, so that it is asked no more often, and with
// no time at all it is asked more and more rarely, and after a minute no more. The clock stops when the view
// leaves the stage.
class StageTime final : public SimpleLabel {
 public:
  explicit StageTime(ClockKey clock, const PairLook& look = {}, i32 width = 0);
  // What it says is the title of the time, or has it as {0}. The end comes some seconds early when the server
  // needs them to prepare the next stage; the time shown is the whole one.
  void start(double seconds, const Text& says, double early = 0);
  void stop();                 // and shows nothing
  void say(const Text& text);  // in place of a time
  Signal<> ended;

 protected:
  void onRemovedFromStage() override { stop(); }

 private:
  void show();
  void end();
  const ClockKey clock_;
  Text pattern_;
  double unwaited_ = 0;  // seconds that are shown and not waited for
  RetryPause pause_;     // when the server gives none
  bool isRunning_ = false;
};

// A line of the table that a contest is: what its view shows in the stage, and what it says about the time. A
// contest whose stages differ in more derives its own.
struct ContestStage {
  i32 id = 0;        // as the server numbers it
  u32 shows = 0;     // parts of the view, a bit each
  Words says = {};   // as in StageTime; without it the stage has no countdown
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

  // Shows the part in the stages that have one of the bits.
  template <class T>
  T* add(u32 bits, T* part) {
    parts_.emplace_back(bits, part);
    part->setVisible(false);
    return part;
  }

  // The line of the stage. For a number without one nothing changes, and there is none.
  const S* enter(i32 id, StageTime* time = nullptr, double seconds = 0) {
    const auto stage = std::ranges::find(table_, id, &S::id);
    if (stage == table_.end()) return nullptr;
    for (auto [bits, part] : parts_) part->setVisible((stage->shows & bits) != 0);
    if (time) stage->says.isEmpty() ? time->stop() : time->start(seconds, tr(stage->says), stage->early);
    return &*stage;
  }

 private:
  const std::span<const S> table_;  // lives for the whole run
  List<std::pair<u32, DisplayObject*>> parts_;
};

}  // namespace game
