/*
 * Draws a thin frame around a given rectangle and lets touches pass. show() stores the rectangle
 * and reports the change; bounds and drawing both read it from there.
 */
#pragma once
#include "engine/display/display_object.h"

namespace game {
using namespace engine;

// The frame on a small map around what the screen shows of the large one.
class ViewBox final : public DisplayObject {
 public:
  void show(const Rect& view) {
    view_ = view;
    changed();
  }
  Rect contentBounds(const Matrix& matrix) const override { return matrix.bounds(view_); }
  // Never the target, so a finger on the frame reaches the small map beneath.
  DisplayObject* hitTest(Point) override { return nullptr; }

 protected:
  void render(Painter& painter, const DrawState& state) override {
    constexpr float LINE = 1.5f;
    const u32 color = packColor(0xFFF3CF, state.alpha);
    // The four edges lie inside the rectangle: with a height of 60 the lower one begins at 58.5.
    for (const Rect& edge :
         {Rect{view_.x, view_.y, view_.width, LINE}, Rect{view_.x, view_.bottom() - LINE, view_.width, LINE},
          Rect{view_.x, view_.y, LINE, view_.height},
          Rect{view_.right() - LINE, view_.y, LINE, view_.height}})
      painter.rect(edge, state.matrix, color);
  }

 private:
  Rect view_;
};

}  // namespace game
