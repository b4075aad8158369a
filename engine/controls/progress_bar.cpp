/*
 * Draws a value as a fill whose width follows its share of the range, and lets a slider's thumb
 * set that value. Touches on the slider go through setValue(), which rounds, limits and announces
 * the value, while layout() places the fill and thumb from share().
 */
#include "engine/controls/progress_bar.h"

#include "engine/display/stage.h"

namespace engine {

void ProgressBar::setFillSkin(Ref<DisplayObject> skin) {
  // Has to be read before the skin is moved away and before layout() changes its width.
  leastFill_ = skin ? skin->width() : 0;
  replacePart(fill_, std::move(skin), background_ ? 1 : 0);
}

float ProgressBar::share() const {
  return maximum_ > minimum_ ? std::clamp((value_ - minimum_) / (maximum_ - minimum_), 0.f, 1.f) : 0;
}

Point ProgressBar::measure() {
  return background_ ? Point{background_->width(), background_->height()} : Point{};
}

void ProgressBar::layout() {
  if (background_) background_->setSize(width(), height());
  if (!fill_) return;
  float least = std::min(leastFill_, width());
  fill_->setVisible(share() > 0);
  // With a width of 200, a least width of 20 and a share of 0.5, the fill is 20 + 180 * 0.5 = 110
  // wide.
  fill_->setSize(least + (width() - least) * share(), height());
}

Slider::Slider() { addEventListener(TOUCH, this, &Slider::onTouch); }

void Slider::setValue(float value) {
  if (step > 0) value = minimum() + std::round((value - minimum()) / step) * step;
  // The inner maximum keeps the bounds of clamp in order if the maximum is below the minimum.
  value = std::clamp(value, minimum(), std::max(minimum(), maximum()));
  if (value == this->value()) return;
  ProgressBar::setValue(value);
  dispatchEventWith(CHANGE);
}

void Slider::layout() {
  ProgressBar::layout();
  if (thumb_)
    thumb_->setPosition((width() - thumb_->width()) * share(), std::floor((height() - thumb_->height()) / 2));
}

void Slider::onTouch(TouchEvent& event) {
  for (const Touch& touch : event.touches) {
    if (touch_ < 0 && touch.phase == TouchPhase::Began && touch.target && touch.target->isInside(this) &&
        stage() && isEnabled()) {
      stage()->takeTouch(touch.id, this);  // keeps scrollers from following the finger
      touch_ = touch.id;
    }
    if (touch.id != touch_) continue;
    // The thumb's middle follows the finger: with a width of 220 and a thumb of 20, a touch at 110
    // gives (110 - 10) / 200 = 0.5. Room is at least 1, so the division is always possible.
    float thumb = thumb_ ? thumb_->width() : 0, room = std::max(1.f, width() - thumb);
    if (touch.phase == TouchPhase::Ended || touch.phase == TouchPhase::Cancelled)
      touch_ = -1;
    else
      setValue(minimum() + (maximum() - minimum()) * (touch.location(this).x - thumb / 2) / room);
    return;
  }
}

}  // namespace engine
