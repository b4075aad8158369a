#pragma once
#include "engine/display/display_object.h"

namespace engine {

// An overlay with frames per second, draw calls of the last frame and megabytes in use.
class Statistics : public DisplayObject {
 public:
  Statistics();
  void count(int drawCalls);  // called after each rendered frame
  Rect contentBounds(const Matrix& matrix) const override;

 protected:
  void render(Painter& painter, const DrawState& state) override;

 private:
  void update();
  Text lines_[3];
  int frames_ = 0, drawCalls_ = 0;
};

}  // namespace engine
