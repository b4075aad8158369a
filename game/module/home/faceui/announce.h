#pragma once
#include <deque>

#include "game/component/group.h"

namespace game {

// What the server has everybody read, a line at a time. A line waits while the screen shows no such element.
class Announce final : public Group {
 public:
  Announce();
  void setVisible(bool visible) override;

 private:
  void addText(const Text& text);
  void forget();
  void showNext();
  void read();
  std::deque<Text> texts_;
  TimerId reading_ = 0;
  Group* line_;
  GImage* plate_;
  GLabel* text_;
};

// Tells that the assistant leads the lord's heroes.
class AutoAssistTip final : public Group {
 public:
  AutoAssistTip();

 private:
  void check();
  Group* plate_;
};

}  // namespace game
