#pragma once
#include "engine/controls/control.h"

namespace engine {

// Displays a value between minimum and maximum. The fill is invisible at the minimum and otherwise at least
// as wide as its original size.
class ProgressBar : public Control {
 public:
  float minimum() const { return minimum_; }
  float maximum() const { return maximum_; }
  float value() const { return value_; }
  void setMinimum(float minimum) { assign(minimum_, minimum, INVALID_SIZE); }
  void setMaximum(float maximum) { assign(maximum_, maximum, INVALID_SIZE); }
  virtual void setValue(float value) { assign(value_, value, INVALID_SIZE); }
  void setBackgroundSkin(Ref<DisplayObject> skin) { replacePart(background_, std::move(skin), 0); }
  void setFillSkin(Ref<DisplayObject> skin);

 protected:
  float share() const;  // the value as a fraction, 0 to 1
  Point measure() override;
  void layout() override;

 private:
  float minimum_ = 0, maximum_ = 1, value_ = 0;
  Ref<DisplayObject> background_, fill_;
  float leastFill_ = 0;
};

// A progress bar with a thumb that the player can move. Raises CHANGE.
class Slider : public ProgressBar {
 public:
  Slider();
  float step = 0;  // values are multiples of it above the minimum; 0: any value
  void setValue(float value) override;
  void setThumbSkin(Ref<DisplayObject> skin) { replacePart(thumb_, std::move(skin), ON_TOP); }

 protected:
  void layout() override;

 private:
  void onTouch(TouchEvent& event);
  Ref<DisplayObject> thumb_;
  int touch_ = -1;
};

}  // namespace engine
