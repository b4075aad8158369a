#pragma once
#include "engine/core/object.h"
#include "game/net/states.h"

namespace game {
using namespace engine;

// The DrawOption that the draw button sends in a DrawPhase.
constexpr i8 drawOption(i32 phase) {
  return phase == DrawPhase::STATE_BEGIN ? DrawOption::DRAW : DrawOption::CLAIM;
}

struct SpinPace {
  double run = 1;      // seconds before it slows down
  float speed = 60;    // slots per second; negative: backwards
  double landing = 1;  // seconds for slowing down
  i32 laps = 3;        // full turns meanwhile, plus or minus one
  i32 starts = 12;     // it starts at one of this many slots
};

// Turns a wheel to the slot that the server has drawn: accelerates, turns, slows down and stops.
//   Spin spin_{*this, [this](float at) { wheel_->setSelectedPosition(at); }, {.run = 0.5, .laps = 1}};
//   spin_.follow(panel.state, panel.prizes.size(), panel.post, [this] { button_->setEnabled(true); });
// If the view closes meanwhile, the animation ends invisibly, or the next panel sets the position. For a
// light that moves over cells, use PrizeLights.
class Spin final {
 public:
  // In slots; may exceed the number of slots or be negative.
  using Show = std::function<void(float position)>;
  Spin(Owner& view, Show show, const SpinPace& pace = {});

  // Follows the state of a panel: animates if the prize was just drawn, otherwise shows it at once. Then
  // calls ready.
  void follow(i32 phase, std::size_t slots, i32 slot, std::function<void()> ready);
  // Does not restart on its way to the same slot. Without slots it calls landed at once.
  void start(std::size_t slots, i32 slot, std::function<void()> landed);
  void stop();  // stops at the current position without calling back
  bool isRunning() const { return isRunning_; }

 private:
  void land(float from);
  void arrive();
  const Show show_;
  const SpinPace pace_;
  std::function<void()> landed_;
  i32 slots_ = 0, slot_ = 0;
  bool isRunning_ = false;
  Lifetime motion_;
};

}  // namespace game
