/*
 * Keeps one renderer for each item and spreads them evenly on a ring around the origin, the first
 * at the top. New data, a background or a turn recomputes the ring in place(), while select()
 * marks the slot that the index falls on. In a turning list the container rotates against the
 * position, which brings that item to the top.
 */
#include "game/component/circle_list.h"

#include <numbers>

namespace game {

constexpr float TURN = 2 * std::numbers::pi_v<float>;

CircleList::CircleList(std::function<Ref<ListItemRenderer>()> renderer, bool turns)
    : renderer_(std::move(renderer)), turns_(turns) {}

void CircleList::setData(std::vector<Value> items) {
  while (slots_.size() > items.size()) {
    slots_.back()->removeFromParent(true);
    slots_.pop_back();
  }
  while (slots_.size() < items.size()) {
    auto slot = renderer_();
    addChild(slot);
    slots_.push_back(slot.get());
  }
  for (std::size_t i = 0; i < items.size(); ++i) {
    slots_[i]->setIndex(static_cast<int>(i));
    slots_[i]->setData(std::move(items[i]));
    slots_[i]->validate();
    slots_[i]->setPivot(slots_[i]->width() / 2, slots_[i]->height() / 2);
  }
  place();
  select(selectedIndex_);
}

void CircleList::setBackground(Ref<DisplayObject> picture, float width, float height) {
  if (background_) background_->removeFromParent();
  background_ = std::move(picture);
  size_ = std::min(width, height);
  if (background_) {
    background_->setSize(width, height);
    // The pivot is in the picture's unscaled units, so the scale that setSize() produced is
    // divided out.
    background_->setPivot(width / background_->scaleX() / 2, height / background_->scaleY() / 2);
    background_->setPosition(0, 0);
    addChildAt(background_, 0);
  }
  place();
}

void CircleList::place() {
  if (turns_) setRotation(slots_.empty() ? 0 : -TURN * position_ / static_cast<float>(slots_.size()));
  float longest = 0;
  for (auto* slot : slots_) longest = std::max({longest, slot->width(), slot->height()});
  auto count = static_cast<float>(slots_.size());
  // Without a background each slot gets 1.3 times the longest side along the ring: ten slots of
  // 100 need a circumference of 1300, a radius of about 207.
  float radius = size_ > 0 ? size_ / 2 - longest * 0.65f : std::max(longest, longest * 1.3f * count / TURN);
  for (std::size_t i = 0; i < slots_.size(); ++i) {
    float angle = TURN * i / count;
    slots_[i]->setPosition(std::sin(angle) * radius, -std::cos(angle) * radius);
    slots_[i]->setRotation(turns_ ? angle : 0);
  }
}

void CircleList::setSelectedIndex(i32 index) {
  if (turns_) return setSelectedPosition(static_cast<float>(index));
  select(index);
}

void CircleList::setSelectedPosition(float position) {
  position_ = position;
  if (turns_) place();
  select(static_cast<i32>(std::floor(position + 0.5f)));
}

void CircleList::select(i32 index) {
  selectedIndex_ = index;
  auto count = static_cast<i32>(slots_.size());
  // The second remainder wraps negative indexes too: with 8 slots, -1 marks slot 7 and 17 marks
  // slot 1.
  for (i32 i = 0; i < count; ++i) slots_[i]->setSelected(i == (index % count + count) % count);
}

}  // namespace game
