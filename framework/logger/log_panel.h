#pragma once
#include <deque>

#include "engine/controls/scroller.h"

namespace framework {
using namespace engine;

// The log on the screen: a small switch, and below it a box with the lines and a button for each level.
class LogPanel : public Container {
 public:
  // lines hands out what is kept; clear empties it.
  LogPanel(std::function<const std::deque<Text>&()> lines, std::function<void()> clear);
  void append(const Text& line);  // when it is open

 private:
  Button* addButton(Container& parent, const char* label, u32 color, float x, float y);
  void toggle();
  void list(char level);  // 0: all
  void addLine(const Text& line);
  void scrollToEnd();
  void clearLines();

  std::function<const std::deque<Text>&()> lines_;
  std::function<void()> clear_;
  Button* switch_;
  Ref<Container> box_;
  ScrollContainer* area_;
  char level_ = 0;    // that was listed last
  float bottom_ = 0;  // of the last line
};

}  // namespace framework
