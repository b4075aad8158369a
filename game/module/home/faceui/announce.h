#pragma once
#include <deque>

#include "game/component/group.h"

namespace game {

// Displays the server's announcements one after another. They wait while the element is hidden on the current
// screen.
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
  Group* line_ = nullptr;
  GImage* plate_ = nullptr;
  GLabel* text_ = nullptr;
};

// Shows that the assistant controls the lord's heroes.
class AutoAssistTip final : public Group {
 public:
  AutoAssistTip();

 private:
  Group* plate_ = nullptr;
};

}  // namespace game
