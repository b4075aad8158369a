#pragma once
#include "game/component/g_button.h"

namespace game {

// A tab in the column of a full-screen group.
class GTabBarFlatButton final : public GButton {
 public:
  GTabBarFlatButton();
  void setRedPoint(bool show);  // something waits there

 protected:
  void refreshLabelStyles() override;

 private:
  float textSize() const;
  Ref<DisplayObject> redPoint_;
};

}  // namespace game
