#pragma once
#include <deque>

#include "engine/controls/scroller.h"

namespace framework {
using namespace engine;

// Shows the log on the screen: a small button that opens a box with the lines and a filter button for each
// level.
class LogPanel : public Container {
 public:
  // lines returns the stored lines; clear deletes them.
  LogPanel(std::function<const std::deque<Text>&()> lines, std::function<void()> clear);
  void append(const Text& line);  // does nothing while the panel is closed

 private:
  Button* addButton(Container& parent, const char* label, u32 color, float x, float y);
  void toggle();
  void list(char level);  // 0: all
  void addLine(const Text& line);
  void scrollToEnd();
  void clearLines();

  std::function<const std::deque<Text>&()> lines_;
  std::function<void()> clear_;
  Button* switch_ = nullptr;
  Ref<Container> box_;
  ScrollContainer* area_ = nullptr;
  char level_ = 0;    // the level that was listed last
  float bottom_ = 0;  // bottom edge of the last line
};

}  // namespace framework
