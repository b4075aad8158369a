#include "game/component/pager.h"

namespace game {

Pager::Pager(Parts* view, float width, const PagerLook& look) : Group(view), wraps_(look.wraps) {
  previous_ = addPictureButton({}, "arrow_left", [this] { turn(-1); });
  next_ = addPictureButton({}, "arrow_right", [this] { turn(1); });
  next_->setPosition(width - next_->width(), 0);
  setCurrent(0);
}

void Pager::setIds(List<i32> ids, i32 current) {
  ids_ = std::move(ids);
  setCurrent(current);
}

void Pager::setCurrent(i32 id) {
  current_ = id;
  previous_->setVisible(neighbour(-1).has_value());
  next_->setVisible(neighbour(1).has_value());
}

// Whoever is not among them stands before the first.
std::optional<i32> Pager::neighbour(int step) const {
  const auto found = std::ranges::find(ids_, current_);
  const auto count = std::ssize(ids_), index = (found == ids_.end() ? -1 : found - ids_.begin()) + step;
  if (count < 2 || (!wraps_ && (index < 0 || index >= count))) return {};
  return ids_[static_cast<std::size_t>((index + count) % count)];
}

void Pager::turn(int step) {
  auto id = neighbour(step);
  if (!id) return;
  setCurrent(*id);
  turned(*id);
}

}  // namespace game
