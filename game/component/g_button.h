#pragma once
#include "engine/controls/button.h"

namespace game {
using namespace engine;

// The button used in all views. It grows and clicks when pressed, and registers its name so that the tutorial
// can find it. Its pivot is its centre: setting a position places the top left corner, reading it returns the
// pivot's position.
class GButton : public Button {
 public:
  explicit GButton(Text label = {});
  float initScale = 1;    // the scale when it is not pressed
  bool scaleMode = true;  // whether it grows; ignored if there is an image for the pressed state
  // Horizontal space that the label must leave free; a longer label is scaled down.
  std::optional<float> labelMargin;

  void setEnabled(bool enabled) override;  // shown in grey if there is no image for the disabled state
  void setName(Text name) override;
  void setSkin(Look look, Ref<DisplayObject> skin) override;
  void setX(float x) override;
  void setY(float y) override;

 protected:
  void layout() override;
  void onStateChanged(ButtonState state) override;
  void onTouchHandled(TouchPhase phase) override;

 private:
  // Centres buttons of the standard styles in a common size, independent of their images.
  Point styleOffset() const;
  void showEnabled();
  Point wanted_;
  bool isPressed_ = false;
};

}  // namespace game
