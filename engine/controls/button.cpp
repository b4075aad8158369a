/*
 * Turns touches into button states, taps and selection, and shows the pictures and text style that
 * fit. Touches and setters change fields and mark the control as invalid; commitData then picks
 * the pictures and prepares the label, and measure and layout work with that result, so it has to
 * run before them. ToggleGroup links buttons through their CHANGE events and in turn sets their
 * selection.
 */
#include "engine/controls/button.h"

#include "engine/core/user_input.h"
#include "engine/display/stage.h"

namespace engine {

// Looks without an item are passed over, in the order Disabled, Selected, Down, Up, Default. A
// pressed, selected button thus shows its Selected item, and its Down item if there is none for
// Selected. The result refers into the array and may be null.
template <class Item>
const Item& Button::choose(const std::array<Item, LOOKS>& items, const Button& button) {
  auto of = [&](Look look) -> const Item& { return items[static_cast<std::size_t>(look)]; };
  if (button.state_ == ButtonState::Disabled && of(Look::Disabled)) return of(Look::Disabled);
  if (button.selected_ && of(Look::Selected)) return of(Look::Selected);
  if (button.state_ == ButtonState::Down && of(Look::Down)) return of(Look::Down);
  if (button.state_ == ButtonState::Up && of(Look::Up)) return of(Look::Up);
  return of(Look::Default);
}

// Counts different pictures, since one picture may serve several looks but is a single child: A,
// A, B and two nulls give 2. The result serves as a child index that puts icons above skins and
// the label above both.
int Button::Pictures::count() const {
  int count = 0;
  for (std::size_t i = 0; i < items.size(); ++i)
    if (items[i] && std::find(items.begin(), items.begin() + i, items[i]) == items.begin() + i) ++count;
  return count;
}

void Button::Pictures::set(Button& button, Look look, Ref<DisplayObject> picture, int index) {
  auto& item = items[static_cast<std::size_t>(look)];
  if (item == picture) return;
  Ref<DisplayObject> former = std::exchange(item, picture);
  // The former picture stays a child while another look still uses it. Otherwise it leaves
  // visible, ready for use elsewhere, and current, which owns nothing, must not keep pointing to
  // it.
  if (former && std::find(items.begin(), items.end(), former) == items.end()) {
    former->removeFromParent();
    former->setVisible(true);
    if (current == former) current = nullptr;
  }
  // A new default picture sets the natural size afresh. Until a size is known, a picture for
  // another look supplies it.
  if (look == Look::Default) natural = {};
  if (picture) {
    // A control is validated first so that the width and height read next are up to date.
    if (auto* control = dynamic_cast<Control*>(picture.get())) control->validate();
    if (natural == Point{}) natural = {picture->width(), picture->height()};
    picture->setVisible(false);
    button.addChildAt(picture, index);
  }
  button.invalidate(INVALID_STYLE);
}

void Button::Pictures::show(const Button& button) {
  DisplayObject* chosen = choose(items, button).get();
  if (current == chosen) return;
  if (current) current->setVisible(false);
  if (chosen) chosen->setVisible(true);
  current = chosen;
}

Button::Button(Text label) : label_(std::move(label)) { addEventListener(TOUCH, this, &Button::onTouch); }

// Marks the style as invalid once, at the call, so make the changes right away instead of keeping
// the reference for later.
TextProperties& Button::editLabelProperties(Look look) {
  invalidate(INVALID_STYLE);
  auto& properties = texts_[static_cast<std::size_t>(look)];
  if (!properties) properties = std::make_unique<TextProperties>();
  return *properties;
}

void Button::rest() {
  if (renderer_) {
    renderer_->removeFromParent(true);
    renderer_ = nullptr;
    // Makes commitData run again and create a new renderer if the button is used once more.
    invalidate();
  }
  Control::rest();
}

void Button::setSelected(bool selected) {
  if (assign(selected_, selected, INVALID_STYLE)) dispatchEventWith(CHANGE);
}

void Button::setEnabled(bool enabled) {
  if (enabled && isEnabled()) return;  // a view that is refreshed does not end the press
  Control::setEnabled(enabled);
  // Forgets the finger, so that lifting it later does not count as a tap.
  touch_ = -1;
  if (!isEnabled()) setPointedAt(false);
  setState(isEnabled() ? ButtonState::Up : ButtonState::Disabled);
}

void Button::setState(ButtonState state) {
  if (assign(state_, state, INVALID_STYLE)) onStateChanged(state);
}

void Button::setPointedAt(bool isPointedAt) {
  // Past this line the value really changes, so pointerStage_ is set when the listener is removed.
  // Before passing true, the caller must make sure that there is a stage, as onTouch does.
  if (isPointedAt == this->isPointedAt()) return;
  // Listens on the stage, because the button gets no events after the pointer has left it.
  if (isPointedAt)
    stage()->addEventListener(TOUCH, this, &Button::followPointer);
  else
    pointerStage_->removeEventListener(TOUCH, this, &Button::followPointer);
  // Remembers the stage itself, because stage() may already return something else when the
  // listener has to be removed.
  pointerStage_ = isPointedAt ? stage() : nullptr;
  constexpr float GAIN = 1.18f;
  std::optional<ColorMatrix> light;
  // Multiplies red, green and blue by GAIN and leaves alpha alone: 100 becomes 118. Without a
  // matrix, the empty value takes the filter off again.
  if (isPointedAt) light = ColorMatrix{GAIN, 0, 0, 0, 0, 0, GAIN, 0, 0, 0, 0, 0, GAIN, 0, 0, 0, 0, 0, 1, 0};
  for (const Pictures* pictures : {&skins_, &icons_})
    for (const auto& picture : pictures->items)
      if (picture) picture->setFilter(light);
}

void Button::followPointer(TouchEvent& event) {
  if (!event.getTouch(this, TouchPhase::Hover)) setPointedAt(false);
}

void Button::onRemovedFromStage() {
  setPointedAt(false);
  touch_ = -1;
  // Leaves a disabled button disabled.
  if (state_ == ButtonState::Down) setState(ButtonState::Up);
}

void Button::onTouch(TouchEvent& event) {
  Ref<Button> self(this);  // a listener may release the button
  if (isEnabled() && stage() && event.getTouch(this, TouchPhase::Hover)) setPointedAt(true);
  const Touch* touch = nullptr;
  // Without a pressing finger, looks for a touch that begins here and is not spent. During a press
  // it follows that finger's id alone, so a second finger changes nothing.
  if (touch_ < 0) {
    touch = event.getTouch(this, TouchPhase::Began);
    if (touch && touch->isSpent) return;
  } else {
    for (const Touch& one : event.touches)
      if (one.id == touch_) touch = &one;
  }
  if (!touch) return;
  TouchPhase phase = touch->phase;
  if (isEnabled()) {
    constexpr float STRAY = 15;  // points that a finger may move while pressing
    bool inside = touchArea().grown(STRAY).contains(touch->location(this));
    if (phase == TouchPhase::Began) {
      touch_ = touch->id;
      setState(ButtonState::Down);
    } else if (phase == TouchPhase::Moved) {
      // A finger that strays outside shows the button as up but is still followed, so coming back
      // presses it again.
      setState(inside ? ButtonState::Down : ButtonState::Up);
    } else if (phase == TouchPhase::Ended || phase == TouchPhase::Cancelled) {
      // The press is over before onTap runs, so that listeners find the button up and free for the
      // next finger. A cancelled touch ends the press without a tap.
      touch_ = -1;
      bool tapped = phase == TouchPhase::Ended && inside;
      setState(ButtonState::Up);
      if (tapped) onTap();
    }
  }
  onTouchHandled(phase);
}

void Button::onTap() {
  const bool wasSelected = selected_;
  if (isToggle) setSelected(!selected_);
  dispatchEventWith(TRIGGERED);
  // Compares after the listeners have run: a selection that a listener has turned back does not
  // count as a choice.
  if (selected_ != wasSelected) ++UserInput::choices;
}

void Button::commitData() {
  skins_.show(*this);
  icons_.show(*this);
  if (label_.empty()) {
    // The renderer is hidden, not released, so that a later label can reuse it.
    if (renderer_) renderer_->setVisible(false);
    return;
  }
  if (!renderer_) {
    renderer_ = defaultTextRendererFactory();
    renderer_->setTouchable(false);
    addChildAt(renderer_, skins_.count() + icons_.count());
  }
  renderer_->setVisible(true);
  refreshLabelStyles();
  if (renderer_->text() != label_) renderer_->setText(label_);
}

void Button::refreshLabelStyles() {
  if (const auto& properties = choose(texts_, *this)) properties->applyTo(*renderer_);
}

Point Button::pictureSize() const {
  return icons_.current ? Point{icons_.current->width(), icons_.current->height()} : Point{};
}

// Text and icon form one block, plus padding, and the skin's natural size is the minimum. Text 60
// wide, a gap of 4, an icon of 16 beside it and paddings of 10 give 100. A manually placed icon
// takes no room, and the gap counts only next to a label. With a label, renderer_ must exist
// already.
Point Button::measure() {
  const ButtonLayout& at = layout_;
  Point text = label_.empty() ? Point{} : renderer_->measure(), icon = pictureSize(), all = text;
  if (icons_.current && at.iconPosition != IconPosition::Manual) {
    bool beside = at.iconPosition == IconPosition::Left || at.iconPosition == IconPosition::Right;
    float gap = label_.empty() ? 0 : at.gap;
    all = beside ? Point{text.x + gap + icon.x, std::max(text.y, icon.y)}
                 : Point{std::max(text.x, icon.x), text.y + gap + icon.y};
  }
  return {std::max(skins_.natural.x, all.x + at.paddingLeft + at.paddingRight),
          std::max(skins_.natural.y, all.y + at.paddingTop + at.paddingBottom)};
}

void Button::layout() {
  if (skins_.current) skins_.current->setSize(width(), height());
  const ButtonLayout& at = layout_;
  Point text = label_.empty() ? Point{} : renderer_->measure(), icon = pictureSize();
  Point middle{(at.paddingLeft + width() - at.paddingRight) / 2,
               (at.paddingTop + height() - at.paddingBottom) / 2};
  Point textAt{middle.x - text.x / 2, middle.y - text.y / 2},
      iconAt{middle.x - icon.x / 2, middle.y - icon.y / 2};
  float gap = label_.empty() ? 0 : at.gap;
  // Both parts start centred on the same point and move apart, each by half of the other's size
  // plus the gap. With the icon left, text 60, icon 16, gap 4 and the middle at 50, the icon moves
  // 32 left to 10 and the text 10 right to 30; together they cover 10 to 90.
  switch (icons_.current ? at.iconPosition : IconPosition::Manual) {
    case IconPosition::Left: iconAt.x -= (text.x + gap) / 2, textAt.x += (icon.x + gap) / 2; break;
    case IconPosition::Right: iconAt.x += (text.x + gap) / 2, textAt.x -= (icon.x + gap) / 2; break;
    case IconPosition::Top: iconAt.y -= (text.y + gap) / 2, textAt.y += (icon.y + gap) / 2; break;
    case IconPosition::Bottom: iconAt.y += (text.y + gap) / 2, textAt.y -= (icon.y + gap) / 2; break;
    case IconPosition::Manual: iconAt = {at.paddingLeft, at.paddingTop}; break;
  }
  if (icons_.current) icons_.current->setPosition(iconAt.x + at.iconOffsetX, iconAt.y + at.iconOffsetY);
  if (renderer_)
    renderer_->setPosition(std::floor(textAt.x + at.labelOffsetX), std::floor(textAt.y + at.labelOffsetY));
}

// Counts the choice itself, because the selection is set before Button::onTap takes its own
// snapshot and would see no change. Tapping a selected radio button still raises TRIGGERED but is
// not counted here.
void RadioButton::onTap() {
  if (!isSelected()) ++UserInput::choices;
  setSelected(true);
  Button::onTap();
}

void ToggleGroup::add(Button* button) {
  int index = static_cast<int>(buttons_.size());
  buttons_.emplace_back(button);
  // The listener holds the group while the group holds its buttons weakly, so they do not keep
  // each other alive. It also captures the position, so entries of buttons_ must not be removed or
  // reordered.
  button->addEventListener(CHANGE, button, [this, index, keep = Ref<ToggleGroup>(this)](Event& event) {
    bool selected = static_cast<Button*>(event.target)->isSelected();
    if (selected)
      setSelectedIndex(index);
    else if (selected_ == index)
      setSelectedIndex(-1);
  });
  // A button that is already selected when added takes over the selection from the others.
  if (button->isSelected()) setSelectedIndex(index);
}

void ToggleGroup::setSelectedIndex(int index) {
  if (selected_ == index) return;
  // Must be stored before the buttons change, because their CHANGE events lead back here. Going
  // from 0 to 2, button 0 is deselected and its listener finds selected_ at 2 and does nothing;
  // button 2 then asks for index 2 and returns at the test above. The group thus raises CHANGE
  // once.
  selected_ = index;
  for (std::size_t i = 0; i < buttons_.size(); ++i)
    if (buttons_[i]) buttons_[i]->setSelected(static_cast<int>(i) == index);
  dispatchEventWith(CHANGE);
}

}  // namespace engine
