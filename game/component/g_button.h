#pragma once
#include "engine/controls/button.h"

namespace game {
using namespace engine;

// The button of all views: it grows a little under the finger, clicks, and the tutorial finds it by its name.
// Its pivot is its middle; a position that is set is where its top left corner is to be, a position that is
// read is where the pivot stands.
class GButton : public Button {
 public:
  explicit GButton(Text label = {});
  float initScale = 1;    // what it goes back to; for a button that is shown at another scale
  bool scaleMode = true;  // whether it grows; one with a picture for being pressed never does
  // Kept free at both ends: a label that needs more room is written smaller.
  std::optional<float> labelMargin;

  void setEnabled(bool enabled) override;  // greyed unless it has a picture for it
  void setName(Text name) override;
  void setSkin(Look look, Ref<DisplayObject> skin) override;
  void setX(float x) override;
  void setY(float y) override;

 protected:
  void layout() override;
  void onStateChanged(ButtonState state) override;
  void onTouchHandled(TouchPhase phase) override;

 private:
  // Buttons of the standard styles stand in the middle of one common size, whatever their picture.
  Point styleOffset() const;
  void showEnabled();
  Point wanted_;
  bool isPressed_ = false;
};

}  // namespace game
