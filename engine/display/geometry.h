/*
 * Value types for points, rectangles and affine transformations, with y growing downwards.
 * Rectangles are half-open: of two that touch, only one contains a point on the common edge.
 * Matrices chain with operator*, the right-hand one being applied first, and inverted() gives the
 * way back.
 */
#pragma once
#include <algorithm>
#include <cmath>
#include <optional>

#include "engine/core/types.h"

namespace engine {

struct Point {
  float x = 0, y = 0;
  bool operator==(const Point&) const = default;
};

struct Rect {
  float x = 0, y = 0, width = 0, height = 0;
  float right() const { return x + width; }
  float bottom() const { return y + height; }
  // Written as a negation so that a NaN size counts as empty too, like zero and negative ones.
  bool isEmpty() const { return !(width > 0 && height > 0); }
  bool contains(Point p) const { return p.x >= x && p.y >= y && p.x < right() && p.y < bottom(); }
  Rect grown(float margin) const { return {x - margin, y - margin, width + 2 * margin, height + 2 * margin}; }
  Rect united(const Rect& other) const {
    // An empty rectangle adds nothing, not even its position. Otherwise uniting a default Rect
    // with one at (50, 50) would stretch the result to the origin.
    if (other.isEmpty()) return *this;
    if (isEmpty()) return other;
    float left = std::min(x, other.x), top = std::min(y, other.y);
    return {left, top, std::max(right(), other.right()) - left, std::max(bottom(), other.bottom()) - top};
  }
  Rect intersected(const Rect& other) const {
    float left = std::max(x, other.x), top = std::max(y, other.y);
    return {left, top, std::max(0.f, std::min(right(), other.right()) - left),
            std::max(0.f, std::min(bottom(), other.bottom()) - top)};
  }
  bool operator==(const Rect&) const = default;
};

// x' = a x + c y + tx;  y' = b x + d y + ty
struct Matrix {
  float a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;
  Point operator*(Point p) const { return {a * p.x + c * p.y + tx, b * p.x + d * p.y + ty}; }
  // The combination that applies inner first.
  Matrix operator*(const Matrix& inner) const {
    return {a * inner.a + c * inner.b, b * inner.a + d * inner.b,        a * inner.c + c * inner.d,
            b * inner.c + d * inner.d, a * inner.tx + c * inner.ty + tx, b * inner.tx + d * inner.ty + ty};
  }
  // Transforms all four corners, since after a rotation any of them can be the outermost.
  Rect bounds(const Rect& r) const {
    Point p[4] = {*this * Point{r.x, r.y}, *this * Point{r.right(), r.y}, *this * Point{r.x, r.bottom()},
                  *this * Point{r.right(), r.bottom()}};
    float left = std::min({p[0].x, p[1].x, p[2].x, p[3].x}), top = std::min({p[0].y, p[1].y, p[2].y, p[3].y});
    return {left, top, std::max({p[0].x, p[1].x, p[2].x, p[3].x}) - left,
            std::max({p[0].y, p[1].y, p[2].y, p[3].y}) - top};
  }
  std::optional<Matrix> inverted() const {
    float det = a * d - b * c;
    // A scale of 0, for example, makes the determinant 0 and leaves no way back, so callers must
    // expect an empty result.
    if (det == 0 || !std::isfinite(det)) return {};
    float i = 1 / det;
    return Matrix{d * i, -b * i, -c * i, a * i, (c * ty - d * tx) * i, (b * tx - a * ty) * i};
  }
  bool operator==(const Matrix&) const = default;
};

}  // namespace engine
