#pragma once
#include <deque>

#include "game/component/group.h"

namespace game {

// What the server has everybody read, a line at a time.
class Announce final : public Group {
 public:
  Announce();

 private:
  void addText(const Text& text);
  void showNext();
  std::deque<Text> texts_;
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
