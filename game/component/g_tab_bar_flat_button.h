#pragma once
#include "game/component/g_button.h"

namespace game {

// A tab in the column of a full-screen tab group.
class GTabBarFlatButton final : public GButton {
 public:
  GTabBarFlatButton();
  void setRedPoint(bool show);  // a red point tells that something waits there

 protected:
  void refreshLabelStyles() override;

 private:
  float textSize() const;
  Ref<DisplayObject> redPoint_;
};

}  // namespace game
