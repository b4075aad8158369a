#pragma once
#include "engine/display/display_object.h"

namespace engine {

// Frames a second, draw calls of the last frame and megabytes in use, in its own small letters.
class Statistics : public DisplayObject {
 public:
  Statistics();
  void count(int drawCalls);  // once for each drawn frame
  Rect contentBounds(const Matrix& matrix) const override;

 protected:
  void render(Painter& painter, const DrawState& state) override;

 private:
  void update();
  Text lines_[3];
  int frames_ = 0, drawCalls_ = 0;
};

}  // namespace engine
