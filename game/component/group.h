#pragma once
#include "game/component/parts.h"

namespace game {

// A container for parts of a view. In a row or column the parts are arranged one after another, hidden parts
// take no space, and later parts move when one grows; a part's own rectangle then only sets its size.
//   auto* side = addColumn({640, 60, 280}, {.gap = 12});
//   drills_ = side->addPair(NEXT, "YanWuWindow.slJrcs");
//   morale_ = side->addBar({.width = 260, .height = 22});
class Group : public Control, public Parts {
 public:
  enum class Flow : u8 { None, Across, Down };
  explicit Group(Parts* view = nullptr, Flow flow = Flow::None, const GroupLook& look = {})
      : view_(view), flow_(flow), look_(look) {}
  void setGap(float gap) { assign(look_.gap, gap, INVALID_SIZE); }
  // The parts are arranged in the order in which they were added.
  bool isFlowing() const { return flow_ != Flow::None; }
  DisplayObject* addChildAt(const Ref<DisplayObject>& child, int index) override {
    return invalidate(INVALID_SIZE), Control::addChildAt(child, index);
  }
  Ref<DisplayObject> removeChild(DisplayObject* child, bool dispose = false) override {
    return invalidate(INVALID_SIZE), Control::removeChild(child, dispose);
  }
  // Only the parts receive touches, and the group in their place while it is disabled.
  DisplayObject* hitTest(Point local) override {
    DisplayObject* part = Container::hitTest(local);
    return part && !isEnabled() ? this : part;
  }

 protected:
  Container& partsHome() override { return *this; }
  const TextureResource* partsTextures() override;
  Parts& describedView() override { return view_ ? view_->describedView() : *this; }

  Point measure() override;
  void layout() override;
  void childResized(Control*) override { invalidate(INVALID_SIZE); }
  void childShown(DisplayObject*) override { invalidate(INVALID_SIZE); }

 private:
  Parts* view_ = nullptr;  // the view or group that contains this group
  Flow flow_;
  GroupLook look_;
};

}  // namespace game
