#pragma once
#include <limits>

#include "engine/display/display_object.h"

namespace engine {

// A display object with children. Later children are drawn above earlier ones.
class Container : public DisplayObject {
 public:
  ~Container() override;

  // Removes the child from its former parent. A child that is already here moves to the given position. Null
  // is ignored.
  DisplayObject* addChild(const Ref<DisplayObject>& child) { return addChildAt(child, ON_TOP); }
  static constexpr int ON_TOP = std::numeric_limits<int>::max();
  virtual DisplayObject* addChildAt(const Ref<DisplayObject>& child, int index);
  // Creates a child and adds it:  auto* title = add<Label>(...);
  template <class T, class... Args>
  T* add(Args&&... args) {
    auto child = make<T>(std::forward<Args>(args)...);
    addChild(child);
    return child.get();
  }
  virtual Ref<DisplayObject> removeChild(DisplayObject* child, bool dispose = false);
  Ref<DisplayObject> removeChildAt(int index, bool dispose = false);
  void removeChildren(bool dispose = false);

  int numChildren() const { return static_cast<int>(children_.size()); }
  DisplayObject* childAt(int index) const;
  int getChildIndex(const DisplayObject* child) const;
  void setChildIndex(DisplayObject* child, int index);
  DisplayObject* getChildByName(std::string_view name) const;
  bool contains(const DisplayObject* object) const { return object && object->isInside(this); }
  const std::vector<Ref<DisplayObject>>& children() const { return children_; }

  // When true, touches on children have this container as their target.
  bool touchGroup = false;

  Rect contentBounds(const Matrix& matrix) const override;
  DisplayObject* hitTest(Point local) override;
  void rest() override;
  void dispose() override;

 protected:
  void render(Painter& painter, const DrawState& state) override;
  virtual void childShown(DisplayObject*) {}  // called when a child was shown or hidden

 private:
  friend class DisplayObject;
  void setStage(Stage* stage) override;
  std::vector<Ref<DisplayObject>> children_;
};

}  // namespace engine
