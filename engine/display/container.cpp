/*
 * Keeps an ordered list of children and carries drawing, bounds, touches, stage changes and
 * disposal down to them. The container owns its children by reference, while a child's parent_ is
 * a plain pointer that must be set and cleared together with its place in the list. Events run
 * listeners that may change the tree in the middle of an operation, so methods hold their own
 * references and check positions again afterwards.
 */
#include "engine/display/container.h"

#include "engine/display/stage.h"

namespace engine {

Container::~Container() {
  // A child held elsewhere outlives the container, so it must lose the pointer to it and leave the
  // stage.
  for (auto& child : children_) {
    child->parent_ = nullptr;
    if (child->references() > 1 && child->stage()) child->setStage(nullptr);
  }
}

DisplayObject* Container::addChildAt(const Ref<DisplayObject>& child, int index) {
  // Adding the container itself or one of its ancestors would close a cycle, so that is refused.
  if (!child || isInside(child)) return child.get();
  // Leaving the former parent may release its reference, and the argument may even refer to a slot
  // in that parent's list.
  Ref<DisplayObject> keep = child;
  if (keep->parent_ == this) {
    setChildIndex(keep, std::min(index, numChildren() - 1));
    return keep.get();
  }
  if (keep->parent_) keep->removeFromParent();
  children_.insert(children_.begin() + std::clamp(index, 0, numChildren()), keep);
  keep->parent_ = this;
  keep->dispatchEventWith(ADDED, true);
  // A listener of ADDED may have moved or removed the child already.
  if (keep->parent_ == this && stage()) keep->setStage(stage());
  return keep.get();
}

Ref<DisplayObject> Container::removeChild(DisplayObject* child, bool dispose) {
  int index = getChildIndex(child);
  if (index < 0) return {};
  Ref<DisplayObject> keep = children_[static_cast<std::size_t>(index)];
  // Listeners still find the child with its parent and its stage; both are taken away afterwards.
  keep->dispatchEventWith(REMOVED, true);
  if (Stage* stage = keep->stage()) {
    stage->passOn(*keep);
    keep->setStage(nullptr);
  }
  index = getChildIndex(child);  // listeners may have changed the children
  if (index >= 0) {
    children_.erase(children_.begin() + index);
    keep->parent_ = nullptr;
    changed();
  }
  if (dispose) keep->dispose();
  return keep;
}

Ref<DisplayObject> Container::removeChildAt(int index, bool dispose) {
  return removeChild(childAt(index), dispose);
}

void Container::removeChildren(bool dispose) {
  auto leaving = children_;  // children added by a listener stay
  for (auto child = leaving.rbegin(); child != leaving.rend(); ++child) removeChild(*child, dispose);
}

DisplayObject* Container::childAt(int index) const {
  return index >= 0 && index < numChildren() ? children_[static_cast<std::size_t>(index)].get() : nullptr;
}

int Container::getChildIndex(const DisplayObject* child) const {
  if (!child || child->parent_ != this) return -1;
  for (std::size_t i = children_.size(); i-- > 0;)
    if (children_[i].get() == child) return static_cast<int>(i);
  return -1;
}

void Container::setChildIndex(DisplayObject* child, int index) {
  int from = getChildIndex(child);
  if (from < 0) return;
  auto begin = children_.begin();
  // The index is the final position: in A B C D, moving A to 2 gives B C A D.
  index = std::clamp(index, 0, numChildren() - 1);
  if (index > from)
    std::rotate(begin + from, begin + from + 1, begin + index + 1);
  else if (index < from)
    std::rotate(begin + index, begin + from, begin + from + 1);
  else
    return;
  changed();
}

DisplayObject* Container::getChildByName(std::string_view name) const {
  for (const auto& child : children_)
    if (child->name() == name) return child.get();
  return nullptr;
}

void Container::render(Painter& painter, const DrawState& state) {
  for (std::size_t i = 0; i < children_.size(); ++i) children_[i]->draw(painter, state.matrix, state.alpha);
}

Rect Container::contentBounds(const Matrix& matrix) const {
  Rect all;
  for (const auto& child : children_)
    if (child->visible()) {
      Rect bounds = child->contentBounds(matrix * child->matrix());
      if (all.isEmpty())
        all = bounds;
      else
        all = all.united(bounds);
    }
  if (clip()) all = all.intersected(matrix.bounds(*clip()));
  return all;
}

DisplayObject* Container::hitTest(Point local) {
  if (!visible() || !touchable() || !hitsClip(local)) return nullptr;
  for (std::size_t i = children_.size(); i-- > 0;) {
    auto inverse = children_[i]->matrix().inverted();
    // A child without an inverse, for example with scale 0, covers no area and cannot be hit.
    if (!inverse) continue;
    if (DisplayObject* hit = children_[i]->hitTest(*inverse * local)) return touchGroup ? this : hit;
  }
  return nullptr;
}

void Container::setStage(Stage* stage) {
  DisplayObject::setStage(stage);
  // Listeners may add and remove children while the subtree is informed about its new stage.
  for (std::size_t i = 0; i < children_.size() && this->stage() == stage; ++i) {
    Ref<DisplayObject> child = children_[i];
    if (child->stage() == stage) continue;
    child->setStage(stage);
    // The list has shifted, so the search restarts: -1 wraps to 0 with the next increment.
    // Children already informed are skipped above.
    if (i < children_.size() && children_[i] != child) i = static_cast<std::size_t>(-1);
  }
}

void Container::rest() {
  for (const auto& child : children_) child->rest();
  children_.shrink_to_fit();
}

void Container::dispose() {
  if (isDisposed()) return;
  auto children = children_;
  for (auto& child : children) child->dispose();
  DisplayObject::dispose();
}

}  // namespace engine
