#pragma once
#include "engine/display/display_object.h"

namespace engine {

// Straight antialiased lines of one width and colour. They ignore touches.
//   route->dashes(city, next, 15);
class Lines : public DisplayObject {
 public:
  explicit Lines(float thickness = 1, u32 color = 0xFFFFFF);
  void setStyle(float thickness, u32 color);
  void clear();
  void line(Point from, Point to);
  void polyline(std::span<const Point> points);
  // Draws as many dashes as fit, beginning at the start. `share` is the dash's part of a step.
  void dashes(Point from, Point to, float step, float share = 0.75f);
  bool isEmpty() const { return lines_.empty(); }

  Rect contentBounds(const Matrix& matrix) const override;

 protected:
  void render(Painter& painter, const DrawState& state) override;

 private:
  struct Line {
    Point from, to;
  };
  std::vector<Line> lines_;
  float thickness_;
  u32 color_;
};

}  // namespace engine
