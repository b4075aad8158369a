/*
 * Keeps line segments in local coordinates and turns each into three quads side by side, a solid
 * core between two fading edges. Polylines and dashes are broken down into such segments when they
 * are added. All segments share one thickness and colour, but the joints of a polyline are
 * computed with the thickness set at that moment, so setStyle() belongs before polyline().
 */
#include "engine/display/lines.h"

namespace engine {

Lines::Lines(float thickness, u32 color) : thickness_(thickness), color_(color) { setTouchable(false); }

void Lines::setStyle(float thickness, u32 color) { thickness_ = thickness, color_ = color, changed(); }
void Lines::clear() { lines_.clear(), changed(); }
void Lines::line(Point from, Point to) { lines_.push_back({from, to}), changed(); }

void Lines::polyline(std::span<const Point> points) {
  // Mitre joint: both lines extend to the point where their outer edges meet.
  auto reach = [&](std::size_t corner) {
    // The two ends of the polyline have no joint and are not extended.
    if (corner == 0 || corner + 1 >= points.size()) return 0.f;
    Point a = points[corner - 1], b = points[corner], c = points[corner + 1];
    float turn = std::atan2(c.y - b.y, c.x - b.x) - std::atan2(b.y - a.y, b.x - a.x);
    // With thickness 4, a right angle gives tan(45°) = 1 and extends by 2. Sharper turns stay at
    // that limit instead of growing into long spikes. Angles that differ by a full turn give the
    // same result, as tan repeats every half turn.
    return std::min(std::abs(std::tan(turn / 2)), 1.f) * thickness_ / 2;
  };
  for (std::size_t i = 1; i < points.size(); ++i) {
    Point from = points[i - 1], to = points[i];
    float length = std::hypot(to.x - from.x, to.y - from.y);
    // Repeated points have no direction to divide by.
    if (length <= 0) continue;
    float x = (to.x - from.x) / length, y = (to.y - from.y) / length, start = reach(i - 1), end = reach(i);
    line({from.x - x * start, from.y - y * start}, {to.x + x * end, to.y + y * end});
  }
}

void Lines::dashes(Point from, Point to, float step, float share) {
  float x = to.x - from.x, y = to.y - from.y;
  auto count = static_cast<int>(std::hypot(x, y) / step);
  // Widens the steps to fill the distance: 100 with step 15 gives 6 steps of 16.7, each with a
  // dash of 12.5 at share 0.75. A distance shorter than one step adds nothing.
  x /= static_cast<float>(count), y /= static_cast<float>(count);
  for (int i = 0; i < count; ++i) {
    Point at{from.x + x * static_cast<float>(i), from.y + y * static_cast<float>(i)};
    line(at, {at.x + x * share, at.y + y * share});
  }
}

Rect Lines::contentBounds(const Matrix& matrix) const {
  Rect all;
  for (const auto& [from, to] : lines_) {
    float half = thickness_ / 2, left = std::min(from.x, to.x), top = std::min(from.y, to.y);
    all = all.united(matrix.bounds({left - half, top - half, std::abs(to.x - from.x) + thickness_,
                                    std::abs(to.y - from.y) + thickness_}));
  }
  return all;
}

void Lines::render(Painter& painter, const DrawState& state) {
  TextureRoot& white = *Texture::white()->root();
  u32 color = packColor(color_, state.alpha);
  // The quads are built in stage coordinates, so the thickness must be scaled here. The root of
  // the area factor gives one width for all directions: scales of 4 and 1 give 2.
  float scale = std::sqrt(std::abs(state.matrix.a * state.matrix.d - state.matrix.b * state.matrix.c));
  float half = thickness_ * scale / 2, soft = 0.5f / painter.pixelScale;
  for (const Line& line : lines_) {
    Point a = state.matrix * line.from, b = state.matrix * line.to;
    float x = b.x - a.x, y = b.y - a.y, length = std::hypot(x, y);
    if (length <= 0) continue;
    x /= length, y /= length;
    // Alpha across the line: 0, 1, 1, 0, so that its edges are antialiased.
    float inner = std::max(0.f, half - soft), outer = half + soft;
    // Half 2 and soft 0.5 give -2.5, -1.5, 1.5, 2.5. For lines thinner than a device pixel inner
    // is 0, and only the centre reaches full alpha.
    float sides[4] = {-outer, -inner, inner, outer};
    for (int i = 0; i < 3; ++i) {
      Vertex* v = painter.quad(white);
      for (int corner = 0; corner < 4; ++corner) {
        int edge = i + (corner >> 1);
        const Point& end = corner & 1 ? b : a;
        v[corner] = {end.x - y * sides[edge], end.y + x * sides[edge], 0.5f, 0.5f,
                     edge == 0 || edge == 3 ? 0 : color};
      }
    }
  }
}

}  // namespace engine
