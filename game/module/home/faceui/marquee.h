#pragma once
#include <deque>

#include "game/component/window.h"

namespace game {

// The band at the top in which announcements scroll one after another, twice each.
class Marquee final : public Window {
 public:
  Marquee();
  void setData(Value text) override;  // adds an announcement

 private:
  enum class State : u8 { Idle, Closing, Showing };
  void start();
  void next();
  void move(double seconds);
  void forget();

  std::deque<Text> groupArray;
  State running = State::Idle;
  TimerId restart_ = 0;
  Group* marqueeBg = nullptr;
  Ref<class MarqueeText> currText;
  double stays_ = 0;  // seconds until it may leave
};

}  // namespace game
