#pragma once
#include "engine/core/object.h"

namespace game {
using namespace engine;

// How far a draw is, as the panel of every wheel, ring and machine says it.
enum DrawPhase : i32 {
  STATE_BEGIN = 1,            // ready: the button draws
  STATE_RECEIVE_ANIMATE = 2,  // just drawn: the wheel runs to the prize, then the button claims it
  STATE_RECEIVE = 3,          // the prize waits: the button claims it
};
// What the one button of a draw asks for: 1 draws, 2 claims.
constexpr i8 drawOption(i32 phase) { return phase == STATE_BEGIN ? 1 : 2; }

struct SpinPace {
  double run = 1;      // seconds until it slows down
  float speed = 60;    // slots a second meanwhile; below 0 it turns backwards
  double landing = 1;  // seconds in which it slows down
  i32 laps = 3;        // meanwhile, and up to one more or less
  i32 starts = 12;     // it begins at one of so many slots
};

// Runs a wheel to the slot that the server has drawn: it gets under way, runs, slows down and stops there.
//   Spin spin_{*this, [this](float at) { wheel_->setSelectedPosition(at); }, {.run = 0.5, .laps = 1}};
//   spin_.follow(panel.state, panel.prizes.size(), panel.post, [this] { button_->setEnabled(true); });
// A view may close meanwhile: the wheel arrives unseen, or where the next panel says. For a light over cells
// there is PrizeLights.
class Spin final {
 public:
  using Show = std::function<void(float position)>;  // in slots, beyond the last one and below the first
  Spin(Owner& view, Show show, const SpinPace& pace = {});

  // What a new panel asks for: runs when the prize was just drawn, else stands on it. Then calls ready.
  void follow(i32 phase, std::size_t slots, i32 slot, std::function<void()> ready);
  // On its way to the same slot it goes on. Without slots it has arrived at once.
  void start(std::size_t slots, i32 slot, std::function<void()> landed);
  void stop();  // where it is, and without calling back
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
