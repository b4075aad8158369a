/*
 * Steps through a list of ids with two arrows. neighbour alone decides where a step leads; show
 * uses it to enable or hide an arrow and turn to move on, so both agree. Every change of the list
 * or the current id ends in setCurrent, which updates both arrows.
 */
#include "game/component/pager.h"

#include <numeric>

namespace game {

Pager::Pager(Parts* view, float width, const PagerLook& look)
    : Group(view), wraps_(look.wraps), hidesArrow_(look.hidesArrow) {
  previous_ = addPictureButton({}, look.previous, [this] { turn(-1); });
  next_ = addPictureButton({}, look.next, [this] { turn(1); });
  previous_->takesQuickTaps = next_->takesQuickTaps = true;
  next_->setPosition(width - next_->width(), 0);
  setCurrent(0);
}

void Pager::setIds(List<i32> ids, i32 current) {
  ids_ = std::move(ids);
  setCurrent(current);
}

void Pager::setPages(std::size_t count, i32 current) {
  List<i32> pages(count);
  std::iota(pages.begin(), pages.end(), 0);
  // The outer max catches an empty list, where count - 1 is -1. With 5 pages, 7 becomes 4.
  setIds(std::move(pages), std::max(std::min(current, static_cast<i32>(count) - 1), 0));
}

void Pager::setCurrent(i32 id) {
  current_ = id;
  show(previous_, -1);
  show(next_, 1);
}

void Pager::show(GButton* arrow, int step) {
  const bool leadsOn = neighbour(step).has_value();
  hidesArrow_ ? arrow->setVisible(leadsOn) : arrow->setEnabled(leadsOn);
}

// An id that is not in the list counts as one before the first.
std::optional<i32> Pager::neighbour(int step) const {
  const auto found = std::ranges::find(ids_, current_);
  const auto count = std::ssize(ids_), index = (found == ids_.end() ? -1 : found - ids_.begin()) + step;
  if (count < 2 || (!wraps_ && (index < 0 || index >= count))) return {};
  // Adding count keeps the remainder from being negative: with 5 ids, a step back from the first
  // gives (-1 + 5) % 5 = 4.
  return ids_[(index + count) % count];
}

void Pager::turn(int step) {
  auto id = neighbour(step);
  if (!id) return;
  // Comes before the signal, so that listeners already see the new current().
  setCurrent(*id);
  turned(*id);
}

}  // namespace game
