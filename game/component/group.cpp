/*
 * Measures and places the visible children of a group. Both passes walk the children in the same
 * order and use the same bounds and gap, so the measured size fits the positions that are given
 * afterwards. Without a flow the children keep their own positions, and the size reaches to their
 * furthest right and bottom edges.
 */
#include "game/component/group.h"

namespace game {

const TextureResource* Group::partsTextures() { return view_ ? view_->partsTextures() : nullptr; }

Point Group::measure() {
  validateChildren(*this);
  Point size;
  int count = 0;
  for (const auto& child : children()) {
    if (!child->visible()) continue;
    Rect place = child->bounds(this);
    ++count;
    if (flow_ == Flow::None)
      size = {std::max(size.x, place.right()), std::max(size.y, place.bottom())};
    else if (flow_ == Flow::Across)
      size = {size.x + place.width, std::max(size.y, place.height)};
    else
      size = {std::max(size.x, place.width), size.y + place.height};
  }
  // Gaps lie only between visible parts: three parts 20 high with a gap of 12 need 60 + 24 = 84.
  // With no visible part the number of gaps is held at 0, not -1.
  if (flow_ != Flow::None)
    (flow_ == Flow::Across ? size.x : size.y) += look_.gap * static_cast<float>(std::max(count - 1, 0));
  return size;
}

void Group::layout() {
  if (flow_ == Flow::None) return;
  bool down = flow_ == Flow::Down;
  float along = 0;
  for (const auto& child : children()) {
    if (!child->visible()) continue;
    child->setPosition(0, 0);
    Rect drawn = child->bounds(this);  // a button's position is its centre, a label's is that of its box
    float room = down ? width() - drawn.width : height() - drawn.height;
    float across = look_.align == Align::Center ? room / 2 : look_.align == Align::Right ? room : 0;
    Point at = down ? Point{across, along} : Point{along, across};
    // The bounds were taken at position 0, so their x and y are the offset of the drawing from the
    // position. A button 100 wide around its centre has x = -50 and is put at 50 to begin at 0.
    child->setPosition(std::floor(at.x - drawn.x), std::floor(at.y - drawn.y));
    along += (down ? drawn.height : drawn.width) + look_.gap;
  }
}

}  // namespace game
