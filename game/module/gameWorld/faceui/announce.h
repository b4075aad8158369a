#pragma once
#include "game/component/group.h"

namespace game {

// A line that the server has everybody read, for some seconds.
class Announce final : public Group {
 public:
  Announce();

 private:
  void showText(const Text& text);
  Group* line_;
  GLabel* text_;
};

// Tells that the assistant fights for the lord.
class AutoAssistTip final : public Group {
 public:
  AutoAssistTip();
};

}  // namespace game
